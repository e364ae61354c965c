// Lists the modules of the station where the player is docked, or those that can be built there.
#pragma once

#include <array>

#include "economy/stations/FactoryManager.h"
#include "ui/common/Common.h"

namespace game {

class ModuleTag;

class StationOverviewWindow : public Behaviour {
  BEHAVIOUR(StationOverviewWindow, Behaviour)

 public:
  // Both go by the list that was enabled last; in that of what can be built, each kind counts once.
  static int GetModuleCount(eFactory f) { return f < eFactory::num ? modulesCount[size_t(f)] : 0; }
  static int GetPopulation() { return GetModuleCount(eFactory::habitat) * 300 + 57; }

  void Init();
  void Mark(eShip opened);  // `num` for none

  void OnEnable() override { Init(); }
  void OnDisable() override;

  bool construct = false;
  Ref<SceneObject> tagTemplate;  // in the first row's place
  float offsetY = -3;
  struct Overview {
    Ref<SceneObject> facts;     // the nation and the population, with their captions
    Ref<SceneObject> farewell;  // in their place once the fleet has left
    Ref<Text3D> nation, population, production;
  } overview;
  Ref<SceneObject> details;  // the window that its rows open

 private:
  void CountModules();
  void CountModulesToBuild() const;
  void PrintOverview() const;
  std::string ProductionText() const;
  void CreateTags();

  std::vector<Ref<ModuleTag>> tags;
  FleetPtr fleet;
  static inline std::array<int, size_t(eFactory::num)> modulesCount{};
  static inline std::array<eShip, size_t(eFactory::num)> shipByModule{};
};

}  // namespace game
