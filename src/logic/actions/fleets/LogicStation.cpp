/*
 * Builds stations from a list of modules and answers questions about their styles. Executing
 * checks the place, then AddToMap calls CreateFleet, so a station goes onto the map as a Fleet. A
 * style is a range of eShip numbers: GetStationParts holds the ranges, GetStationStyle finds the
 * one a station uses, and GetStationStylePartNames lists its names.
 */
#include "logic/actions/fleets/LogicStation.h"

#include "base/Log.h"
#include "economy/stations/FactoryManager.h"
#include "logic/campaigns/StandardCampaignLocalization.h"
#include "logic/files/LogicFields.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

// Built on the first call, and the parent's kind before it, since its address is an argument. The
// order in which files are initialised therefore does not matter.
const LogicKind& LogicStation::StaticKind() {
  static const LogicKind kind("LogicStation", &SpaceLogicUnit::StaticKind(), nullptr);
  return kind;
}

FleetPtr LogicStation::CreateFleet() const {
  if (createAtLocation.empty()) return nullptr;
  auto fleet = std::make_shared<Fleet>(fleetID, createAtLocation, state, true);
  fleet->SetNation(nation);
  // Each module is an entry of its own with count 1 and model 0. Numbers that stand for no ship
  // are skipped.
  for (const eShip segment : segments)
    if (engine::EnumByNumber<eShip>(int(segment))) fleet->AddShips(segment, 1, 0);
  fleet->SetExtraData(0, 0, StandardCampaignLocalization::KeyOr(fleetID, fleetName));
  return fleet;
}

void LogicStation::LogicAction_Execute() {
  if (HasPlace("[", "]")) AddToMap();
}

void LogicStation::LogicAction_CheckData() const {
  CheckTexts(fleetID);
  if (segments.empty()) engine::Log::Error("brak segmentów w A_Create_Space_Station: " + fleetID);
  CheckShips(segments, "zly ship ID w A_Create_Space_Station: " + fleetID);
}

// Has no createAtFleet field, unlike A_CreateFleet, so the two formats cannot be exchanged.
std::string LogicStation::Save() const {
  return JoinFields(';', nation, state, createAtLocation, segments, fleetID, WithoutSeparators(fleetName));
}
void LogicStation::Load(std::string_view save) {
  ReadFields(save, ';', nation, state, createAtLocation, segments, fleetID, fleetName);
  // Must come last, because it may replace the name using the fleetID just read.
  SpaceLogicUnit::Load(save);
}

// Both ends belong to the range. An unknown pair of type and style gives 0 for both ends.
ShipsManager::GroupKey LogicStation::GetStationParts(Type type, int style) {
  if (type == Type::Space && style == 0) return {eShip::station_A_farm, eShip::station_A_landing_hangar};
  if (type == Type::Space && style == 1) return {eShip::station_B_farm, eShip::station_B_landing_hangar};
  if (type == Type::Ground && style == 0) return {eShip::station_G_farm, eShip::station_G_landing_hangar};
  return {eShip(0), eShip(0)};
}

// Must agree with the pairs that GetStationParts knows: styles 0 and 1 for Space, style 0 for
// Ground.
int LogicStation::GetStationStyleCount(Type type) {
  return type == Type::Space ? 2 : type == Type::Ground ? 1 : 0;
}

// Only the first module decides. One within the range from station_B_farm to
// station_B_landing_hangar is tried against style 0, then gives 1. A station without modules
// counts as style 0, so a new one starts with that style's parts.
int LogicStation::GetStationStyle(const LogicStation& station) {
  if (station.segments.empty()) return 0;
  for (int style = 0; style < GetStationStyleCount(station.StationType()); ++style) {
    const ShipsManager::GroupKey parts = GetStationParts(station.StationType(), style);
    if (station.segments[0] >= parts.start && station.segments[0] <= parts.end) return style;
  }
  return -1;
}

std::string LogicStation::GetStationPartName(int part) {
  return FactoryManager::GetFactoryName(FactoryManager::GetFactoryFromShip(eShip(part)));
}

std::vector<std::string> LogicStation::GetStationStylePartNames(const LogicStation& station) {
  const ShipsManager::GroupKey parts = GetStationParts(station.StationType(), GetStationStyle(station));
  std::vector<std::string> names;
  // Runs over the numbers between both ends, so the modules of a style must stay together in
  // eShip.
  for (int part = int(parts.start); part <= int(parts.end); ++part) names.push_back(GetStationPartName(part));
  return names;
}

}  // namespace game
