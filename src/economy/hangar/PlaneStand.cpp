/*
 * Lifts a ship off the pad once, by a height that LetHover takes from its model.
 */
#include "economy/hangar/PlaneStand.h"

#include "scenery/models/ModelStore.h"
#include "state/player/Player.h"
#include "universe/ships/ShipModel.h"

namespace game {

BEHAVIOUR_TABLE(PlaneStand) {
  table.Fields<&PlaneStand::y, &PlaneStand::angle>();
}

void PlaneStand::LetHover(engine::SceneObject& ship) {
  constexpr float kClearance = 0.9f;
  PlaneStand& stand = ship.Add<PlaneStand>();
  const ShipModel* const looks = ship.Get<ShipModel>();
  // With the model's lowest point at -1.2, y becomes 2.1, which leaves that point 0.9 above the
  // pad. Without a model the default y holds.
  if (const Model* model = looks ? ModelStore::Get().Find(looks->model) : nullptr)
    stand.y = kClearance - model->mesh->GetBounds().min.y;
  stand.Raise();
}

void PlaneStand::Raise() {
  // Outside the base isRaised stays false; once set, it keeps OnStart from raising the ship again
  // after LetHover.
  if (!Player::IsInBase() || std::exchange(isRaised, true)) return;
  Place().SetPosition(Place().Position() + engine::kUp * y);
  const engine::Vec3 angles = Place().LocalEuler();
  Place().SetLocalEuler({angle, angles.y, angles.z});
}

}  // namespace game
