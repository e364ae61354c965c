// The two ways to steer on a phone, as cards to choose from.
#pragma once

#include "ui/builders/Build.h"

namespace game {

struct SteeringCard {
  CloudSave_Checkbox* choice;  // all of the card can be touched
  SceneObject *on, *off;       // its frame when it is chosen, and when it is not
};

enum class Steering { joystick, tilt };
SteeringCard BuildSteeringCard(const Area& area, Steering steering);

}  // namespace game
