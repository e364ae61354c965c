#include "universe/ships/templates/BigShipParts.h"

#include "universe/ships/ShipModel.h"

namespace game {

void AddBigShipParts(engine::SceneObject& top, const ShipPlan& plan) {
  top.Add<ShipModel>().model = plan.entry.model;
}

}  // namespace game
