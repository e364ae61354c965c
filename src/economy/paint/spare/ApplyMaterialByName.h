// A tool for putting models together: gives every part below its object the material that goes with the part's name.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ApplyMaterialByName : public Behaviour {
  BEHAVIOUR(ApplyMaterialByName, Behaviour)

 public:
  void Process(SceneObject& p) const;  // all below it
  void ApplyTo(SceneObject& t) const;

  void OnFrame() override;

  bool applyNow = false;
  MaterialPtr defaultMat;  // for parts of other names
  std::vector<MaterialPtr> mat;
  std::vector<std::string> names;  // in the order of `mat`
};

}  // namespace game
