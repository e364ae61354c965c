/*
 * Holds the charge of a shield, while the bubble in shieldObject only shows it and catches the
 * shots. Work sets up the bubble and then recharges once a second; Hit takes charge away and drops
 * the shield when none is left. A dropped shield goes on charging and returns once it is more than
 * half full.
 */
#include "combat/hulls/EnergyShieldGenerator.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "combat/hulls/EnergyShield.h"
#include "combat/hulls/TesterDamage.h"
#include "flight/pilot/EnergyConfig.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/control/Mission.h"
#include "mission/sound/Radio.h"
#include "mission/sound/RadioHelper.h"
#include "state/player/Player.h"

namespace game {

namespace {

constexpr int kLeastRechargeWhileDown = 4;  // charge a second
const engine::Name kDeactivate("Deactivate");

}  // namespace

BEHAVIOUR_TABLE(EnergyShieldGenerator) {
  table.Fields<&EnergyShieldGenerator::shieldObject, &EnergyShieldGenerator::maxCapacity,
               &EnergyShieldGenerator::regeneration>();
}

void EnergyShieldGenerator::OnStart() {
  if (Player::IsInBase()) return;
  if (!shieldObject) engine::Log::Error("Missiong shieldObject in " + Object().GetName());
  // A ship without capacity has no shield: both the bubble and this part are removed.
  if (maxCapacity == 0) {
    engine::SceneObject::Destroy(shieldObject.Get());
    engine::SceneObject::Destroy(this);
  } else if (shieldObject) {
    Run(Work());
  }
}

engine::Routine EnergyShieldGenerator::Work() {
  if (EnergyShield* bubble = shieldObject->Get<EnergyShield>()) bubble->SetGenerator(*this);
  capacity = maxCapacity;
  ActivateShield();
  regeneration = std::max(regeneration, 1);

  co_await engine::Frames(3);  // by then the side of the ship is settled
  // The bubble may have been destroyed during the wait.
  if (!shieldObject) co_return;
  hull = Hull::Get(&Object());
  if (hull) shieldObject->SetName(EnergyShield::NameFor(hull->party));
  if (Mission::hasAtmosphere) {
    // In an atmosphere the shield stays empty, and as the routine ends here, nothing recharges it.
    capacity = 0;
    shieldObject->SetActive(false);
    co_return;
  }
  while (true) {
    co_await engine::Seconds(1);
    Recharge();
  }
}

void EnergyShieldGenerator::Recharge() {
  int amount = on ? regeneration : std::max(regeneration, kLeastRechargeWhileDown);
  if (hull && hull->isPlayerShip) {
    // Counts in tenths so that fractions are not lost. With a multiplier of 1.5 and an amount of
    // 1, the first second gives 15 tenths: 1 is added and 5 are kept. The next makes 20 and adds
    // 2.
    rechargeVal += engine::ToInt(EnergyConfig::GetShieldMul() * float(amount) * 10);
    amount = rechargeVal / 10;
    rechargeVal %= 10;
  }
  capacity = std::min(capacity + amount, maxCapacity);
  // With a capacity of 100 it returns at 51. The reserve keeps the first small hit from dropping
  // it again.
  if (!on && capacity > maxCapacity / 2) ActivateShield();
}

void EnergyShieldGenerator::Hit(int damage) {
  if (hull && (hull->immune || TesterDamage::Spares(hull->party))) return;
  // Raises a weak hit to the crushing damage, but never lowers a stronger one.
  if (hull && TesterDamage::Crushes(hull->party)) damage = std::max(damage, TesterDamage::kCrushing);
  if (!on) return;
  capacity -= damage;
  const bool flown = hull && hull == PlayerSquadron::GetPlayerShipHull();
  if (capacity < 1) {
    DeactivateShield();
    // Damage beyond the remaining charge is lost, so recharging starts from 0 and not from a debt.
    capacity = 0;
    if (flown) Radio::Message(eRadio::Computer_Shields_Down);
  } else if (flown) {
    RadioHelper::HitPlayer();
  }
}

void EnergyShieldGenerator::ActivateShield() {
  on = true;
  if (!shieldObject) return;
  shieldObject->SetActive(false);  // one that is still collapsing begins anew
  shieldObject->SetActive(true);
}

void EnergyShieldGenerator::DeactivateShield() {
  on = false;
  if (shieldObject) shieldObject->Send(kDeactivate);
}

void EnergyShieldGenerator::RepairShield() {
  capacity = maxCapacity;
  // A shield that is up is only refilled; activating it again would restart its flash.
  if (!on) ActivateShield();
}

float EnergyShieldGenerator::GetShieldForRadar() const {
  // The divisor is at least kFullRadarBar, so a small shield shows a short bar even when fully
  // charged.
  return on ? float(capacity) / float(std::max(Hull::kFullRadarBar, maxCapacity)) : 0;
}

void EnergyShieldGenerator::OnDisable() {
  // Hides the bubble at once, without the collapse that OnDestroy asks for.
  if (shieldObject) shieldObject->SetActive(false);
}

void EnergyShieldGenerator::OnDestroy() {
  if (on && shieldObject && shieldObject->IsActive()) shieldObject->Send(kDeactivate);
}

}  // namespace game
