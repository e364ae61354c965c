/*
 * Moves the sun's direction round the vertical axis late in the frame and hands it to the planet's
 * renderer; x and z stay on a unit circle, y keeps the value it was given.
 */
#include "scenery/space/LightPlanetInMenu.h"

#include "graphics/Renderer.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(LightPlanetInMenu) {
  table.Fields<&LightPlanetInMenu::speedX, &LightPlanetInMenu::angle, &LightPlanetInMenu::offset>();
}

void LightPlanetInMenu::OnLateFrame() {
  static const engine::Name kSunDirection("_SunDir");
  angle += engine::Time::Delta() * speedX;
  offset = {std::sin(angle), offset.y, std::cos(angle)};
  if (auto* const planet = Object().Get<engine::Renderer>()) planet->SetVector(kSunDirection, engine::Vec4(offset, 0));
}

}  // namespace game
