// Base of what the player drags with a finger: sliders, handles and nodes of the editor.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_Movable : public Behaviour {
  BEHAVIOUR(MUI_Movable, Behaviour)

 public:
  virtual void Move() {}                 // each frame of a drag while the finger is over the interface
  virtual void OnSelect() {}             // pressed
  virtual void OnBeginMove() {}          // the press became a drag
  virtual void OnLeave() {}              // released
  virtual void OnDrag(Vec2 /*drag*/) {}  // each frame of a drag, with the movement in units
};

}  // namespace game
