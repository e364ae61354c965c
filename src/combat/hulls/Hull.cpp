#include "combat/hulls/Hull.h"

#include "base/Log.h"
#include "base/Numbers.h"

namespace game {

BEHAVIOUR_TABLE(Hull) {
  table.Fields<&Hull::party, &Hull::maxHP>();
  table.Operation<&Hull::SetParty>("SetParty");
  table.Operation<&Hull::HitNoArmor>("HitNoArmor");
}

Hull* Hull::Get(const engine::SceneObject* node) {
  if (!node) {
    engine::Log::Error("Hull.Get(null)");
    return nullptr;
  }
  Hull* hull = node->GetUpwards<Hull>();
  if (!hull) engine::Log::Error("Hull component not found on object: " + node->GetName());
  return hull;
}

void Hull::HitNoArmor(float dam) {
  if (!IsAlive()) return;
  HP = engine::ToInt(double(HP) - double(dam));
  if (!IsAlive()) engine::SceneObject::Destroy(&Object());
}

}  // namespace game
