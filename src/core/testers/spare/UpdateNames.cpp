/*
 * Renames ship entries once each time `updateNow` is set, searching the groups below this object
 * to any depth.
 */
#include "core/testers/spare/UpdateNames.h"

#include "universe/ships/ShipPair.h"

namespace game {

BEHAVIOUR_TABLE(UpdateNames) {
  table.Fields<&UpdateNames::updateNow>();
}

namespace {

void NameEntriesBelow(const SceneObject& group) {
  for (SceneObject* const object : group.Children()) {
    const ShipPair* const entry = object->Get<ShipPair>();
    // The search ends at an entry: what hangs below it keeps its name.
    entry ? object->SetName(entry->GetPrefabName()) : NameEntriesBelow(*object);
  }
}

}  // namespace

void UpdateNames::OnFrame() {
  if (!std::exchange(updateNow, false)) return;
  for (const SceneObject* const group : Object().Children()) NameEntriesBelow(*group);
}

}  // namespace game
