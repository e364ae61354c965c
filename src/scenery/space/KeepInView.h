// Keeps something far away at its place in the picture, whatever shape the window has. Its object stands below the
// camera and is 1 in radius.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class KeepInView : public engine::Behaviour {
  BEHAVIOUR(KeepInView, Behaviour)

 public:
  void OnLateFrame() override;

  engine::Vec2 middle{0.5f};  // shares of the picture's width and height, from its upper left corner
  float leastLeft = 0;        // the middle is at least so many heights from the left edge, if it is then in sight
  float radius = 0.5f;        // in heights of the picture
  float distance = 900;

 private:
  float aspect = 0;  // it was placed for
};

}  // namespace game
