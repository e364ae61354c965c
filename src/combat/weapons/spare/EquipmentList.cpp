/*
 * Picks a template by chance from the units of one nation and type, or null from an empty list,
 * and names its object after both, as in "pirates__fighter".
 */
#include "combat/weapons/spare/EquipmentList.h"

#include "base/Random.h"

namespace game {

BEHAVIOUR_TABLE(EquipmentList) {
  table.Fields<&EquipmentList::nation, &EquipmentList::type, &EquipmentList::templates>();
}

engine::SceneObject* EquipmentList::Get() const {
  return templates.empty() ? nullptr : templates[size_t(engine::Random::Int(0, int(templates.size())))].Get();
}

void EquipmentList::UpdateName() {
  Object().SetName(fmt::format("{}__{}", engine::NameOf(nation), engine::NameOf(type)));
}

}  // namespace game
