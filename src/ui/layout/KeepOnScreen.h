// Fits a layer of controls to the window, also after the player has resized it. A layout is made once, for the room
// that the window has then, but never for less than 4:3. It is drawn smaller in a window that is narrower than that
// room, so that nothing comes to overlap, and what stands at a side moves out to that side of the window.
#pragma once

#include "ui/common/Common.h"

namespace game {

class KeepOnScreen : public Behaviour {
  BEHAVIOUR(KeepOnScreen, Behaviour)

 public:
  Vec2 Begin(float cameraHeight);                   // the room for the layout, in its own units
  void Keep(SceneObject& object, Vec2 side);        // at that side: (-1, 1) is the upper left corner
  static float UnitAt(const SceneObject& control);  // how large one unit of the layout around it is drawn

  void OnEnable() override { Fit(); }
  void OnFrame() override { Fit(); }

 private:
  struct Kept {
    Ref<SceneObject> object;
    Vec2 side;
  };

  void Fit();

  Vec3 fullScale{1};
  Vec2 room{0};
  Vec2 margin{0};    // between the room and each side of the window
  float aspect = 0;  // of the window that was fitted last
  std::vector<Kept> kept;
};

}  // namespace game
