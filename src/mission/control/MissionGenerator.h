// Turns the fleets around the player into squadrons, the enemies ahead and the others behind, each with its task.
#pragma once

#include <vector>

#include "combat/squadrons/Task.h"
#include "scene/Behaviour.h"

namespace game {

class MissionGenerator : public engine::Behaviour {
  BEHAVIOUR(MissionGenerator, Behaviour)

 public:
  static void GenerateSquadronsFromFleets();
  void GenerateSquadrons();
  static void SpawnObjects();  // starts them all
  static void ClearMissionData();

  void OnCreate() override;

  static inline engine::Ref<MissionGenerator> instance;
  static inline engine::Ref<engine::SceneObject> missionData;  // lives across scenes; emptied for each flight
  static inline std::vector<Task> tasks;                       // of the present flight
};

}  // namespace game
