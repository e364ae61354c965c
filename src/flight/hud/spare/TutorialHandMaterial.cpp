/*
 * On start, in standalone macOS builds without Steam, puts the arrow texture on the renderer's own
 * material; if texture, renderer or material is missing, nothing changes.
 */
#include "flight/hud/spare/TutorialHandMaterial.h"

#include "core/services/Platform.h"
#include "graphics/Renderer.h"
#include "graphics/Texture.h"

namespace game {

BEHAVIOUR_TABLE(TutorialHandMaterial) {}

void TutorialHandMaterial::OnStart() {
  if (!Platform::macOsStandalone || Platform::steam) return;
  const engine::TexturePtr arrow = engine::Texture::Find("UI/UI_hand_arrow");
  auto* const renderer = Object().Get<engine::Renderer>();
  if (arrow && renderer && renderer->GetMaterial()) renderer->OwnMaterial()->SetTexture(arrow);
}

}  // namespace game
