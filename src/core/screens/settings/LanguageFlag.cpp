/*
 * Makes a language's flag material at the first request and hands out the same shared one from
 * then on.
 */
#include "core/screens/settings/LanguageFlag.h"

#include <map>

#include "graphics/Material.h"
#include "graphics/Texture.h"
#include "ui/services/Theme.h"

namespace game {

std::shared_ptr<engine::Material> FindLanguageFlag(const std::string& code) {
  static std::map<std::string, std::shared_ptr<engine::Material>> flags;
  // The entry is made before the picture is looked for, so a code without a flag is remembered as
  // null and not searched for again.
  const auto [flag, isNew] = flags.try_emplace(code);
  if (!isNew) return flag->second;
  const std::string path = "LanguageFlags/UI_languages_flags_" + code;
  if (const engine::TexturePtr picture = engine::Texture::Find(path)) {
    flag->second = std::make_shared<engine::Material>("picture", path);
    flag->second->SetTexture(picture);
    flag->second->SetFloat("_Cut", Theme::Get().frames[size_t(FrameKind::chip)].cut);
    flag->second->SetColor("_Line", Theme::Get().colours.buttonLine);
  }
  return flag->second;
}

}  // namespace game
