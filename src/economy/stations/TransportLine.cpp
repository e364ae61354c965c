/*
 * Carries one ware between two stations by convoy, one step for each call of Process. The amount
 * aboard is the line's whole state: at 0 an active line may depart, above 0 the convoy is followed
 * until it arrives, is caught or cannot be found. Fleets are looked up by id each time and not
 * held, so the ids built from the two stations tie a line to its convoy and its pirates.
 * TransportLines::piratesPresent is shared by all lines and holds back further ambushes.
 */
#include "economy/stations/TransportLine.h"

#include "base/Random.h"
#include "core/services/DevLog.h"
#include "core/services/Trl.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/Ware.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/jobs/QuestHelper.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

constexpr int kLeastLoad = 10, kFullLoad = 20;
constexpr int kOneAmbushIn = 8;
constexpr int kAmbushSpread = 500;  // map units, like the next two
constexpr float kArrivedWithin = 50, kCaughtWithin = 10;

FleetPtr LaunchFleet(const std::string& id, engine::Vec3 position, eNation nation) {
  const auto fleet = std::make_shared<Fleet>(id, position, eFleetState::known);
  fleet->SetNation(nation);
  FleetManager::Add(*SpaceMap::GetCurrentStarSystem(), fleet);
  return fleet;
}

}  // namespace

TransportLine::TransportLine(std::string idFrom, std::string idTo, eWare ware)
    : from(std::move(idFrom)), to(std::move(idTo)), ware(ware) {}

bool TransportLine::IsEqual(const std::string& idFrom, const std::string& idTo, eWare other) const {
  return ware == other && from == idFrom && to == idTo;
}

// The id depends on the amount: with nothing aboard it is just "_pirates", a name that Ambush
// never gives, since it runs only after loading.
bool TransportLine::HasPirates() const {
  const FleetPtr pirates = FleetManager::GetFleetByID(GetPirateFleetID());
  return pirates && pirates->IsAlive();
}

std::string TransportLine::GetLogText() {
  return "- " + Trl::Get("tTransportLog");
}

void TransportLine::Process() {
  FleetManager::Check();  // what was destroyed or unloaded just now is gone
  if (amount > 0) return FollowConvoy();
  if (isActive && !IsRouteTaken()) Depart();
}

// A line that has not yet missed its lost convoy would take the next one for its own.
bool TransportLine::IsRouteTaken() const {
  // GetFleetID would be empty here, because this line has nothing aboard yet. The bare route id
  // also finds the convoy of another ware between the same two stations.
  const std::string id = ConvoyID();
  return FleetManager::GetFleetByID(id) ||
         std::ranges::any_of(TransportLines::GetLines(), [&id](const auto& line) { return line->GetFleetID() == id; });
}

void TransportLine::Depart() {
  const ShopPtr shop = ShopManager::GetPermanentShop(from);
  if (!shop) return;
  DevLog::Log(fmt::format("Process {}  {}", from, shop->GetSaveString()));
  const FleetPtr source = FleetManager::GetFleetByID(from), target = FleetManager::GetFleetByID(to);
  // With 9 in stock nothing leaves, with 14 all 14 go, and with 35 the convoy takes 20 and 15
  // stay.
  if (!source || !target || shop->GetNum(ware) < kLeastLoad) return;
  if (!source->IsPlayerFleet() || !target->IsPlayerFleet()) return;  // a story has taken one of them
  // The amount must be set before the fleets are launched, since GetFleetID and GetPirateFleetID
  // are built only while it is above 0.
  amount = std::min(shop->GetNum(ware), kFullLoad);
  shop->Add(ware, -amount);
  DevLog::Log(fmt::format("Process loaded {}x {}", amount, Ware::GetWareName(ware)));

  const FleetPtr convoy = LaunchFleet(GetFleetID(), source->GetPosition(), eNation::player);
  convoy->AddShips(ShipsManager::GetTransporterID(), 1, -1);
  convoy->FlyToFleet(to);
  convoy->SetName(Trl::GetFormat("tTransportFleetName", Ware::GetWareName(ware)));
  convoy->Move(1);
  DevLog::Log("Fly to " + to);

  // The pirates' id comes from the route, so an ambush now would launch a second fleet under the
  // same id. Raising the flag prevents that.
  if (HasPirates()) TransportLines::piratesPresent = true;  // they missed the last convoy, and hunt this one
  if (!TransportLines::piratesPresent && engine::Random::Int(0, kOneAmbushIn) == 0) Ambush(*convoy, *target);
}

void TransportLine::Ambush(Fleet& convoy, Fleet& target) const {
  const int x = engine::Random::Int(-kAmbushSpread, kAmbushSpread);
  const int y = engine::Random::Int(-kAmbushSpread, kAmbushSpread);
  // Between stations at (0, 0) and (1000, 400) the middle is (500, 200), and the pirates appear up
  // to 500 units from it along each axis.
  const engine::Vec3 halfway = (target.GetPosition() + convoy.GetPosition()) / 2.0f;
  const FleetPtr pirates = LaunchFleet(GetPirateFleetID(), halfway + engine::Vec3(x, y, 0), eNation::pirates);
  QuestHelper::FillRandomFighters(*pirates);
  QuestHelper::FillRandomFighters(*pirates);
  pirates->FlyToFleet(convoy.id);
  pirates->SetName(Trl::Get("tTransportFleetPiratesName"));
  pirates->Move(1);
  FleetMapSelection::Add(pirates->id);
  Dialogue::Show(Trl::GetFormat("tD_TransportFleetPirates", target.GetMyName()));
  TransportLines::piratesPresent = true;
  DevLog::Log("Pirates spawned ");
}

// Takes one look at the convoy and either writes it off, unloads it or lets the pirates have their
// turn. When the convoy or its target is not found the load is lost: nothing goes back to the shop
// it came from.
void TransportLine::FollowConvoy() {
  const FleetPtr convoy = FleetManager::GetFleetByID(GetFleetID()), target = FleetManager::GetFleetByID(to);
  if (!convoy || !target) {
    // One that was left in another star system would keep the route taken for ever.
    if (const FleetPtr lost = FleetManager::GetFleetFromAllSystems(GetFleetID())) lost->Delete();
    amount = 0;
    return;
  }
  const float distance = convoy->DistanceTo(target->GetPosition());
  DevLog::Log(fmt::format("Transport Fleet in transit to {} distance: {}", target->GetMyName(), distance));
  if (distance > kArrivedWithin) return MeetPirates(*convoy, *target);
  DevLog::Log("Transport Fleet arrived to" + target->GetMyName());
  convoy->Delete();
  // The exchange hands over the load and sets the amount to 0 in one step, so the line is free to
  // depart again at the next Process.
  ShopManager::AddShop(to)->Add(ware, std::exchange(amount, 0));
}

// Reached only while the convoy is still more than 50 units from its target, so one that has
// arrived unloads even with pirates close by.
void TransportLine::MeetPirates(Fleet& convoy, const Fleet& target) {
  const FleetPtr pirates = FleetManager::GetFleetByID(GetPirateFleetID());
  if (!pirates) return;
  // Set even when the pirates are still far off, so lines processed after this one lay no ambush.
  TransportLines::piratesPresent = true;
  if (pirates->DistanceTo(convoy.GetPosition()) > kCaughtWithin) return;
  if (convoy.IsSpawnedInCurrentLocation() || pirates->IsSpawnedInCurrentLocation()) return;  // the fight decides
  convoy.Delete();
  pirates->Delete();
  // The local pointer keeps the fleet object alive after Delete, so its id can still be read.
  FleetMapSelection::Remove(pirates->id);
  Dialogue::Show(Trl::GetFormat("tD_TransportFleetDestroyed", target.GetMyName(), std::to_string(amount),
                                Ware::GetWareName(ware)));
  // Cleared last, because the message above still needs the number of wares lost.
  amount = 0;
}

// An active line for ware 3 gives "A@B@3@1", and "A@B@3@1@20" with 20 aboard. The loader takes a
// missing fifth field as 0.
std::string TransportLine::GetSaveString() const {
  const std::string saved = fmt::format("{}@{}@{}@{}", from, to, int(ware), isActive ? 1 : 0);
  return amount > 0 ? fmt::format("{}@{}", saved, amount) : saved;
}

void TransportLine::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '@');
  from = fields.Text(0);
  to = fields.Text(1);
  ware = fields.Enum<eWare>(2);
  isActive = fields.View(3) == "1";
  amount = fields.Count() > 4 ? fields.Int(4, 0, kFullLoad) : 0;
}

}  // namespace game
