// Lets a background grow downward until it covers its content. It must be as high as its scale says.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class ExtendBackgroundSize : public engine::Behaviour {
  BEHAVIOUR(ExtendBackgroundSize, Behaviour)

 public:
  void OnCreate() override;
  void OnStart() override { calculate = true; }
  void OnLateFrame() override;

  std::vector<engine::Ref<engine::SceneObject>> includeObjects;
  float margin = 0.2f;
  bool calculate = false;  // set it to have the size worked out again

 private:
  void Include(const engine::SceneObject& object, engine::Bounds& content) const;

  engine::Vec3 posOrg{0}, scaleOrg{1};
};

}  // namespace game
