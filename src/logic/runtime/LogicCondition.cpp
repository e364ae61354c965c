/*
 * Answers one yes-or-no question about the game from the live state of fleets, the player, costs
 * and jump gates. Check picks the test by condition; what it asks about is text in id, read anew
 * at each call: a name, a number, or two values joined by "|". Save and Load turn id and comparer
 * into campaign text and back, while condition is not part of that text.
 */
#include "logic/runtime/LogicCondition.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "core/services/Trl.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/hangar/RepairAll.h"
#include "economy/trade/GoldManager.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"
#include "state/player/PlayerCargoHelper.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/travel/JumpGates.h"

namespace game {
namespace {

// One that was removed stands in its star system until the player comes there.
FleetPtr FindLivingFleet(const std::string& id) {
  const FleetPtr fleet = FleetManager::GetFleetFromAllSystems(id);
  return fleet && fleet->IsAlive() ? fleet : nullptr;
}

}  // namespace

bool LogicCondition::Check() const {
  switch (condition) {
    // Holds as well for an id that no fleet has, since a missing fleet and a dead one both read as
    // none.
    case eCondition::fleet_destroyed:
      return !FindLivingFleet(id);
    case eCondition::fleetAlive:
      return FindLivingFleet(id) != nullptr;
    case eCondition::fleetArrived: {
      const FleetPtr fleet = FindLivingFleet(id);
      return fleet && fleet->DoesReachedDestination();
    }
    case eCondition::fleetHasShip: {
      const auto [fleetID, ship] = GetData<std::string, eShip>();
      const FleetPtr fleet = FindLivingFleet(fleetID);
      return fleet && fleet->HasShip(ship);
    }

    case eCondition::player_at_fleet:
      return PlayerAtFleet();
    case eCondition::docked_in_fleet:
      return Player::IsInBase() && Player::dockFleetID == id;
    case eCondition::docked_in_other_fleet:
      return Player::IsInBase() && Player::dockFleetID != id;
    case eCondition::playerDocked:
      return Player::IsInBase();
    case eCondition::playerUndocked:
      return !Player::IsInBase();

    case eCondition::need_reload:
      return ReloadAmmo::NeedRelad();
    case eCondition::needRepair:
      return RepairAll::GetRepairCost() > 0;
    case eCondition::needRefuel:
      return RefuelAll::GetFuelCost(RefuelAll::GetMissingFuelInAllships()) > 0;

    case eCondition::timeOver:
      return IsOver(Player::GetTime());
    case eCondition::scoreOver:
      return IsOver(Player::GetScore());
    case eCondition::gold:
      return CompareWithId(GoldManager::Get());
    case eCondition::playerShipCount:
      return CompareWithId(Player::GetPlanesCount());
    // The nation comes first in id, then the bound that its reputation must be below or above.
    case eCondition::reputation: {
      const auto [nation, value] = GetData<eNation, int>();
      return Compare(Reputation::Get(nation), value);
    }
    case eCondition::playerCargo: {
      const auto [ware, amount] = GetData<eWare, int>();
      return Compare(PlayerCargoHelper::GetWareCount(ware), amount);
    }

    case eCondition::jumpgateCompleted: {
      const JumpGatePtr gate = JumpGates::Get(id);
      return gate && gate->IsCompleted();
    }
    // An unknown gate fails whatever the comparer, so Less does not hold for a gate that cannot be
    // found. With Greater and 50, the test holds from 51 on.
    case eCondition::jumpgateProgress: {
      const auto [gateID, percent] = GetData<std::string, int>();
      const JumpGatePtr gate = JumpGates::Get(gateID);
      return gate && Compare(gate->GetPercent(), percent);
    }
    case eCondition::jumpgateConstructionParts: {
      const auto [gateID, count] = GetData<std::string, int>();
      const JumpGatePtr gate = JumpGates::Get(gateID);
      return gate && Compare(gate->GetPartsNum(), count);
    }

    // num only ends the list of names; like any value without a case, it holds for nothing.
    case eCondition::num:
      break;
  }
  return false;
}

bool LogicCondition::Compare(int x, int y) const {
  switch (comparer) {
    case Comparer::Less:
      return x < y;
    case Comparer::Greater:
      return x > y;
    case Comparer::NotSet:
      break;
  }
  return false;
}

// With id "5" and Greater, 5 fails and 6 holds. An id that is no number fails, and so does a
// comparer that is not set.
bool LogicCondition::CompareWithId(int x) const {
  const std::optional<int> limit = engine::ParseInt(id);
  return limit && Compare(x, *limit);
}

// An author who is content with the 0 that the panel shows leaves it empty.
bool LogicCondition::IsOver(int x) const {
  // With id "100", 100 is not over yet and 101 is. Here comparer plays no part.
  const std::optional<int> limit = id.empty() ? 0 : engine::ParseInt(id);
  return limit && x > *limit;
}

bool LogicCondition::PlayerAtFleet() const {
  // The list is shared and may be out of date, so it is worked out anew before the search.
  FleetManager::CalculateFleetsAroundPlayer();
  return std::ranges::any_of(FleetManager::fleetsAround, [this](const FleetPtr& fleet) { return fleet->id == id; });
}

// An empty id passes in silence. "F1" and "F1|" both lack the second value, "|5" lacks the first.
// This only reports; GetData reads what there is all the same.
void LogicCondition::ReportMissingData() const {
  if (id.empty()) return;
  const std::vector<std::string_view> values = engine::Split(id, SEPARATOR);
  const std::string where = fmt::format("parameter not set on condition {} {}", engine::NameOf(condition), id);
  if (values[0].empty()) engine::Log::Error("First " + where);
  if (values.size() < 2 || values[1].empty()) engine::Log::Error("Second " + where);
}

std::string LogicCondition::GetComparerChar() const {
  return comparer == Comparer::Less ? "<" : comparer == Comparer::Greater ? ">" : "";
}

std::string LogicCondition::GetComparerName() const {
  return comparer == Comparer::NotSet ? "" : Trl::Get("tComparator" + engine::NameOf<Comparer>(comparer));
}

LogicConditionPtr LogicCondition::Copy(engine::Ref<LogicEditorNode> node) const {
  auto copy = std::make_shared<LogicCondition>(*this);
  copy->Node = node;
  return copy;
}

// Without a comparer the text is the bare id with no ";", and Load then leaves comparer as it is.
std::string LogicCondition::Save() const {
  return comparer.Number() == int(Comparer::NotSet) ? id : JoinFields(';', id, comparer);
}

// The first ";" ends the id, so an id must not contain one. Empty text leaves both values
// untouched.
void LogicCondition::Load(std::string_view save) {
  if (save.empty()) return;
  const size_t end = save.find(';');
  id = save.substr(0, end);
  if (end != std::string_view::npos) ReadFields(save.substr(end + 1), ';', comparer);
}

// Only reputation names a nation; the others answer num. GetData is told not to report, so a
// half-filled condition can be asked without error lines.
std::vector<eNation> LogicCondition::GetNationRef() const {
  if (condition != eCondition::reputation) return {eNation::num};
  return {GetData<eNation, int>(false).first};
}

}  // namespace game
