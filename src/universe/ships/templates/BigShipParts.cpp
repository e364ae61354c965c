/*
 * Adds what big ships, stations and their modules need beyond the common parts: counts of guns and
 * engines, an exit for docked ships, break-up and clearance. Armament, break-up and clearance are
 * added only when the balance values list them. Station modules are finished early by
 * StationTemplates, and the other ships go on to ShipLibraries and the later steps. A dock must
 * already hang below the ship when AddBigShipParts runs.
 */
#include "universe/ships/templates/BigShipParts.h"

#include "combat/squadrons/BigShipKeepDistanse.h"
#include "economy/stations/StationTemplates.h"
#include "mission/control/CenterCarrier.h"
#include "scenery/ships/Armament.h"
#include "scenery/ships/DestroyBigShip.h"
#include "scenery/ships/ShipLibraries.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/ships/ShipModel.h"

namespace game {
namespace {

void AddArmament(engine::SceneObject& top, const engine::Json& systems) {
  auto& armament = top.Add<Armament>();
  armament.smallTurrets = engine::JsonInt(systems, "turret_small");
  // Launchers are counted as big turrets: 2 of turret_big and 1 launcher make 3.
  armament.bigTurrets = engine::JsonInt(systems, "turret_big") + engine::JsonInt(systems, "launcher");
  armament.engines = engine::JsonInt(systems, "engine");
}

void AddBreakUp(engine::SceneObject& top, const engine::Json& data) {
  auto& breakUp = top.Add<DestroyBigShip>();
  breakUp.explosion = JsonEnum(data, "explosion", breakUp.explosion);
  breakUp.outpost = engine::JsonBool(data, "outpost");
}

void AddClearance(engine::SceneObject& top, const engine::Json& data) {
  auto& clearance = top.Add<BigShipKeepDistanse>();
  clearance.distance = engine::JsonFloat(data, "distance", clearance.distance);
  clearance.stationary = engine::JsonBool(data, "stationary");
}

// Ships that undock appear well out of the mouth. Over ground they start high: they are placed before a station has
// been set on its terrain.
void AddExit(DockingTrigger& dock, eShip ship) {
  constexpr float kOut = 70, kOverGround = 45;
  const bool isOverGround = ship == eShip::station_G_landing_hangar || ship == eShip::outpost;
  // A child of the dock, so the offset is local and turns with the dock.
  dock.exitVector = engine::SceneObject::Create("Exit", &dock.Object());
  dock.exitVector->Place().SetLocalPosition({0, isOverGround ? kOverGround : 0, kOut});
}

}  // namespace

void AddBigShipParts(engine::SceneObject& top, const ShipPlan& plan) {
  auto& looks = top.Add<ShipModel>();
  looks.model = plan.entry.model;
  // Makes ShipModel::OnCreate return at once, so no second model is built over the pieces.
  looks.isAssembled = true;
  if (auto* dock = top.GetBelow<DockingTrigger>(engine::Search::all)) AddExit(*dock, plan.id);
  if (Lists(plan.data, "systems")) AddArmament(top, plan.Fields("systems"));
  // A station module ends here and gets no libraries, break-up, clearance or CenterCarrier.
  if (StationTemplates::FurnishModule(top, plan.id)) return;
  ShipLibraries::Furnish(top, plan.id);
  if (Lists(plan.data, "DestroyBigShip")) AddBreakUp(top, plan.Fields("DestroyBigShip"));
  if (Lists(plan.data, "BigShipKeepDistanse")) AddClearance(top, plan.Fields("BigShipKeepDistanse"));
  if (plan.entry.dock) top.Add<CenterCarrier>();
}

}  // namespace game
