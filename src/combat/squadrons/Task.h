// One objective of a flight: a squadron that is to be destroyed, protected or left alone.
#pragma once

#include <string>

#include "combat/squadrons/eqType.h"
#include "scene/Ref.h"
#include "universe/ships/eShip.h"

namespace game {

class Squadron;

NAMED_ENUM(eTask, ignoreEnemy, destroyEnemy, protectFriend, ignoreFriend)
NAMED_ENUM(eTaskResult, none, completed, failed)

class Task {
 public:
  void Reset();          // starts its squadron
  int GetCount() const;  // flying or still to come; a station never has to be destroyed
  int GetInterceptorsCount() const;
  eShip GetShipID() const;
  static eqType GetEqType(eShip) { return eqType::fighter; }

  eTaskResult GetResult(bool evaluate);  // once there is one, it stays
  std::string GetReason() const;         // of a failure
  void Evaluate();
  void EvaluateDestroy(int count);
  void EvaluateProtect(int count);  // fails below half of `num`, and is never completed

  eTask type = eTask::ignoreEnemy;
  eqType eType{};
  int num = 0;  // ships at the start
  engine::Ref<Squadron> squadron;
  eTaskResult result = eTaskResult::none;
};

}  // namespace game
