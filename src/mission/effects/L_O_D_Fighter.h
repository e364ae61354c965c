// The level of detail of a fighter: its children "_HiRes" and "_LowRes" take turns at distances that all share.
// Without a simple model the detailed one stays until it is hidden.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class L_O_D_Fighter : public engine::Behaviour {
  BEHAVIOUR(L_O_D_Fighter, Behaviour)

 public:
  void SetCloseLOD();  // until the next check
  void OnCreate() override;

  static inline float distLODSqr = 500 * 500, distHideAllSqr = 2000 * 2000;
  engine::Ref<engine::SceneObject> hiRes, lowRes;
  static inline float mul = 1;

 private:
  engine::Routine Check();
};

}  // namespace game
