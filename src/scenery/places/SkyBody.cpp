#include "scenery/places/SkyBody.h"

#include "graphics/MeshRenderer.h"
#include "scenery/space/PlanetPictures.h"

namespace game {

BEHAVIOUR_TABLE(SkyBody) {
  table.Fields<&SkyBody::body, &SkyBody::pixels, &SkyBody::toSun, &SkyBody::light>();
}

void SkyBody::OnCreate() {
  constexpr int kBeforeTheAir = 1990;
  constexpr float kPower = 1.6f;
  const engine::MaterialPtr picture = PlanetPictures::InSpace("Planets/planet_space_" + body, pixels);
  if (!picture) return;
  auto& renderer = Object().GetOrAdd<engine::MeshRenderer>();
  renderer.mesh = PlanetPictures::Square();
  renderer.SetMaterial(picture);
  renderer.SetVector("_SunDir", engine::Vec4(toSun, 0));
  renderer.SetVector("uSunCol", light.AsVec4() * kPower);
  renderer.OwnMaterial()->SetQueue(kBeforeTheAir);
}

}  // namespace game
