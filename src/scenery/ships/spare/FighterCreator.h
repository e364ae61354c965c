// For designers: makes a ship of each loose model in some folders, beside the model.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class FighterCreator : public engine::Behaviour {
  BEHAVIOUR(FighterCreator, Behaviour)

 public:
  void OnFrame() override;

  bool applyNow = false;
  engine::Ref<engine::SceneObject> baseShip;  // the template that each is put into
  std::vector<engine::Ref<engine::SceneObject>> directories;
  engine::Vec3 angles{0};  // of a model in its ship

 private:
  void Wrap(const engine::SceneObject& model) const;
};

}  // namespace game
