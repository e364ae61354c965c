// What the template of one ship is made from.
#pragma once

#include <string>

#include "scene/SceneObject.h"
#include "scenery/models/ModelCatalogue.h"
#include "universe/ships/templates/ShipData.h"

namespace game {

struct ShipPlan {
  eShip id;
  const engine::Json& data;  // its entry in "balance/ships"
  const CatalogueEntry& entry;
  const ModelRecipe& recipe;  // of its model

  bool IsSmall() const { return engine::JsonText(engine::JsonMember(data, "Hull"), "type") == "smallShip"; }
  const engine::Json& Fields(std::string_view component) const { return engine::JsonMember(data, component); }
};

}  // namespace game
