/*
 * Does business in the hangar by tapping its controls and then reading the game's state to learn
 * what came of it. PlayerShipsInBase holds the ship on show, which paging changes and which Arm
 * works on. Trading opens one window, goes through the holds of the docked ships one after the
 * other and closes it again. DoAJob leaves the hangar and flies through Traveller until the job is
 * no longer active.
 */
#include "journey/Customer.h"

#include "combat/weapons/Cannon.h"
#include "combat/weapons/HardPoint.h"
#include "combat/weapons/Weapons.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/hangar/RepairAll.h"
#include "economy/screens/hangar/CannonTag.h"
#include "economy/screens/hangar/CannonToMountTag.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/WareTag.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Text3D.h"
#include "quests/jobs/Quest.h"
#include "quests/screens/QuestMapPath.h"
#include "quests/screens/QuestTag.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"
#include "state/player/PlayerCargoHelper.h"
#include "state/player/PlayerShip.h"
#include "state/saves/SaveFields.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/ShipShopParams.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

// Also the most units of one ware that SellCargo sells from one hold.
constexpr int kMostPages = 40;  // of any list that is leafed through

constexpr int kOnlyFighters = 1;  // in the record of a job to eliminate somebody

// Torpedoes where they fit, or else a gun: its place among the weapons of that hard point.
size_t ChooseWeapon(const HardPoint& mount) {
  const auto& weapons = mount.GetCannonsList();
  // The kind is the outer loop, so a torpedo at the end of the list beats a gun at its start. With
  // none of the three kinds the first weapon is taken, which needs a list that is not empty.
  for (const eCannonType kind : {eCannonType::torpedo, eCannonType::gun, eCannonType::machinegun})
    for (size_t i = 0; i < weapons.size(); ++i)
      if (weapons[i]->cannonType == kind) return i;
  return 0;
}

}  // namespace

int Customer::PriceOf(eShip ship) {
  // Read from the type's prefab, so the price is known far from the shop and Courier can decide
  // whether the trip is worth it.
  return ShipShopParams::ListPriceOf(*ShipsManager::GetPrefab(ship, true));
}

void Customer::Service() {
  const std::pair<const char*, std::function<int()>> services[] = {
      {"Refuel", [] { return RefuelAll::GetFuelCost(RefuelAll::GetMissingFuelInAllships()); }},
      {"Repair", RepairAll::GetRepairCost},
      {"Rearm", ReloadAmmo::MissingAllAmmoCost}};
  for (const auto& [tile, cost] : services) {
    // Each cost is asked just before its turn, after the earlier ones are paid, so the table's
    // order is the order of priority. With 100 credits and costs of 60, 70 and 30 it refuels,
    // skips the repair at 40 and still rearms.
    if (cost() < 1 || cost() > GoldManager::Get()) continue;
    traveller_.Tap(tile);
    traveller_.Settle();
  }
}

void Customer::BuyShip(eShip ship) {
  // The number of ships is the proof of purchase, since the tap itself reports nothing.
  const int owned = Player::GetPlanesCount();
  traveller_.Tap("Ships");
  for (int page = 0; page < kMostPages && PlayerShipsInBase::playerPlane->shipID != ship; ++page)
    traveller_.Tap("window/next");
  traveller_.Tap("Buy");
  traveller_.Settle();
  if (Player::GetPlanesCount() == owned) traveller_.GiveUp("could not buy " + engine::NameOf(ship));
}

void Customer::ChooseShip(eShip ship) {
  // Paging to the ship is enough, no tap confirms it. A ship already on show costs no tap, and the
  // search ends after 40.
  for (int page = 0; PlayerShipsInBase::playerPlane->shipID != ship; ++page) {
    if (page == kMostPages) traveller_.GiveUp(engine::NameOf(ship) + " is not in the hangar");
    traveller_.Tap("window/next");
  }
}

void Customer::Arm(int creditsToKeep) {
  if (!FleetManager::GetFleetByID(Player::dockFleetID)->HasShipyard()) return;
  // Asked anew at each use, so that changes from the taps before are seen.
  const auto mounts = [] { return PlayerShipsInBase::planeBody->weapons->GetHardPointsList(); };
  for (size_t i = 0; i < mounts().size(); ++i) {
    if (!mounts()[i]->isEmpty()) continue;
    traveller_.Tap("Equip");
    // An empty mount has no weapon on its card; those cards stand in the order of the mounts.
    const std::vector<CannonTag*> cards = SceneObject::FindAll<CannonTag>();
    // The first empty card belongs to mount i because the mounts before it are filled by now. That
    // holds only as long as the loop never skips an empty mount, which is why it returns when the
    // credits run short.
    traveller_.Tap(
        *(*std::ranges::find_if(cards, [](CannonTag* card) { return !card->weaponPart->IsActive(); }))->changeButton);
    const size_t weapon = ChooseWeapon(*mounts()[i]);
    const int price = CannonToMountTag::GetMountPrice(*mounts()[i]->GetCannonsList()[weapon]);
    // With 150 to keep, a weapon of 200 needs 350 credits.
    const bool canPay = price + creditsToKeep <= GoldManager::Get();
    // The weapon's place in the mount's list serves as the place of its button, so both must stand
    // in the same order.
    if (canPay) traveller_.Tap(*SceneObject::FindAll<CannonToMountTag>().at(weapon)->mountButton);
    for (int windows = 0; windows < 2 && !game_.Find("Undock"); ++windows) traveller_.Back();
    if (!canPay) return;
  }
}

// The station's stock is the upper one, a ship's hold the lower one. Neither has more than three pages.
SceneObject* Customer::FindWare(eWare ware, bool isUpper) {
  const std::string list = isUpper ? " upper wares" : " lower wares";
  // A page is searched before it is turned. From the first of three this looks at 1, 2, 3, 2, 1,
  // and going back further than forward reaches the first page from a later start. A missing turn
  // control ends the search.
  for (const char* turn : {"Next", "Next", "Previous", "Previous", "Previous"}) {
    // Both lists use the same names for a ware, so the height on the screen tells stock from hold.
    for (WareTag* tag : SceneObject::FindAll<WareTag>())
      if (tag->Object().GetName() == engine::NameOf(ware) && (tag->Place().Position().y > 0) == isUpper)
        return &tag->Object();
    if (!game_.Find(turn + list)) break;
    traveller_.Tap(turn + list);
  }
  return nullptr;
}

bool Customer::Buy(eWare ware, int amount) {
  const auto onBoard = [ware] { return PlayerCargoHelper::GetWareCount(ware); };
  traveller_.Tap("Trade");
  // One hold after the other takes what it can.
  for (int hold = 0; hold < Player::GetShipsInCurrentBaseCount() && onBoard() < amount; ++hold) {
    const SceneObject* offer = FindWare(ware, true);
    if (!offer) break;
    traveller_.Tap(*offer);
    // Starts at -1 so that the first tap happens even with nothing on board. A tap that adds
    // nothing ends the loop, be it for a full hold or for lack of credits.
    for (int before = -1; onBoard() < amount && onBoard() > before && game_.Find("Deal");) {
      before = onBoard();
      traveller_.Tap("Deal");
    }
    traveller_.Settle();
    if (onBoard() < amount && game_.Find("Next lower stock")) traveller_.Tap("Next lower stock");
  }
  traveller_.Back();
  traveller_.Settle();
  // The count on board decides, not the taps, so wares loaded earlier count too.
  return onBoard() >= amount;
}

void Customer::SellCargo(const std::vector<eWare>& toKeep) {
  std::vector<eWare> loot;
  for (int ware = 0; ware < int(eWare::num); ++ware)
    if (PlayerCargoHelper::GetWareCount(eWare(ware)) > 0 && std::ranges::count(toKeep, eWare(ware)) == 0)
      loot.push_back(eWare(ware));
  // Returns before the trade window is opened, so there is nothing to close.
  if (loot.empty() || Player::IsDockedOnPlayerFleet()) return;
  traveller_.Tap("Trade");
  for (int hold = 0; hold < Player::GetShipsInCurrentBaseCount(); ++hold) {
    for (const eWare ware : loot) {
      // The tag is looked up again after each deal, because the list may have changed under it.
      // The loop ends when the ware is gone from this hold or at the cap.
      for (int unit = 0; const SceneObject* tag = unit < kMostPages ? FindWare(ware, false) : nullptr; ++unit) {
        traveller_.Tap(*tag);
        traveller_.Tap("Deal");
      }
    }
    if (game_.Find("Next lower stock")) traveller_.Tap("Next lower stock");
  }
  traveller_.Back();
}

// 0: it is not taken. Clients that think well of the player come first, so that a reputation grows.
int Customer::Appeal(const IQuest& job) {
  using enum QuestFactory::QType;
  const std::string record = job.GetSaveString();
  const SaveFields fields(record, '|');
  const auto kind = fields.Enum<QuestFactory::QType>(0);
  if (kind == eliminate && fields.Int(3) != kOnlyFighters)
    return 0;  // a base or a warship is too much for a young pilot
  if (kind != passenger && kind != prisoner && kind != eliminate && kind != protect && kind != rescue) return 0;
  // Reputation outweighs most differences in reward: 2 with a reward of 300 gives 2300 and beats 1
  // with 1200, which gives 2200.
  return 1000 * Reputation::Get(job.GetNation()) + job.GetReward();
}

bool Customer::DoAJob() {
  traveller_.Tap("Jobs");
  const std::vector<QuestTag*> offers = SceneObject::FindAll<QuestTag>();
  const auto best = std::ranges::max_element(offers, {}, [](const QuestTag* tag) { return Appeal(*tag->GetOffer()); });
  // An empty board gives end(), so that must be tested before the offer is read.
  if (best == offers.end() || Appeal(*(*best)->GetOffer()) == 0) {
    traveller_.Back();
    return false;
  }
  traveller_.Tap((*best)->Object());
  traveller_.Tap("Accept");
  traveller_.Settle();
  for (int legs = 0; Quest::IsQuestActive(); ++legs) {
    // Looked up for each leg, since the goal can change as the job goes on. After ten legs the run
    // is given up.
    const FleetPtr goal = QuestMapPath::FindQuestFleetNearestToPlayer();
    if (!goal || legs == 10) traveller_.GiveUp("the job has no end: " + Quest::GetCurrentQuest()->GetSaveString());
    // Kept as a copy and looked up again after the jump, by when the fleet may be another object.
    const std::string id = goal->id;
    traveller_.JumpTo(id);
    traveller_.Settle();
    // A job can end in flight. Then no docking follows, and the player is left in space for
    // Courier's next move.
    if (Quest::IsQuestActive() && DockingPermission::CanDockAtFleet(FleetManager::GetFleetByID(id)))
      traveller_.DockAt(id);
  }
  return true;
}

}  // namespace game
