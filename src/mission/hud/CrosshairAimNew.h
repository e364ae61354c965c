// The mark of the locked target, between it and the camera: brackets that close in, rings for its damage and its
// shield, its name above and its distance below. High on the screen the name is below, too.
#pragma once

#include "ui/common/Common.h"

namespace game {

class EnergyShieldGenerator;
class Hull;

class CrosshairAimNew : public Behaviour {
  BEHAVIOUR(CrosshairAimNew, Behaviour)

 public:
  static CrosshairAimNew& Create();

  void OnStart() override;
  void OnFrame() override;
  void OnLateFrame() override;

  Ref<SceneObject> face;  // holds all the rest, and keeps its size on the screen while the camera zooms
  Ref<Text3D> name, distance;
  Ref<SceneObject> right, left;
  Ref<Renderer> hp, shield;

 private:
  static constexpr float kNotShown = 2;

  void SetShown(bool shown);
  void SetupNewTarget(Hull& target);
  void ShowState(const Hull& target);
  void ShowDistance();
  void StandBefore(const Hull& target);

  Ref<Hull> shownTarget;
  Ref<EnergyShieldGenerator> esg;
  double time = -1;  // when the brackets are closed
  Vec3 pos{1.5f, 0, 0};
  float oldHp = kNotShown, oldSh = kNotShown;
  int shownTens = -1;  // of the distance
};

}  // namespace game
