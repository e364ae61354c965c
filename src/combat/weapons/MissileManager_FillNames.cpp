/*
 * Names each object that carries a missile after its type, going down the tree until it meets one.
 */
#include "combat/weapons/MissileManager_FillNames.h"

#include "combat/weapons/Missile.h"

namespace game {

BEHAVIOUR_TABLE(MissileManager_FillNames) {
  table.Fields<&MissileManager_FillNames::updateNames>();
}

void MissileManager_FillNames::OnFrame() {
  // Clears the flag as it reads it, so one setting gives one pass.
  if (std::exchange(updateNames, false)) UpdateMissileNamesOnAllChildren(Object());
}

void MissileManager_FillNames::UpdateMissileNamesOnAllChildren(const engine::SceneObject& t0) {
  for (engine::SceneObject* child : t0.Children()) {
    if (const Missile* missile = child->Get<Missile>()) {
      child->SetName(engine::NameOf(missile->type));
    } else {
      UpdateMissileNamesOnAllChildren(*child);
    }
  }
}

}  // namespace game
