// The sight of the ship that is flown: 200 units ahead of it, or behind it where the rear gunner aims. The camera looks
// at it, and shots without a target fly to it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PlaneBody;

enum class eCrosshairType { forward, bomb_Unused, back };

class Crosshair : public Behaviour {
  BEHAVIOUR(Crosshair, Behaviour)

 public:
  static void Setup(PlaneBody* p, eCrosshairType cType);  // makes one when there is none
  static void Hide();
  static bool IsBack() { return instance && instance->type == eCrosshairType::back; }

  void OnCreate() override;
  void OnFrame() override;

  std::vector<MaterialPtr> mat;  // the second one is drawn
  Ref<PlaneBody> myPlane;
  eCrosshairType type = eCrosshairType::forward;

  static inline Ref<Crosshair> instance;
  static inline Ref<SceneObject> t;

 private:
  void AimBack();

  Ref<Renderer> _renderer;
  Vec3 aimTargetPos{0};    // where a locked target pulls the rear sight
  float aimTargetMul = 0;  // how far, 0..1
};

}  // namespace game
