/*
 * Switches between two models by distance, on a timer instead of in each frame. OnStart reports
 * models that are missing and starts Check, which loops for as long as the object lives. Distances
 * are compared as squares, which spares a root.
 */
#include "mission/effects/L_O_D.h"

#include "base/Log.h"
#include "base/Random.h"
#include "flight/pilot/PlaneCamera.h"

namespace game {

BEHAVIOUR_TABLE(L_O_D) {
  table.Fields<&L_O_D::distLOD, &L_O_D::distHideAll, &L_O_D::hiRes, &L_O_D::lowRes, &L_O_D::warningOnMissingLOD>();
}

float L_O_D::SquaredDistance(const engine::SceneObject& object, float divisor) {
  const engine::Vec3 place = object.Place().Position();
  if (!PlaneCamera::t) return glm::dot(place, place) / divisor;
  const engine::Vec3 way = place - PlaneCamera::t->Place().Position();
  return glm::dot(way, way);
}

void L_O_D::OnStart() {
  if (off) return;
  if (warningOnMissingLOD && !hiRes) engine::Log::Error("Missiong hi res lod in object " + Object().GetName());
  if (warningOnMissingLOD && !lowRes) engine::Log::Error("Missiong low res lod in object " + Object().GetName());
  Run(Check());
}

engine::Routine L_O_D::Check() {
  // Squared in place, so 500 becomes 250000. This may run only once for an object, and whoever
  // changes the limits afterwards has to write squares.
  distLOD *= distLOD;
  distHideAll *= distHideAll;
  co_await engine::Seconds(engine::Random::Float(0, kLatestStart));
  for (;;) {
    const float distance = SquaredDistance(Object(), mul);
    if (hiRes) hiRes->SetActive(distance < distLOD);
    if (lowRes) lowRes->SetActive(distLOD < distance && distance < distHideAll);
    co_await engine::Seconds(kPeriod);
  }
}

}  // namespace game
