// All that the player flies with, for the flight's scene:
//
//   BuildChaseCamera();
//   const FlightDisplay display = BuildFlightDisplay(uiCamera);
//   display.steering.menu = ...;  // also map, controlsHelp and pausedMessage
#pragma once

#include "ui/builders/Area.h"

namespace game {

class PlaneSteering;

// The camera in the world with the listener, and what goes with the flown ship: squadron, boost, aim computer, the mark
// of the locked target, shadow.
Camera& BuildChaseCamera();

struct FlightDisplay {
  PlaneSteering& steering;
  Area screen;      // its object is the steering's `ingameUI`
  Area objectives;  // left free at the upper left
  Area subtitles;   // left free at the top
  SceneObject& mapButton;
  SceneObject& dockButton;            // hidden at first
  std::vector<SceneObject*> movable;  // the controls that players may arrange, always in this order
  std::vector<SceneObject*> sticks;   // the one at rest, and the one under a thumb
};

// The steering with stick, buttons and bars, the hint bubble, combo kills, the tutorial and the ship list.
FlightDisplay BuildFlightDisplay(Camera& uiCamera);

}  // namespace game
