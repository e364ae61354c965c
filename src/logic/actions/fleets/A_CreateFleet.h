// Creates a fleet of ships, at a place or where another fleet is.
#pragma once

#include "logic/actions/fleets/SpaceLogicUnit.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_CreateFleet : public SpaceLogicUnit, public ILogicNodeLiveable {
  LOGIC_ACTION(A_CreateFleet, SpaceLogicUnit)

 public:
  bool createAtFleet = false;  // createAtLocation is then a fleet's id
  // One entry for each kind of ship: what, how many, and for capital ships how it looks.
  std::vector<eShip> ships;
  std::vector<int> count;
  std::vector<int> models;
  int cashOnDestroy = 0;
  int scoreOnDestroy = 0;

  // Takes over what exists: files may hold numbers that stand for no ship.
  static void AddShips(Fleet& fleet, const std::vector<eShip>& ships, const std::vector<int>& count,
                       const std::vector<int>& models);

  bool IsDockable() const override { return HasHangar(ships); }
  FleetPtr CreateFleet() const override;
  void LogicAction_Execute() override;
  void LogicAction_CheckData() const override;
  std::string Save() const override;
  void Load(std::string_view save) override;
  LifetimeType GetLifetimeType() const override { return LifetimeType::Lifetime; }
};

struct FleetExtension {
  static bool HasShip(const A_CreateFleet& fleet, eShip ship) { return std::ranges::count(fleet.ships, ship) > 0; }
};

}  // namespace game
