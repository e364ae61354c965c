#include "flight/hud/spare/TutorialHandMaterial.h"

#include "core/services/Platform.h"
#include "graphics/Materials.h"
#include "graphics/Renderer.h"

namespace game {

BEHAVIOUR_TABLE(TutorialHandMaterial) {}

void TutorialHandMaterial::OnStart() {
  if (!Platform::macOsStandalone || Platform::steam) return;
  const engine::MaterialPtr arrow = engine::Materials::Find("UI/UI_hand_arrow");
  auto* const renderer = Object().Get<engine::Renderer>();
  if (arrow && renderer) renderer->SetMaterial(arrow);
}

}  // namespace game
