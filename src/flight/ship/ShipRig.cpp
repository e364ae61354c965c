/*
 * Prepares a ship's object for flight or for the hangar: hides flames and parts that don't belong
 * to the scene, puts the model under a node that can roll by itself, and adds the player's
 * upgrades. The functions keep no state and change the objects passed to them, so calling
 * UpgradeParts twice adds the upgrades twice.
 */
#include "flight/ship/ShipRig.h"

#include "combat/hulls/CargoHold.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Weapons.h"
#include "scenery/models/ShipPictures.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/ships/ShipModel.h"

namespace game {

using engine::SceneObject;

ShipFlames ShipFlames::FindAndHide(const SceneObject& ship) {
  // A missing flame gives null, which the users of ShipFlames must expect.
  const auto hidden = [&ship](std::string_view name) {
    SceneObject* const flame = ship.Child(name);
    if (flame) flame->SetActive(false);
    return flame;
  };
  return {hidden("_Booster"), hidden("_TrusterTurnRight"), hidden("_TrusterTurnLeft")};
}

void ShipRig::HidePartsOfOtherScene(const SceneObject& ship) {
  const std::string_view hidden = Player::IsInBase() ? "_OnMission" : "_InHangar";
  for (SceneObject* const child : ship.Children())
    if (child->GetName() == hidden) child->SetActive(false);
}

SceneObject& ShipRig::MakeRollNode(SceneObject& ship) {
  // Counted before the new node joins the children, so that it isn't moved into itself.
  const int count = ship.ChildCount();
  SceneObject& roll = SceneObject::Create("Roll", &ship);
  // Backwards, because each move shortens the list and would shift the children that follow.
  // Keeping the local places leaves the model where it was, as the node starts at the ship's
  // origin.
  for (int i = count - 1; i >= 0; --i) ship.Child(i)->SetParent(&roll, engine::KeepPlace::local);
  return roll;
}

void ShipRig::UpgradeParts(SceneObject& ship, Hull& hull, const PlayerShip& record) {
  // Three upgrades of HP add 60. Shield, hold and weapons are optional, and a ship without them
  // just skips the step.
  hull.maxHP += 20 * record.GetUpgrade(eShipParam::HP);
  if (auto* shield = ship.Get<EnergyShieldGenerator>())
    shield->maxCapacity += 20 * record.GetUpgrade(eShipParam::shield);
  if (auto* hold = ship.Get<CargoHold>()) hold->maxCapacity += record.GetUpgrade(eShipParam::cargo);
  Weapons* const weapons = ship.Get<Weapons>();
  if (!weapons) return;
  weapons->ExtendShootTime(eCannonType::plasmaGun, 5 * record.GetUpgrade(eShipParam::shootTime));
  weapons->ExtendShootTime(eCannonType::laserGun, 5 * record.GetUpgrade(eShipParam::shootTime));
  weapons->ExtendShootTime(eCannonType::ionCannon, 4 * record.GetUpgrade(eShipParam::ion));
}

engine::TexturePtr ShipRig::PictureOf(const SceneObject& ship) {
  const ShipModel* model = ship.Get<ShipModel>();
  return model ? ShipPictures::Get(model->model) : nullptr;
}

}  // namespace game
