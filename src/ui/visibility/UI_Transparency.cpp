/*
 * Sets the global shader value for button alpha at each enabling.
 */
#include "ui/visibility/UI_Transparency.h"

#include "graphics/Material.h"

namespace game {

BEHAVIOUR_TABLE(UI_Transparency) {}

void UI_Transparency::OnEnable() {
  engine::Material::SetGlobalFloat("_buttonAlpha", 0.8f);
}

}  // namespace game
