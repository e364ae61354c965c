/*
 * Fills the task list of a flight from the fleets around the player. The generation refreshes
 * those fleets, drops the old tasks and adds one task for each squadron it gets; SpawnObjects then
 * resets these tasks, so it has to come afterwards. The tasks and the mission data object are
 * static, so a new generator finds them again and empties the latter.
 */
#include "mission/control/MissionGenerator.h"

#include "combat/squadrons/Squadron.h"
#include "scenery/ground/Location.h"
#include "state/player/ProtectFleet.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

constexpr float kLowestFleet = 200, kLowestFleetOverGround = 400, kFleetAboveFleet = 100, kFleetFromMiddle = 2000;
constexpr size_t kFleetLevels = 8;  // more would lie above where ships can fly

eTask TaskFor(const Fleet& fleet) {
  // Protection goes first: a protected fleet gets protectFriend even if it counts as an enemy.
  if (ProtectFleet::Contains(fleet.GetID())) return eTask::protectFriend;
  return fleet.IsEnemy() ? eTask::destroyEnemy : eTask::ignoreFriend;
}

}  // namespace

BEHAVIOUR_TABLE(MissionGenerator) {}

void MissionGenerator::OnCreate() {
  instance = this;
  if (!missionData) {
    missionData = engine::SceneObject::Create("Mission Data");
    missionData->KeepAcrossScenes();
  }
  ClearMissionData();
}

void MissionGenerator::ClearMissionData() {
  if (!missionData) return;
  for (engine::SceneObject* child : missionData->Children())
    if (child->IsActive()) engine::SceneObject::Destroy(child);
}

void MissionGenerator::GenerateSquadronsFromFleets() {
  if (instance) instance->GenerateSquadrons();
}

void MissionGenerator::GenerateSquadrons() {
  FleetManager::CalculateFleetsAroundPlayer();
  tasks.clear();
  const float lowest = Location::HasTerrain() ? kLowestFleetOverGround : kLowestFleet;
  for (size_t j = 0; j < FleetManager::fleetsAround.size(); ++j) {
    Fleet& fleet = *FleetManager::fleetsAround[j];
    // Heights repeat after eight fleets, friend or foe: over terrain an enemy fleet at index 9
    // gets level 1, so 400 + 100 = 500 up and 2000 ahead.
    const engine::Vec3 anchor(0, lowest + kFleetAboveFleet * float(j % kFleetLevels),
                              fleet.IsEnemy() ? kFleetFromMiddle : -kFleetFromMiddle);
    for (const engine::Ref<Squadron>& squadron : fleet.GenerateSquadrons(anchor)) {
      if (!squadron) continue;
      squadron->radioMsg = eRadio::Squadron_New_Ships_Approaching;
      Task& task = tasks.emplace_back();
      task.type = TaskFor(fleet);
      task.squadron = squadron;
      task.eType = Task::GetEqType(task.GetShipID());
      task.num = squadron->GetStartCount();
    }
  }
}

void MissionGenerator::SpawnObjects() {
  for (Task& task : tasks) task.Reset();
}

}  // namespace game
