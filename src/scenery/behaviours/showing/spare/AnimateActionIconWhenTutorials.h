// Lets the pad's sign on a control blink while the tutorial waits for that button.
#pragma once

#include <vector>

#include "flight/hud/Tutorial.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/Text3D.h"
#include "scene/Behaviour.h"

namespace game {

class AnimateActionIconWhenTutorials : public engine::Behaviour {
  BEHAVIOUR(AnimateActionIconWhenTutorials, Behaviour)

 public:
  void OnCreate() override;
  void OnFrame() override;

  std::vector<eTutorial> steps;
  std::vector<engine::Ref<engine::SceneObject>> stopIfObjectActive;
  engine::Ref<ControllerSelectable> controllerSelectable;
  engine::Color blinkColor;
  engine::Vec3 blinkScale{1};
  float animationSpeed = 3;  // radians a second

 private:
  void OnActionIconCreated(engine::SceneObject& iconObject);
  bool ShouldAnimate() const;
  void Blend(float share);

  engine::Color originalColor;
  engine::Vec3 originalScale{1};
  bool animating = false;
  engine::Ref<engine::Text3D> icon;
};

}  // namespace game
