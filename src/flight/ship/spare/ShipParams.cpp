/*
 * Sets up a flying ship from its table of values. OnCreate gathers or adds the components it works
 * with, PrepareFlight puts in the roll node and sets the roll speed a frame later, and
 * ApplyUpgrades raises the values by what the player's ship record holds. The names shown come
 * from translations under myName.
 */
#include "flight/ship/spare/ShipParams.h"

#include "combat/hulls/Hull.h"
#include "combat/targeting/AIPilot.h"
#include "combat/weapons/Weapons.h"
#include "core/services/Trl.h"
#include "mission/effects/L_O_D_Fighter.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {

BEHAVIOUR_TABLE(ShipParams) {
  table.Fields<&ShipParams::myName, &ShipParams::militaryGrade, &ShipParams::canFlyInAtmosphere,
               &ShipParams::spaceSpeed, &ShipParams::jumpSpeed, &ShipParams::turnSpeed, &ShipParams::overdrive,
               &ShipParams::zoom, &ShipParams::explHit, &ShipParams::explGround>();
  table.Operation<&ShipParams::SetPlayerPlane>("SetPlayerPlane");
}

ShipParams* ShipParams::GetShipParams(const engine::SceneObject* parent) {
  return parent ? parent->GetUpwards<ShipParams>() : nullptr;
}

std::string ShipParams::GetPlaneName() const {
  return Trl::Get(myName);
}

std::string ShipParams::GetPlaneNameShort() const {
  // The short name has its own key, myName with "_S"; where no such text exists, the full name
  // serves.
  return Trl::Get(Trl::Has(myName + "_S") ? myName + "_S" : myName);
}

void ShipParams::OnCreate() {
  sii = Object().GetOrAdd<ShipInputInterface>();
  weapons = Object().GetOrAdd<Weapons>();
  aiPilot = Object().Get<AIPilot>();
  hull = Object().Get<Hull>();
  flames = ShipFlames::FindAndHide(Object());
  ShipRig::HidePartsOfOtherScene(Object());
  // Not added in the base, where PrepareFlight does nothing either.
  if (!Player::IsInBase()) Object().GetOrAdd<L_O_D_Fighter>();
}

engine::Routine ShipParams::PrepareFlight() {
  if (Player::IsInBase()) co_return;
  rollNode = ShipRig::MakeRollNode(Object());
  // turnSpeed is read a frame later, so upgrades applied in the meantime count towards the roll.
  co_await engine::NextFrame();
  // Below 2 the ship doesn't roll at all; from 2 to 9 it rolls at 9, and above that at its
  // turnSpeed.
  rollSpeed = turnSpeed < 2 ? 0 : float(std::max(turnSpeed, 9));
}

void ShipParams::ApplyUpgrades() {
  if (!hull) hull = Hull::Get(&Object());
  // Ships without a player's record keep the values of their table. The upgrades are added to the
  // present values, so this must run once per ship.
  if (!hull || !playerPlane) return;
  ShipRig::UpgradeParts(Object(), *hull, *playerPlane);
  turnSpeed += playerPlane->GetUpgrade(eShipParam::speed_turn);
  overdrive += playerPlane->GetUpgrade(eShipParam::boost);
}

}  // namespace game
