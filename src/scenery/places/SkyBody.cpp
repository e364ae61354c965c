/*
 * Shows a planet or moon as a flat picture lit from `toSun`, with a ring where the real planet has
 * one. The fields must be set before OnCreate, which picks the body, fetches its picture and sets
 * up the renderer in one go.
 */
#include "scenery/places/SkyBody.h"

#include "graphics/MeshRenderer.h"
#include "mission/effects/PlanetSprite.h"
#include "scenery/places/BuildPlace.h"
#include "scenery/space/DrawPicture.h"
#include "scenery/space/PlanetPictures.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {
namespace {

// Takes the planet sprite nearest to the player as the moon and asks for its planet; null if there
// is no sprite.
SpaceLocationPtr PlanetOfThisMoon() {
  const std::vector<SpaceLocationPtr> nearest = PlanetSprite::FindPlanets(1);
  return nearest.empty() ? nullptr : SpaceLocationUtility::GetPlanetOf(*SpaceMap::GetCurrentStarSystem(), *nearest[0]);
}

}  // namespace

BEHAVIOUR_TABLE(SkyBody) {
  table.Fields<&SkyBody::body, &SkyBody::isOwnPlanet, &SkyBody::pixels, &SkyBody::toSun, &SkyBody::light>();
}

void SkyBody::OnCreate() {
  constexpr int kBeforeTheAir = 1990;
  constexpr float kPower = 1.6f;
  const SpaceLocationPtr planet = isOwnPlanet ? PlanetOfThisMoon() : nullptr;
  const std::string own = planet ? engine::NameOf(planet->icon) : "";
  // A body that is already the "sky_" picture of the right planet is kept; any other is replaced
  // by the planet's plain name.
  if (planet && body != "sky_" + own) body = own;
  const engine::MaterialPtr picture = PlanetPictures::InSpace("Planets/planet_space_" + body, pixels);
  if (!picture) return;
  auto& renderer = Object().GetOrAdd<engine::MeshRenderer>();
  renderer.mesh = PlanetPictures::Square();
  renderer.SetMaterial(picture);
  renderer.SetVector("_SunDir", engine::Vec4(toSun, 0));
  renderer.SetVector("uSunCol", light.AsVec4() * kPower);
  // The queue is set on the renderer's own material, not on `picture`.
  renderer.OwnMaterial()->SetQueue(kBeforeTheAir);
  if (planet && planet->HasRing()) {
    constexpr float kShade = 0.6f, kOpen = 0.2f, kRoll = 17;
    // The ring is the planet's day colour darkened to 0.6, and pressed to a fifth of its height.
    AddRings(engine::Lerp(engine::Color::Hex(0), picture->GetColor("_ColDay"), kShade), kOpen, kRoll);
  }
}

void SkyBody::AddRings(engine::Color color, float open, float roll) {
  const auto dust = std::make_shared<engine::Material>("sky_ring");
  dust->SetColor(color);
  dust->SetFloat("uOpen", open);
  places::AddShown(Object(), "Ring", MakeSquare(2.25f), dust).Place().SetLocalEuler({0, 0, roll});
}

}  // namespace game
