// The arrow at the screen's edge. It points to the nearest enemy while none is in front of the player, or to the hangar
// or passage that is open. Whatever it might point to offers itself anew in every late step. While a target is locked,
// it points to that one alone, once it has left the picture.
#pragma once

#include <span>

#include "graphics/Renderer.h"
#include "physics/Collider.h"
#include "scene/Behaviour.h"

namespace game {

class Area;

class RadarArrows : public engine::Behaviour {
  BEHAVIOUR(RadarArrows, Behaviour)

 public:
  // It goes round the sticks and those of the controls that can be touched: a thumb would hide it there.
  static RadarArrows& Create(const Area& screen, std::span<engine::SceneObject* const> controls = {},
                             std::span<engine::SceneObject* const> sticks = {});

  static void AddNearest(engine::Ref<engine::SceneObject> n);
  static void AddNearestHangar(engine::Ref<engine::SceneObject> n);
  static void Hide() { show = false; }  // for this frame

  void OnCreate() override;
  void OnFrame() override;
  void OnLateFrame() override;

  static inline engine::Ref<RadarArrows> instance;
  static inline engine::Ref<engine::SceneObject> nearest;
  static inline int direction = 0;  // -1: the target lies to the camera's right, 1: to its left
  static inline bool show = true;
  static inline bool hangar = false;  // it keeps the hangar's colour for the rest of the scene

  engine::Ref<engine::SceneObject> arrow;  // points along this object's x axis, which turns about the screen's middle
  engine::Color hangarColor;

 private:
  static bool IsNeeded();
  static float DegreesTo(const engine::SceneObject& target);  // on the screen, from the right against the clock
  void PutAtEdge(float degrees, bool atOnce);
  float FreeLength(engine::Vec2 way) const;

  std::vector<engine::Ref<engine::Collider>> buttons;
  std::vector<engine::Ref<engine::Renderer>> sticks;
  engine::Ref<engine::Renderer> face;
  float screenHeight = 0;  // in the interface's units
};

}  // namespace game
