/*
 * Judges an objective by how many ships its squadron has left. Reset has to come first, as it
 * starts the squadron and stores the number that EvaluateProtect compares with; GetResult then
 * evaluates on request until there is a result.
 */
#include "combat/squadrons/Task.h"

#include "combat/squadrons/Squadron.h"
#include "core/services/Trl.h"
#include "universe/ships/ShipsManager.h"

namespace game {

void Task::Reset() {
  result = eTaskResult::none;
  if (!squadron) return;
  squadron->Object().SetActive(true);
  squadron->StartSquadron();
  // Counted after StartSquadron, which has just set the squadron back to its full number.
  num = GetCount();
}

int Task::GetCount() const {
  if (!squadron) return 0;
  // With 0 here, EvaluateDestroy completes at the first evaluation. A station to be protected is
  // still counted.
  if (squadron->isStation && (type == eTask::ignoreEnemy || type == eTask::destroyEnemy)) return 0;
  return squadron->GetCount();
}

int Task::GetInterceptorsCount() const {
  return squadron ? squadron->GetInterceptorsCount() : 0;
}

eShip Task::GetShipID() const {
  return ShipsManager::GetShipID(squadron && squadron->shipTemplate ? squadron->shipTemplate->GetName() : "");
}

eTaskResult Task::GetResult(bool evaluate) {
  if (result == eTaskResult::none && evaluate) Evaluate();
  return result;
}

std::string Task::GetReason() const {
  return type == eTask::protectFriend ? Trl::Get("tFailReason") : "";
}

void Task::Evaluate() {
  switch (type) {
    case eTask::protectFriend:
      return EvaluateProtect(GetCount());
    case eTask::destroyEnemy:
      return EvaluateDestroy(GetCount());
    case eTask::ignoreEnemy:
    case eTask::ignoreFriend:
      result = eTaskResult::completed;
  }
}

void Task::EvaluateDestroy(int count) {
  if (count < 1) result = eTaskResult::completed;
}

void Task::EvaluateProtect(int count) {
  // The division drops the remainder: of 5 ships, 2 left are enough and 1 is a failure. The first
  // test is needed for a single ship, where half is 0.
  if (count < 1 || count < num / 2) result = eTaskResult::failed;
}

}  // namespace game
