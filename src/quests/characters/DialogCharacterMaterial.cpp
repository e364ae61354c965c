/*
 * Builds a new portrait material on each call, taking the corner cut and arm from the theme's
 * window frame, both multiplied by `size`; the two line colours come from the theme unscaled.
 */
#include "quests/characters/DialogCharacterMaterial.h"

#include "ui/services/Theme.h"

namespace game {

engine::MaterialPtr DialogCharacterMaterial::Create(float size) {
  auto portrait = std::make_shared<engine::Material>("portrait", "portrait");
  const Theme& theme = Theme::Get();
  portrait->SetFloat("_Cut", theme.frames[size_t(FrameKind::window)].cut * size);
  portrait->SetFloat("_BrightArm", theme.frames[size_t(FrameKind::window)].arm * size);
  portrait->SetColor("_Line", theme.colours.buttonLine);
  portrait->SetColor("_Bright", theme.colours.buttonBrightLine);
  return portrait;
}

}  // namespace game
