// Moves the first friendly carrier to the middle of a peaceful place, and lifts every carrier clear of the ground.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class CenterCarrier : public engine::Behaviour {
  BEHAVIOUR(CenterCarrier, Behaviour)

 public:
  void OnCreate() override { blockMove |= disableCentering; }
  void OnStart() override;
  void OnDestroy() override { blockMove = false; }

  bool disableCentering = false;  // the middle is taken: no carrier goes there

 private:
  static inline engine::Ref<CenterCarrier> first;
  static inline bool blockMove = false;
};

}  // namespace game
