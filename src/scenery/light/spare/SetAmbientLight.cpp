/*
 * Replaces only the ambient light from above; the other ambient values stay.
 */
#include "scenery/light/spare/SetAmbientLight.h"

#include "graphics/Light.h"

namespace game {

BEHAVIOUR_TABLE(SetAmbientLight) {
  table.Fields<&SetAmbientLight::color>();
}

void SetAmbientLight::OnEnable() {
  engine::Light::ambient.above = color;
}

}  // namespace game
