/*
 * Plays the economy through the game's own screens and keeps time on it. A piece of work begins
 * docked: either a load is bought, flown to the station with the best expected gain and sold, or a
 * job is taken from the board and its objectives are visited. Both travel by the same chain of
 * undocking, jumping, fighting and docking, which waits out loading and fading and answers open
 * dialogues before it goes on. Frames of the game and an allowance for thinking, which runs no
 * frames, add up to the elapsed time.
 */
#include "Earner.h"

#include "base/Random.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/hangar/RepairAll.h"
#include "economy/stations/FactoryManager.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/TransactionWindow.h"
#include "economy/trade/Ware.h"
#include "economy/trade/WareTag.h"
#include "economy/trade/WarehouseList.h"
#include "logic/runtime/LogicManager.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/Quests.h"
#include "quests/screens/QuestMapPath.h"
#include "scene/Time.h"
#include "state/nations/Reputation.h"
#include "state/player/PlayerShip.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/JumpPlan.h"

namespace game {
namespace {

constexpr double kToTap = 1, kToTapAgain = 0.3, kToRead = 4, kToChoose = 12;  // seconds
constexpr const char* kStations[] = {"SS1", "SS2", "SS3"};

Shop HoldOfTransporter() {
  return {Player::GetPlayerPlane("P_trasporter_A")->cargoSaveString, true};
}

int Capacity() {
  return std::atoi(HoldOfTransporter().fleetIDorMaxCapacity.c_str());
}

// What the unit of that number will fetch there, going by the station's modules.
int ExpectedPrice(const std::string& station, eWare ware, int unit) {
  FactoryManager::WareAmounts made, needed;
  FactoryManager::FillDemandArray(station, made, needed);
  // Next to nothing, so PlanHaul sees no gain in a ware that costs at least 1 here and isn't asked
  // for there.
  if (Ware::NeedDemandToSell(ware) && needed[size_t(ware)] == 0) return 1;
  // Guesses the stock from the modules, at least 0, and adds the units sold before this one: with
  // 1 made and 2 needed that is 10 - 8 = 2, so unit 3 is priced at a stock of 5.
  return Ware::GetPrice(ware, std::max(0, 10 + 8 * (made[size_t(ware)] - needed[size_t(ware)])) + unit);
}

// Needs the trade screen open, for the window that it asks. The stock is a parameter because
// PlanHaul also prices units that would come after others.
int PriceHere(eWare ware, int stock) {
  return SceneObject::FindFirst<TransactionWindow>()->GetBuyPrice(Ware::GetPrice(ware, stock));
}

int StockHere(eWare ware) {
  return ShopManager::GetShop(Player::GetDockFleetID())->GetNum(ware);
}

struct Haul {
  std::string to;
  eWare ware = eWare::num;
  int units = 0, gain = 0;
};

// Buys on paper only: each unit lowers the stock here and raises it there, until one brings no
// gain or costs more than is left. With 600 credits and prices of 200, 210 and 220, two units
// leave 190, and the third ends the plan.
Haul PlanHaul(const std::string& to, eWare ware) {
  Haul haul{to, ware};
  for (int credits = GoldManager::Get(); haul.units < std::min(Capacity(), StockHere(ware)); ++haul.units) {
    const int price = PriceHere(ware, StockHere(ware) - haul.units), gain = ExpectedPrice(to, ware, haul.units) - price;
    if (gain <= 0 || price > credits) break;
    credits -= price;
    haul.gain += gain;
  }
  return haul;
}

// Goes round the list, with SS3 leading back to SS1. From a place that isn't in it, the index is 3
// + 1, and 4 % 3 gives SS2.
std::string AnotherStation() {
  const auto here = std::ranges::find(kStations, Player::GetDockFleetID());
  return kStations[size_t(here - kStations + 1) % std::size(kStations)];
}

eWare WareOf(const IQuest& job) {
  for (int ware = 0; ware < int(eWare::num); ++ware)
    if (job.GetTitle().find(Ware::GetWareName(eWare(ware))) != std::string::npos) return eWare(ware);
  return eWare::num;
}

bool IsFight(const IQuest& job) {
  using enum QuestFactory::QType;
  // The type is the number at the front of the save string. Whatever isn't one of the four kinds
  // below counts as a fight.
  const auto kind = QuestFactory::QType(std::atoi(job.GetSaveString().c_str()));
  return kind != passenger && kind != prisoner && kind != cargo && kind != smuggle;
}

}  // namespace

Earner::Earner(int seed) : field_({eShip::P_fighter_A, eShip::P_trasporter_A}) {
  using enum eShip;
  LogicManager::StepLogic();  // the campaign's start sets all relations
  Nations::SetEnemy(eNation::player, eNation::pirates);
  field_.AddFleet("SS1", eNation::concordia,
                  {{station_A_farm, 1},
                   {station_A_electronic, 1},
                   {station_A_shipyard, 1},
                   {station_A_habitat, 1},
                   {station_A_landing_hangar, 1}});
  field_.MoveTo("S0", "P4_o");
  field_.AddFleet("SS2", eNation::security,
                  {{station_B_farm, 1},
                   {station_B_toolshop, 1},
                   {station_B_shipyard, 1},
                   {station_B_habitat, 1},
                   {station_B_landing_hangar, 1}});
  field_.MoveTo("S0", "P2_o");
  field_.AddFleet(
      "SS3", eNation::transport,
      {{station_A_clothes_factory, 1}, {station_A_lab, 1}, {station_A_habitat, 1}, {station_A_landing_hangar, 1}});
  Quest::trans = Quest::security = Quest::syndicate = true;
  Reputation::Add(eNation::concordia, 25);
  GoldManager::Add(600);
  Player::SetPlayerPosition("SS1");
  Player::DockToFleetID("SS1");
  Player::Save();
  // Seeded after the setup, so draws made there don't shift those of the game that starts now.
  engine::Random::Seed(seed);
  game_.Start(SceneName::base);
  Arrive();
  // Leaves out the frames of the first loading.
  firstFrame_ = engine::Time::Frame();
}

// Counts simulated frames, not the computer's time: 3000 frames at a step of 0.02 s and 12 s of
// thinking make 72 s.
double Earner::Seconds() const {
  return (engine::Time::Frame() - firstFrame_) * double(engine::Time::PhysicsDelta()) + thinking_;
}

void Earner::Work(Way way) {
  way == trade ? Trade() : DoJob(way == fights);
}

// --- Earning.

void Earner::Trade() {
  Tap("Trade");
  thinking_ += kToChoose;
  // If no haul brings a gain, this one stays, and the trip goes to the next station with no units
  // planned.
  Haul best{AnotherStation()};
  for (const char* to : kStations)
    for (int ware = 0; to != Player::GetDockFleetID() && ware < int(eWare::num); ++ware)
      if (const Haul haul = PlanHaul(to, eWare(ware)); haul.gain > best.gain) best = haul;
  Deal(best.ware, true, [&best](int unit) { return unit < best.units; });
  game_.PressKey(engine::Key::escape);
  Visit(best.to);

  Tap("Trade");
  for (int ware = 0; ware < int(eWare::num); ++ware) Deal(eWare(ware), false, [](int) { return true; });
  game_.PressKey(engine::Key::escape);
  done += best.units > 0;
}

// Chooses the ware's tag, then repeats the transaction until nothing is left, `goesOn` refuses or
// a dialogue interrupts. Ten units cost 2 * 1 + 10 * 0.3 = 5 s of thinking, besides any dialogue.
void Earner::Deal(eWare ware, bool buys, const std::function<bool(int unit)>& goesOn) {
  // A ware can have a tag in both lists, so the height tells them apart: above 0 for buying, the
  // rest for selling.
  const auto choose = [&] {
    for (WareTag* tag : SceneObject::FindAll<WareTag>())
      if (tag->Object().GetName() == engine::NameOf(ware) && (tag->Place().Position().y > 0) == buys)
        return tag->Press(), true;
    return false;
  };
  const auto isLeft = [&] { return (buys ? StockHere(ware) : HoldOfTransporter().GetNum(ware)) > 0; };
  if (!isLeft()) return;
  const std::vector<WarehouseList*> lists = SceneObject::FindAll<WarehouseList>();
  // Back towards the front first, as an earlier deal may have left the lists on a later page. The
  // search then looks at up to three pages.
  for (int page = 0; page < 2; ++page) std::ranges::for_each(lists, &WarehouseList::Prev);
  for (int page = 0; page < 3 && !choose(); ++page) std::ranges::for_each(lists, &WarehouseList::Next);
  thinking_ += 2 * kToTap;
  for (int unit = 0; isLeft() && goesOn(unit) && !Dialogue::IsVisible(); ++unit) {
    SceneObject::FindFirst<TransactionWindow>()->DoTransaction();
    thinking_ += kToTapAgain;
  }
  Read();
}

// Smuggling is left alone: its ware has to be looked for.
IQuestPtr Earner::BestOffer(bool isFight) {
  thinking_ += kToChoose;
  Quests board;
  board.Generate_Quests();
  IQuestPtr best;
  for (const IQuestPtr& offer : board.GetQuestsList()) {
    // Wider than the smuggling type: it leaves out whatever peaceful job the syndicate offers.
    const bool isSmuggling = !IsFight(*offer) && offer->GetNation() == eNation::syndicate;
    if (IsFight(*offer) == isFight && !isSmuggling && (!best || offer->GetReward() > best->GetReward())) best = offer;
  }
  return best;
}

void Earner::LoadForJob(const IQuest& job) {
  const eWare ware = WareOf(job);
  if (ware == eWare::num) return;
  Tap("Trade");
  Deal(ware, true, [&](int unit) {
    return unit < Capacity() && PriceHere(ware, StockHere(ware)) <= std::min(GoldManager::Get(), job.GetReward());
  });
  game_.PressKey(engine::Key::escape);
}

void Earner::DoJob(bool isFight) {
  constexpr int kMostJumps = 6;
  const IQuestPtr job = BestOffer(isFight);
  if (!job) return Visit(AnotherStation());
  const std::string home = Player::GetDockFleetID();
  // Taken before the job's ware is bought, so a job counts as paid only if it brings in more than
  // its goods and trips cost.
  const int credits = GoldManager::Get();
  job->Activate();
  Quest::Add(job);
  LoadForJob(*job);
  for (int jumps = 0; jumps < kMostJumps && Quest::IsQuestActive(); ++jumps)
    if (const FleetPtr objective = QuestMapPath::FindQuestFleetNearestToPlayer()) Visit(objective->id);
  if (Quest::IsQuestActive()) Quest::CancelQuest(5);
  done += GoldManager::Get() > credits;
  if (!Player::IsInBase()) Visit(home);
}

// --- Getting about.

void Earner::Visit(const std::string& fleetID) {
  constexpr int kMostTries = 3;  // pirates cut in, and ships get lost
  for (int tries = 0; tries < kMostTries; ++tries) {
    if (Player::IsInBase()) Undock();
    const FleetPtr target = FleetManager::GetFleetByID(fleetID);
    if (!target) return;
    Jump(target);
    if (Mission::GetTargetsCount() > 0) TestPilot(game_).Fight(600);
    if (Mission::IsShipLost()) {
      ++shipsLost;
      game_.Start(SceneName::mission);
    }
    Arrive();
    const FleetPtr reached = FleetManager::GetFleetByID(fleetID);
    // A place without a friendly hangar is only visited, for 3 s, which leaves the player in
    // space.
    if (!reached || !reached->HasHangar() || reached->IsEnemy()) return game_.StepSeconds(3), Read();
    // Reads at every check, as a dialogue can open on the approach. If docking isn't allowed in
    // time, the next try jumps again.
    if (!game_.StepUntil([this] { return Read(), DockingTrigger::IsDockingAllowed(); })) continue;
    thinking_ += kToTap;
    DockingTrigger::AutoDock();
    Arrive();
    // Only whether something is missing matters here, so an amount of fuel can stand beside two
    // costs.
    for (const auto& [service, price] : {std::pair("Repair", RepairAll::GetRepairCost()),
                                         {"Refuel", RefuelAll::GetMissingFuelInAllships()},
                                         {"Rearm", ReloadAmmo::MissingAllAmmoCost()}})
      if (price > 0) Tap(service);
    return;
  }
}

void Earner::Undock() {
  if (const int fuel = RefuelAll::GetMissingFuelInAllships(); fuel > 0) {  // on the mechanic's loan
    GoldManager::Pay(2 * RefuelAll::GetFuelCost(fuel));
    RefuelAll::RefuelAllForFree();
    Read();
  }
  Player::SetDefaultPlane(Player::GetPlayerPlane("P_fighter_A"));
  Tap("Undock");
  Arrive();
}

void Earner::Jump(const FleetPtr& target) {
  thinking_ += kToChoose / 2;
  const float distance = target->DistanceTo(Player::spacePosition);
  // Goes down from full thrust by tenths until the thrust takes at most half of its longest time,
  // or about a tenth is left.
  float thrust = 1;
  while (thrust > 0.1f && JumpPlan(distance, thrust).thrustTime > JumpPlan::GetMaxThrustTime() / 2) thrust -= 0.1f;
  const JumpPlan plan(distance, thrust);
  plan.BurnFuel();
  DockingTrigger::ClearInstance();
  JumpManager::SetFleet(target);
  JumpManager::Jump(plan.flightTime);
  Arrive();
}

void Earner::Arrive() {
  // The fade-in begins only after loading and fading out. The five frames give it time to start,
  // or the wait for its end could pass at once.
  game_.StepUntil([] { return !MUI_click_LoadScene_Fade::IsLoading() && !Fade::IsFadingOut(); });
  game_.Step(5);
  game_.StepUntil([] { return !Fade::IsFadingIn(); });
  game_.StepSeconds(1.5);
  Read();
}

void Earner::Tap(std::string_view control) {
  thinking_ += kToTap;
  game_.Tap(control);
  game_.StepSeconds(0.3);
  Read();
}

// Says yes to everything.
void Earner::Read() {
  for (int pages = 0; pages < 50 && Dialogue::IsVisible(); ++pages) {
    const bool asks = game_.Find("Yes");
    // Three pages and a question make 3 * 4 + 1 = 13 s.
    thinking_ += asks ? kToTap : kToRead;
    asks ? void(game_.Tap("Yes")) : Dialogue::instance->Next();
    game_.Step(5);
  }
}

}  // namespace game
