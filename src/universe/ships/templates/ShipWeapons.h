// The weapons in the templates of ships and turrets. Saves count on their order: the fixed ones, then the hard points,
// both as the data lists them.
#pragma once

#include "universe/ships/templates/ShipPlan.h"

namespace game {

// After the ship's model, which leaves out the turret that its rear gunner turns.
void AddShipWeapons(engine::SceneObject& top, const ShipPlan& plan);
// Gives a turret its cannon and its gunner. Its child "Barrel", made if it is missing, carries the muzzles or rails,
// at the places that the turret's model has for them.
void ArmTurret(engine::SceneObject& turret, const std::string& model, const engine::Json& cannon,
               const engine::Json& gunner);

}  // namespace game
