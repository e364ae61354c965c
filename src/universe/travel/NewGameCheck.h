// Looks at a game after the first step of its story. One that has a place and a ship is saved, so that it is there when
// the player quits over the first text. One without cannot be played, and leads back to the menu.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class NewGameCheck : public engine::Behaviour {
  BEHAVIOUR(NewGameCheck, engine::Behaviour)

 public:
  void OnLateFrame() override;
};

}  // namespace game
