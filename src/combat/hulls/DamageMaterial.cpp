/*
 * Compares the hull's damage with the last one shown and writes to the material only when it has
 * changed. As lastDamage starts at -1, even a damage of 0 is written at the first look.
 */
#include "combat/hulls/DamageMaterial.h"

#include "scene/Time.h"

namespace game {
namespace {

const engine::Name kDamage("_Damage");

}  // namespace

BEHAVIOUR_TABLE(DamageMaterial) {
  table.Fields<&DamageMaterial::materialIndex>();
}

void DamageMaterial::OnStart() {
  r = Object().Get<engine::Renderer>();
  hull = Hull::Get(&Object());
  lastTime = engine::Time::Now() + 0.01;
  if (r) r->SetFloat(kDamage, 0, size_t(materialIndex));  // its own material is made now, not at the first hit
}

void DamageMaterial::OnPhysicsStep() {
  if (engine::Time::Now() < lastTime) return;
  lastTime = engine::Time::Now() + 1;
  if (!r || !hull || hull->GetDamage() == lastDamage) return;
  lastDamage = hull->GetDamage();
  // Capped, because damage can exceed 1.
  r->SetFloat(kDamage, std::min(1.0f, lastDamage), size_t(materialIndex));
}

}  // namespace game
