// Enlarges the map of a star system by pinching, the wheel or the gamepad. The point in the middle of the view stays
// where it is, and signs keep their size.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_Scroll;

class ZoomMap : public Behaviour {
  BEHAVIOUR(ZoomMap, Behaviour)

 public:
  static constexpr float kFarthestWithDetails = 2.4f;  // a zoom; signs show them above it
  static inline float padSpeedZoom = 2;                // per second, also in the galaxy
  static inline const Name kSign{"map sign"};          // the tag of objects that keep their size

  // What a zoom gesture or a held button changes in this frame.
  static float GetInput();

  void Process(float zoomVal);
  float GetZoom() const { return zoom; }

  void OnEnable() override { updateAfterEnable = true; }
  void OnDisable() override;
  void OnFrame() override;

  float min = 0.7f;
  float max = 6;
  bool resetOnDisable = true;
  Vec2 room{0};  // what is seen of the map, in units of the screen

 private:
  void ScaleSigns();
  void LimitScroll();

  float zoom = 1;
  bool updateAfterEnable = false;
};

}  // namespace game
