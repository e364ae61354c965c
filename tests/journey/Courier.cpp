/*
 * Plays the campaign move by move, choosing its steps from the present state of the game.
 * PlayUntil repeats Move, which first clears any fight, then lets RunErrand deal with purchases,
 * jobs, wares and building, and otherwise follows what blinks on the map. Flying goes through
 * traveller_ and hangar business through customer_, and a stop at a station ends in Refit. Fights
 * come back through the afterBattle callback into the record of the present chapter, where
 * isEarning_ keeps jobs apart from the story.
 */
#include "journey/Courier.h"

#include "base/Text.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/Ware.h"
#include "quests/story/QuestLog.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "state/player/PlayerCargoHelper.h"
#include "state/player/PlayerShip.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/travel/JumpGates.h"

namespace game {
namespace {

constexpr int kMostMoves = 120;
constexpr int kLoad = 5;           // of each cargo run
constexpr int kPocketMoney = 150;  // for fuel and repairs

// The ships that the chapters are made for, and where they are bought. Chapters 1 and 3 fly what the story gives.
struct Purchase {
  int chapter;
  const char* objective;  // with which the time has come
  eShip ship;
  const char* station;
  bool isNeeded;  // or else the chapter can be won with the ship before
};
// Chapters 4 and 5 name the same ship: a thrifty player skips the first entry and buys at the
// second, while for the others Owns() makes the second entry a no-op.
constexpr Purchase kPurchases[] = {{2, "", eShip::P_fighter_B, "SS1", true},
                                   {4, "ship parts", eShip::P_fighter_D, "SS42", false},
                                   {5, "", eShip::P_fighter_D, "SS42", true},
                                   {6, "", eShip::P_fighter_E, "SS81", false}};

bool Owns(eShip ship) {
  return std::ranges::count(Player::planes, ship, &PlayerShip::shipID) > 0;
}

eShip BestShip() {
  if (Player::CurrentChapter < 2) return eShip::P_interceptor_A;  // the other one is Teo's
  // Types from P_trasporter_A on count as worth nothing, so such a ship is picked only when no
  // other owned one has a price. NeedsService and Refit must share this answer, or each trip would
  // begin with another stop to change ships.
  const auto worth = [](const PlayerShipPtr& ship) {
    return ship->shipID < eShip::P_trasporter_A ? Customer::PriceOf(ship->shipID) : 0;
  };
  return (*std::ranges::max_element(Player::planes, {}, worth))->shipID;
}

bool IsStrayPod(const std::string& id) {
  return id == "F190" || id == "F290" || id == "F490";
}

bool IsPassage(Fleet& fleet) {
  const JumpGatePtr gate = JumpGates::Get(fleet.id);
  // A gate that is not completed is no passage even if a wormhole lies there, so Follow flies to
  // it without trying to pass.
  return gate ? gate->IsCompleted()
              : SpaceMap::GetWormhole(Player::currentStarSystemID, fleet.GetPosition()) != nullptr;
}

// So much that a wormhole without a gate would be the end: pirates on the way there can do that.
bool IsAnyShipBattered() {
  return std::ranges::any_of(Player::GetFlyingShips(),
                             [](const PlayerShipPtr& ship) { return 2 * ship->HP < ship->GetMaxHP(); });
}

bool NeedsService() {
  const PlayerShip& ship = *Player::GetDefaultPlane();
  // Multiplied out to avoid a division: with 200 points at most, service is due below 170.
  return 100 * ship.HP < 85 * ship.GetMaxHP() || ship.missingFuel > 100 || ship.shipID != BestShip() ||
         IsAnyShipBattered();
}

std::string Situation() {
  std::vector<std::string> objectives = QuestLog::GetObjectives();
  std::erase_if(objectives, [](const std::string& line) {
    return line.starts_with("Optional") || line.starts_with("Star system");
  });
  int cargo = 0;
  for (int ware = 0; ware < int(eWare::num); ++ware) cargo += PlayerCargoHelper::GetWareCount(eWare(ware));
  return fmt::format("chapter {}, {}, hour {}, {} credits, {} cargo: {}", Player::CurrentChapter,
                     Player::currentStarSystemID, Player::GetTime(), GoldManager::Get(), cargo,
                     engine::Join(objectives, "; "));
}

// The nearest one that is open to the player; "" when there is none.
std::string NearestStation(const std::string& except = "") {
  // A list of its own, so that erasing leaves the fleets of the game alone.
  std::vector<FleetPtr> stations = FleetManager::GetAllFleets();
  std::erase_if(stations, [&except](const FleetPtr& fleet) {
    return !DockingPermission::CanDockAtFleet(fleet) || !fleet->IsKnown() || JumpGates::Get(fleet->id) ||
           fleet->id == except;
  });
  const auto nearest =
      std::ranges::min_element(stations, {}, [](const FleetPtr& f) { return f->DistanceTo(Player::spacePosition); });
  return nearest == stations.end() ? "" : (*nearest)->id;
}

}  // namespace

Courier::Courier(engine::GameDriver& game, Choices choices) : traveller_(game), choices_(choices) {
  // Traveller answers No to a page that shows one of these phrases and Yes to other questions, so
  // a choice that is true needs no entry here.
  traveller_.refusals = {"Sell them all", "short video"};
  if (!choices.deltaWatch) traveller_.refusals.push_back("Delta Watch?");
  if (!choices.readsLetter) traveller_.refusals.push_back("read it out?");
  // The callback holds this, and customer_ refers to traveller_, so a copied or moved Courier
  // would still work on the first one.
  traveller_.afterBattle = [this](const Traveller::Battle& battle) { Count(battle); };
}

Courier::Chapter& Courier::Present() {
  // Clamped because the story's number can lie outside the table: 0 gives the first record, 7 the
  // sixth.
  return chapters_[size_t(std::clamp(Player::CurrentChapter, 1, kChapters) - 1)];
}

void Courier::Count(const Traveller::Battle& battle) {
  tell(fmt::format("  {} against {}: {} after {:.0f} s, damage {} -> {} %", battle.ship, battle.fleet,
                   battle.loss.empty() ? "won" : battle.loss, battle.seconds, battle.damageBefore, battle.damageAfter));
  // The id may be several joined by "+", and only the first letter of the whole decides.
  if (isEarning_ || !battle.fleet.starts_with("F")) return;  // nor do pirates on the way belong to the story
  Chapter& chapter = Present();
  chapter.ship = battle.ship;
  ++chapter.tries;
  chapter.wins += battle.loss.empty();
}

bool Courier::HasObjective(std::string_view words) {
  return std::ranges::any_of(QuestLog::GetObjectives(),
                             [words](const std::string& line) { return line.find(words) != std::string::npos; });
}

void Courier::PlayUntil(const std::function<bool()>& isDone) {
  // The limit holds for one call and is not reset by progress: after 120 moves without isDone the
  // run is given up.
  for (int moves = 0; !isDone(); ++moves) {
    if (moves == kMostMoves) traveller_.GiveUp("goes round in circles");
    tell(Situation());
    // Taken before the move, so that a move which ends the chapter still adds its time and final
    // credits to the chapter it began in.
    Chapter& chapter = Present();
    const double start = engine::Time::Unscaled();
    Move();
    const double seconds = engine::Time::Unscaled() - start;
    chapter.seconds += seconds;
    // Earn sets the flag during the move and it is cleared here, so the whole move counts as
    // earning, flights to the station included.
    if (std::exchange(isEarning_, false)) chapter.earningSeconds += seconds;
    chapter.credits = GoldManager::Get();
  }
}

void Courier::Move() {
  traveller_.FightIfAttacked();
  // An errand uses up the move. The next one looks at the objectives afresh, so no plan has to be
  // remembered.
  if (RunErrand()) return;
  const std::optional<std::string> goal = NextGoal();
  if (!goal) traveller_.GiveUp("nothing blinks");
  Follow(*goal);
}

// What blinks in this star system, the latest first.
std::optional<std::string> Courier::NextGoal() const {
  std::optional<std::string> goal;
  for (const std::string& id : FleetMapSelection::GetList()) {
    if (!FleetManager::GetFleetByID(id)) continue;
    if (!IsStrayPod(id)) goal = id;
    if (IsStrayPod(id) && choices_.fetchesPods) return id;
  }
  return goal;
}

void Courier::Follow(const std::string& fleetID) {
  const FleetPtr fleet = FleetManager::GetFleetByID(fleetID);
  const bool isPassage = IsPassage(*fleet);
  if (!isPassage && DockingPermission::CanDockAtFleet(fleet)) return Visit(fleetID);
  // Before a departure the ship is refitted where it is docked, and in space only if it needs it.
  // Without an open station it goes on as it is.
  if (const std::string station = NearestStation(); !station.empty() && (Player::IsInBase() || NeedsService()))
    Visit(Player::IsInBase() ? Player::dockFleetID : station);
  traveller_.JumpTo(fleetID);
  // A battered squadron stops at a wormhole without a gate. The next move then finds that
  // NeedsService is true and turns to a station first.
  if (isPassage && (JumpGates::Get(fleetID) || !IsAnyShipBattered())) traveller_.PassThrough(fleetID);
}

void Courier::Visit(const std::string& stationID) {
  traveller_.DockAt(std::string(stationID));  // a copy: docking changes the player's own
  if (Player::IsInBase()) Refit();
}

void Courier::Refit() {
  std::vector<eWare> wanted;
  if (HasObjective("medicines") || HasObjective("hospital ship")) wanted.push_back(eWare::medicines);
  if (HasObjective("ship parts") || HasObjective("broken gate")) wanted.push_back(eWare::ship_parts);
  // The order matters: the sale pays for the service, repairs come before weapons, and Arm fills
  // the mounts of the ship that ChooseShip has brought up. Whatever is missing from the wanted
  // list is sold, so wares for the story must be on it.
  customer_.SellCargo(wanted);
  customer_.Service();
  customer_.ChooseShip(BestShip());
  customer_.Arm(kPocketMoney);
}

// --- What takes more than going there.

bool Courier::RunErrand() {
  // Purchases are looked at before the errands below, so in chapter 4 the new ship comes before
  // the ship parts, unless the player is thrifty.
  for (const auto& [chapter, objective, ship, station, isNeeded] : kPurchases) {
    if (choices_.isThrifty && !isNeeded) continue;
    if (Player::CurrentChapter != chapter || !HasObjective(objective) || Owns(ship)) continue;
    // Setting out takes the pocket money on top, but buying does not, because the refit on arrival
    // may spend it. A ship of 1000 needs 1150 here and 1000 at the counter; if it falls short
    // there, the next move decides again.
    if (GoldManager::Get() < Customer::PriceOf(ship) + kPocketMoney) return Earn(), true;
    Visit(station);
    if (GoldManager::Get() >= Customer::PriceOf(ship)) customer_.BuyShip(ship);
    return true;
  }
  if (HasObjective("Do jobs")) return Earn(), true;
  if (HasObjective("medicines")) return Fetch(eWare::medicines, "SS12", "F204"), true;
  if (HasObjective("ship parts")) return Fetch(eWare::ship_parts, "SS42", "F5"), true;
  if (HasObjective("habitat")) return BuildHabitat(), true;
  return false;
}

void Courier::Fetch(eWare ware, const std::string& shopID, const std::string& receiverID) {
  // Counts what is on board already: with 3 of 5 loaded, 2 are missing and only those must be
  // affordable. The objective stays the same through all stages, and the cargo tells which one is
  // due.
  const int missing = kLoad - PlayerCargoHelper::GetWareCount(ware);
  if (missing < 1) return Follow(receiverID);
  if (GoldManager::Get() < missing * Ware::GetPrice(ware, 0)) return Earn();
  Visit(shopID);
  // Buy takes the total wanted on board, not the missing part.
  if (!customer_.Buy(ware, kLoad)) Visit(NearestStation(shopID));  // shops fill up while one is away
}

void Courier::BuildHabitat() {
  Visit("SS41");
  for (const char* control : {"Station", "Build"}) traveller_.Tap(control);
  traveller_.ScrollTo("Habitat", "Farm");
  for (const char* control : {"Habitat", "Build module"}) traveller_.Tap(control);
  traveller_.Settle();
  // Closes windows until the hangar's own control shows again, since their number is not known
  // here.
  for (int windows = 0; windows < 3 && !traveller_.game.Find("Undock"); ++windows) traveller_.Back();
  traveller_.Settle();
  // RunErrand asks for the same words, so an objective that stayed would have another module built
  // on a later move.
  if (HasObjective("habitat")) traveller_.GiveUp("the habitat does not count");
}

void Courier::Earn() {
  // Set before any flight, so that Count leaves out fights on the way to the station as well.
  isEarning_ = true;
  if (!Player::IsInBase()) return Visit(NearestStation());  // the story may go on there
  Refit();
  if (customer_.DoAJob()) {
    ++Present().jobs;
  } else {
    // Leaves out the present dock, where DockAt would return at once and the same board would be
    // asked again.
    Visit(NearestStation(Player::dockFleetID));
  }
}

}  // namespace game
