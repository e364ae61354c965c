/*
 * Works out each frame how bright the two halves of a tree are, from the sun's level direction and
 * the camera's level axes, and publishes both as global shader vectors beside the camera's own
 * axes. The sun's direction is read once, a few frames after the start, and then kept. Until then
 * it is zero, so the curves are read at 0.
 */
#include "scenery/forest/ForestLightEvaluation.h"

#include "flight/pilot/PlaneCamera.h"
#include "graphics/Light.h"
#include "graphics/Material.h"
#include "scenery/forest/TreeCameraUpdate.h"
#include "scenery/light/Weather.h"

namespace game {

using engine::Vec3;

BEHAVIOUR_TABLE(ForestLightEvaluation) {
  table.Fields<&ForestLightEvaluation::direct, &ForestLightEvaluation::ambient, &ForestLightEvaluation::directS>();
}

void ForestLightEvaluation::OnStart() {
  Run(FindSun());
}

engine::Routine ForestLightEvaluation::FindSun() {
  co_await engine::Frames(3);
  // Dropping the height before normalizing leaves just the compass direction; without a sun, a
  // fixed diagonal stands in.
  sunDir = engine::Normalized((Weather::sun ? Weather::sun->Place().Forward() : Vec3(1, 0, 1)) * Vec3(1, 0, 1));
}

void ForestLightEvaluation::OnFrame() {
  static const engine::Name kLeft("_PalmLightL"), kRight("_PalmLightR");
  if (!PlaneCamera::t) return;
  TreeCameraUpdate::Publish(PlaneCamera::t->Place());
  const Vec3 right = engine::Normalized(PlaneCamera::t->Place().Right() * Vec3(1, 0, 1));
  // The level forward axis is the right one after a quarter turn: (1, 0, 0) gives (0, 0, 1).
  const float dotF = glm::dot(sunDir, Vec3(-right.z, 0, right.x)), across = glm::dot(sunDir, right);
  const auto light = [&](float side) {
    const float sun = std::clamp(directS.At(side) + direct.At(dotF), 0.0f, 1.2f);
    return (engine::Light::ambient.above.AsVec4() * ambient.At(dotF) + Weather::sunColor.AsVec4() * sun) *
           (Weather::IsNight() ? 0.5f : 1.0f);
  };
  // The halves differ only in the sign of the sideways cosine, so what one gains from directS the
  // other reads at the opposite end of the curve.
  engine::Material::SetGlobalVector(kLeft, light(across));
  engine::Material::SetGlobalVector(kRight, light(-across));
}

}  // namespace game
