/*
 * Finds the two models among the direct children by name, and starts a timed check that switches
 * them as L_O_D does. The limits are static and squared from the outset, so a change to them
 * reaches all fighters at their next check.
 */
#include "mission/effects/L_O_D_Fighter.h"

#include "base/Log.h"
#include "base/Random.h"
#include "mission/effects/L_O_D.h"

namespace game {

BEHAVIOUR_TABLE(L_O_D_Fighter) {}

void L_O_D_Fighter::OnCreate() {
  for (engine::SceneObject* child : Object().Children()) {
    if (child->GetName() == "_HiRes") hiRes = child;
    if (child->GetName() == "_LowRes") lowRes = child;
  }
  if (!hiRes) engine::Log::Error("Missiong hi res lod in object " + Object().GetName());
  if (!lowRes) engine::Log::Info("Missiong low res lod in object " + Object().GetName());
  Run(Check());
}

void L_O_D_Fighter::SetCloseLOD() {
  if (hiRes) hiRes->SetActive(true);
  if (lowRes) lowRes->SetActive(false);
}

engine::Routine L_O_D_Fighter::Check() {
  co_await engine::Seconds(engine::Random::Float(0, L_O_D::kLatestStart));
  for (;;) {
    const float distance = L_O_D::SquaredDistance(Object(), mul);
    // At 800 units the square is 640000, between 250000 and 4000000: the simple model shows.
    // Without one, the detailed model takes the farther limit and stays.
    if (hiRes) hiRes->SetActive(distance < (lowRes ? distLODSqr : distHideAllSqr));
    if (lowRes) lowRes->SetActive(distLODSqr < distance && distance < distHideAllSqr);
    co_await engine::Seconds(L_O_D::kPeriod);
  }
}

}  // namespace game
