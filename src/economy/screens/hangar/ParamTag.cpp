/*
 * Displays one parameter of the ship in the hangar and sells what belongs to it: an upgrade, a
 * repair or fuel. SetParam picks the parameter and its prices; Print fetches the current ship,
 * Read turns its record and components into a Reading, and PrintGauge and PrintButtons draw from
 * that. Each purchase changes the ship's record, refreshes the shown ship, saves the game and
 * prints again. The stored plane comes from Print, so nothing can be bought until Print has found
 * one.
 */
#include "economy/screens/hangar/ParamTag.h"

#include "combat/hulls/CargoHold.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/weapons/Weapons.h"
#include "data/JsonResource.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/Wording.h"
#include "economy/stations/FactoryManager.h"
#include "economy/trade/AskedPrice.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/Loan.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Renderer.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "state/player/Skills.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "ui/controls/Progressbar.h"
#include "ui/game/Message.h"
#include "ui/services/Accent.h"
#include "ui/services/Theme.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/FuelTank.h"

namespace game {
namespace {

constexpr double kSecondsOfRest = 0.5;

}  // namespace

BEHAVIOUR_TABLE(ParamTag) {}

// The balance lists prices under the enumerator's name. Entries beyond the third are ignored, and
// a shorter list leaves the rest as they were: 150 and 300 over the defaults give 150, 300, 400.
void ParamTag::SetParam(eShipParam which) {
  const engine::Json& economy = engine::JsonResource("balance/economy");
  param = which;
  const engine::Json& prices = engine::JsonMember(engine::JsonMember(economy, "upgradePrices"), engine::NameOf(which));
  size_t level = 0;
  for (const engine::Json& price : engine::JsonItems(prices))
    if (level < upgradePrices.size()) upgradePrices[level++] = engine::JsonAsInt(price);
}

// --- What it shows.

ParamTag::Reading ParamTag::Read() const {
  // Expects a plane and a planeBody; Print checks both before it calls this.
  const PlaneBody& body = *PlayerShipsInBase::planeBody;
  const SceneObject& ship = body.Object();
  const int level = plane->GetUpgrade(param);
  // The reach is the value plus one step for each upgrade still to be had. With a full bar of 320
  // and 16 steps, a step is 20, so at level 1 of 3 the reach lies 40 above the value.
  const auto upgradable = [&](int value, int stepsInBar, bool isPresent = true) {
    const float step = maxParam[size_t(param)] / float(stepsInBar);
    return isPresent ? Reading{true, value, float(value) + step * float(kLevels - level)} : Reading{false};
  };
  switch (param) {
    case eShipParam::HP:
      // While the hull is damaged the second bar shows the missing hit points in place of possible
      // upgrades.
      return plane->IsDamaged() ? Reading{true, plane->HP, float(plane->GetMaxHP())}
                                : upgradable(plane->GetMaxHP(), 16);
    case eShipParam::shield: {
      const auto* const shield = ship.Get<EnergyShieldGenerator>();
      return upgradable(shield ? shield->maxCapacity : 0, 16, shield && shield->maxCapacity > 0);
    }
    case eShipParam::cargo: {
      const auto* const hold = ship.Get<CargoHold>();
      const int carried = hold ? hold->maxCapacity - hold->GetFreeSpace() : 0;
      // The capacity is reported even when nothing is carried. PrintGauge relies on this to keep
      // the gauge of an empty hold bright and to write the load against the capacity.
      return {carried > 0, carried, hold ? float(hold->maxCapacity) : 0};
    }
    case eShipParam::fuel: {
      const auto* const tank = ship.Get<FuelTank>();
      const int capacity = tank ? tank->maxCapacity : 0;
      // The missing fuel is kept in the ship's record, apart from the tank, so it may exceed the
      // capacity: 25 missing from a tank of 20 reads as 0.
      return {true, std::max(capacity - plane->missingFuel, 0), float(capacity)};
    }
    case eShipParam::speed_battle:
      return upgradable(body.maxSpeed, 16);
    case eShipParam::speed_turn:
      return upgradable(body.turnSpeed, 16);
    case eShipParam::boost:
      return upgradable(body.overdrive, 16);
    case eShipParam::shootTime:
      // Counts as absent unless the ship has an energetic weapon.
      return upgradable(body.shootTime + level, 8, body.weapons && body.weapons->HasEnergetic());
    case eShipParam::ion:
    case eShipParam::num:
      break;
  }
  return upgradable(0, 8);
}

void ParamTag::Print() {
  Write(textName, Trl::Get(fmt::format("tShipParam_{}", int(param))));
  // Fetched anew each time, since another ship may have been chosen. The name above is written
  // first, so it appears even without a ship.
  plane = PlayerShipsInBase::playerPlane;
  if (!plane || !PlayerShipsInBase::planeBody) return;
  const Reading reading = Read();
  PrintGauge(reading);
  PrintButtons(reading.isPresent);
}

void ParamTag::PrintGauge(const Reading& reading) {
  const Theme& theme = Theme::Get();
  const bool isDamaged = param == eShipParam::HP && plane->IsDamaged();
  Show(warningSign, isDamaged || (param == eShipParam::fuel && plane->NeedRefuel()));
  if (gauge) gauge->SetOpacity(reading.isPresent || reading.reach > 0 ? 1 : theme.motion.disabledOpacity);
  if (levels) levels->SetValue(float(plane->GetUpgrade(param)) / kLevels);
  if (progress) {
    const float full = maxParam[size_t(param)];
    // Both parts are shares of the full bar: a value of 160 with a reach of 200 on a bar of 320
    // gives 0.5 and 0.125. The lower limit of 0 keeps the second part from turning negative when
    // the reach is below the value.
    progress->SetValue(float(reading.value) / full, std::max(reading.reach - float(reading.value), 0.0f) / full);
    progress->Object().Get<Renderer>()->SetColor(isDamaged ? theme.colours.danger : theme.colours.information);
  }
  if (!textInfo) return;
  textInfo->format.color = isDamaged ? theme.colours.danger : theme.colours.text;
  if (param == eShipParam::cargo && reading.reach > 0)
    return Write(textInfo, fmt::format("{}/{}", reading.value, reading.reach));
  // Read has no figure for ion and returns 0, so the text is left blank.
  if (param == eShipParam::ion) return Write(textInfo, "");
  const std::string unit = param == eShipParam::shootTime ? " " + Trl::Get("tTimeValue_seconds") : "";
  Write(textInfo, reading.isPresent ? std::to_string(reading.value) + unit : "–");
}

void ParamTag::PrintButtons(bool isPresent) {
  const bool isFull = !plane->CanUpgrade(param);
  const int service = ServicePrice();
  // ServicePrice gives the fuel cost for each parameter other than HP, so a positive price alone
  // does not mean a repair. A due repair also takes the place of the upgrade button.
  const bool repairs = param == eShipParam::HP && service > 0;
  Show(upgradeButton, isPresent && !isFull && !repairs);
  Show(repairButton, repairs);
  Show(refuelButton, param == eShipParam::fuel && service > 0);
  AskedPrice::Show(upgradePrice, GetUpgradePrice());
  // Service can cover repair and fuel with a loan, while Upgrade asks no such question, so only
  // these two prices are shown with kLoan.
  AskedPrice::Show(repairPrice, service, "", AskedPrice::kLoan);
  AskedPrice::Show(refuelPrice, service, "", AskedPrice::kLoan);
  if (!textState) return;
  textState->format.color = isPresent ? Theme::Get().colours.success : Theme::Get().colours.secondText;
  Write(textState, !isPresent ? Trl::Get("tNotMounted") : isFull && !repairs ? Trl::Get("tFullyUpgraded") : "");
}

void ParamTag::UpdateInfoWindow() {
  Dialogue::Show("#MECHANIC\n" + Trl::Get(fmt::format("tShipParamD_{}", int(param))));
}

// --- What it sells.

int ParamTag::GetUpgradePrice() const {
  // The check has to come before the lookup, because level 3 would lie past the three prices. At
  // level 1 the second price applies, 200 by default, before skills change it.
  if (!plane || !plane->CanUpgrade(param)) return 0;
  return Skills::ModifyUpgradePrice(upgradePrices[size_t(plane->GetUpgrade(param))]);
}

void ParamTag::Upgrade() {
  if (!plane || !plane->CanUpgrade(param) || engine::Time::Unscaled() < restsUntil) return;
  if (!FactoryManager::IsFactoryInFleet(eFactory::shipyard, FleetManager::GetFleetByID(Player::GetDockFleetID())))
    return Dialogue::Refuse("tD_NoShipyardNoUpgrade");
  GoldManager::TryToPay(GetUpgradePrice());
  if (GoldManager::PaymentFailed()) return;
  // Set only after a successful payment, so a refused one does not block the next try.
  restsUntil = engine::Time::Unscaled() + kSecondsOfRest;
  MUI_Sound::Play(UiSound::upgrade);
  plane->AddUpgrade(param);
  // Comes after AddUpgrade, to fill the hull up to the maximum of the new level.
  if (param == eShipParam::HP) plane->HP = plane->GetMaxHP();
  PlayerShipsInBase::RefreshPlayerPlane();
  // The record names the hold's capacity, and trade goes by that.
  const CargoHold* const hold =
      PlayerShipsInBase::currentShip ? PlayerShipsInBase::currentShip->Get<CargoHold>() : nullptr;
  // The hold is read after the refresh, so that its string reflects the upgrade, and before the
  // save, so that the string is stored with it.
  if (param == eShipParam::cargo && hold) plane->cargoSaveString = hold->GetSaveString();
  Skills::AddExperienceNotFromBattle();
  PlayerShipsInBase::SaveGameNow();
  Print();
}

int ParamTag::ServicePrice() const {
  if (!plane) return 0;
  return param == eShipParam::HP ? plane->GetRepairCost() : RefuelAll::GetFuelCost(plane->missingFuel);
}

void ParamTag::Repair() {
  // The check keeps a call on another parameter from selling fuel, as ServicePrice would return
  // that cost. Refuel checks its own parameter likewise.
  if (param == eShipParam::HP) Run(Service());
}

void ParamTag::Refuel() {
  if (param == eShipParam::fuel) Run(Service());
}

// A coroutine, because it may have to wait for the player's answer about a loan. The price is
// settled before the question, so the sum paid is the sum asked for.
Routine ParamTag::Service() {
  const int price = ServicePrice();
  if (price < 1 || Dialogue::IsVisible()) co_return;
  // Print can replace the stored plane while the question is open. This copy makes sure that the
  // ship whose price was asked is the one that gets the service.
  const PlayerShipPtr ship = plane;
  if (Loan::GetShortfall(price) > 0) {
    const bool takesLoan = co_await Question(Loan::GetQuestion(price));
    // Declining leaves before anything is paid or changed.
    if (!takesLoan) co_return;
  }
  Loan::Pay(price);
  restsUntil = engine::Time::Unscaled() + kSecondsOfRest;  // where Repair was, Upgrade is next
  MUI_Sound::Play(UiSound::buy);
  if (param == eShipParam::HP) {
    ship->FinishRepair();
    Message::Remark("tD_G_Ship_Repaired");
  } else {
    ship->missingFuel = 0;
  }
  PlayerShipsInBase::RefreshPlayerPlane();
  PlayerShipsInBase::SaveGameNow();
  Print();
}

}  // namespace game
