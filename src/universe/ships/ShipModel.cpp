#include "universe/ships/ShipModel.h"

#include "scenery/models/ModelObject.h"

namespace game {

BEHAVIOUR_TABLE(ShipModel) {
  table.Fields<&ShipModel::model, &ShipModel::nation>();
}

void ShipModel::OnCreate() {
  if (!Object().Child(model)) CreateModel(model, nation, &Object());  // a copied ship has it already
}

}  // namespace game
