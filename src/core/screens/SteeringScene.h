// "choose_steering": how the player of a new game wants to steer.
#pragma once

namespace game {

void BuildSteeringScene();

}  // namespace game
