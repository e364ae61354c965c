// Shows the fleets, stations and gates that the project creates in the current star system. They are made only to be
// shown; a tap on one opens the panel of its node.
#pragma once

#include "universe/screens/FleetInitializer.h"

namespace game {

class LevelEditorFleetOnMap : public FleetInitializer {
  BEHAVIOUR(LevelEditorFleetOnMap, FleetInitializer)

 public:
  void OnBuiltItem(const FleetPtr& fleet, FleetIcon& icon) override;
  std::vector<FleetPtr> GetFleets() override { return fleets; }
  void PingFleet(const std::string& id);

  void OnEnable() override;  // it lays out the map, so it must come before all else that draws it
  void OnLateFrame() override;

  Ref<SceneObject> cover;      // while it takes the taps, a pad does not come to the fleets either
  Ref<SceneObject> selection;  // around the fleet whose panel is open

 private:
  static std::vector<FleetPtr> CreateFleets();
  void Inspect(const FleetIcon& icon);
  FleetIcon* IconOf(const std::string& id) const;
  void ShowSelection() const;

  std::vector<FleetPtr> fleets;
  std::string inspectedID;  // "" while no panel was opened from here
};

}  // namespace game
