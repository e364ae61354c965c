/*
 * Puts the planets near the player into the sky as flat pictures. Create builds four of them with
 * two ring halves each; OnStart hides them, asks FindPlanets for the planets and hands these one
 * by one to Show. The order of Show's steps matters, since later ones read what earlier ones left
 * in the transform and the material. Index 0 is the main planet and must go first: Size keeps its
 * scale and GetAngle its angle, and the others are fitted around both.
 */
#include "mission/effects/PlanetSprite.h"

#include <map>

#include "base/Random.h"
#include "scenery/light/OverwriteSpaceLight.h"
#include "scenery/light/SunFlare.h"
#include "scenery/space/PlanetPictures.h"
#include "scenery/space/RingsCreator2.h"
#include "state/player/Player.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/galaxy/UniverseCreator.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec3;

constexpr float kFarthestPlanet = 4000, kSameOrbit = 400;  // on the map
constexpr float kPlanetDistance = 1500, kPlanetBehindPlanet = 250, kLargestPlanet = 5500;
constexpr int kPlanetQueue = 1997;
constexpr int kSprites = 4, kOtherPixels = 256;
constexpr float kOtherRadius = 150;  // at scale 1
constexpr float kInnerRing = 1.32f, kOuterRing = 2.25f;
constexpr int kHalfRing = 48;  // segments

// Adds the two components that ShowHalfRing looks for; a half that lacks one of them is left as it
// is. The radii are multiples of the planet's scale.
SceneObject& AddHalfRing(const char* name, SceneObject& parent, const engine::Quat& turn) {
  SceneObject& half = SceneObject::Create(name, &parent);
  half.Place().SetLocalTurn(turn);
  half.Add<MeshRenderer>();
  auto& ring = half.Add<RingsCreator2>();
  ring.innerRadius = kInnerRing;
  ring.outerRadius = kOuterRing;
  ring.segments = kHalfRing + 2;  // the last one of an open ring stays empty
  ring.gap = kHalfRing - 2;
  return half;
}

engine::MaterialPtr RingMaterial(eRing kind) {
  auto material = std::make_shared<engine::Material>("planet_ring", "PLANETS/rings_" + engine::NameOf(kind));
  material->SetColor(kind == eRing::uran ? engine::Color::Hex(0xA8D4E0, 0.45f) : engine::Color::Hex(0xD8C2A0));
  material->SetVector("uRing", engine::Vec4(kInnerRing / kOuterRing, 1 / kOuterRing, 0, 0));
  material->SetFloat("uRadius", 0);  // the planet is drawn between the halves, and hides what it must
  material->SetFloat("uShadow", 0.9f);
  return material;
}

void ShowHalfRing(SceneObject* half, float shadowAngle, const engine::Material& look, int queue) {
  auto* ring = half ? half->Get<RingsCreator2>() : nullptr;
  auto* renderer = half ? half->Get<MeshRenderer>() : nullptr;
  if (!ring || !renderer) return;
  ring->Init(shadowAngle);
  // Each half needs a material of its own, or the queue set for the second would also move the
  // first.
  renderer->SetMaterial(std::make_shared<engine::Material>(look));
  renderer->GetMaterial()->SetQueue(queue);
}

}  // namespace

BEHAVIOUR_TABLE(PlanetSprite) {
  table.Fields<&PlanetSprite::mainPlanetAngle, &PlanetSprite::sprite, &PlanetSprite::shadersHi,
               &PlanetSprite::shadersLo>();
}

PlanetSprite& PlanetSprite::Create(SceneObject& sky, float mainRadius) {
  auto& planets = SceneObject::Create("Planets", &sky).Add<PlanetSprite>();
  const engine::Quat nearHalf = engine::FromEuler({-16, 0, 14}) * engine::FromEuler({0, 90, 0});
  for (int i = 0; i < kSprites; ++i) {
    SceneObject& planet = SceneObject::Create("Planet", &planets.Object());
    planet.Place().SetLocalScale(i == 0 ? mainRadius : kOtherRadius);
    planet.Add<MeshRenderer>().mesh = PlanetPictures::Square();
    // The back half hangs on the front one, so the scale that AddRings gives the front shrinks
    // both.
    AddHalfRing("RingBack", AddHalfRing("Ring", planet, nearHalf), engine::FromEuler({0, 180, 0}));
    planets.sprite.emplace_back(planet.Get<MeshRenderer>());
  }
  return planets;
}

// The map sorts by distance and drops what lies beyond 4000. Of two planets at the same distance
// the second moves up by 1: 120 and 120 become 120 and 121. The nearest is taken first; others
// follow only if their orbit's radius is within 400 of its own.
std::vector<SpaceLocationPtr> PlanetSprite::FindPlanets(size_t most) {
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  if (!system) return {};
  std::map<float, SpaceLocationPtr> byDistance;
  for (const SpaceLocationPtr& place : system->loc) {
    if (place->location != eLocation::planet) continue;
    float key = glm::distance(place->GetSpacePosition(), Player::spacePosition);
    while (key <= kFarthestPlanet && !byDistance.emplace(key, place).second) ++key;
  }
  const auto orbitOf = [](const SpaceLocationPtr& planet) { return glm::length(planet->GetSpacePosition()); };
  std::vector<SpaceLocationPtr> planets;
  for (const auto& [key, planet] : byDistance)
    if (planets.size() < most && (planets.empty() || std::abs(orbitOf(planet) - orbitOf(planets[0])) <= kSameOrbit))
      planets.push_back(planet);
  return planets;
}

void PlanetSprite::OnStart() {
  std::erase_if(sprite, [](const auto& renderer) { return !renderer; });
  for (const engine::Ref<MeshRenderer>& renderer : sprite) renderer->SetEnabled(false);
  const engine::Quat sun = SunFlare::t ? SunFlare::t->Place().Turn() : engine::kNoTurn;
  int i = 0;
  for (const SpaceLocationPtr& planet : FindPlanets(std::min(sprite.size(), rotation.size()))) Show(*planet, i++, sun);
}

void PlanetSprite::Show(const SpaceLocation& planet, int i, const engine::Quat& sun) {
  MeshRenderer& renderer = *sprite[size_t(i)];
  engine::Transform& place = renderer.Place();
  Dress(renderer, planet, i);
  if (i == 0) OverwriteSpaceLight::SetIcon(planet.icon);
  Size(place, planet, i);
  place.SetTurn(sun);
  // The sun's forward points away from it, so 180 is added to make an angle of 0 lie toward the
  // sun.
  place.RotateLocally({0, float(GetAngle(i, planet.HasRing()) + 180), 0});
  renderer.SetEnabled(true);
  // Taken before the pitch below, so the planet's height above or below the horizon does not enter
  // the light.
  const Vec3 light = LightOn(place, i, sun);
  place.RotateLocally({i == 0 ? -mainPlanetAngle : float(engine::Random::Int(-15, 15)), 0, 0});
  // Each further planet stands 250 units behind the last, at 1500, 1750 and so on, and the queue
  // below draws it earlier, so that nearer planets cover it.
  place.SetLocalPosition(place.Forward() * (kPlanetDistance + kPlanetBehindPlanet * float(i)));
  if (!renderer.GetMaterial()) return;
  renderer.SetMaterial(PlanetPictures::Lit(*renderer.GetMaterial(), light));
  renderer.SetVector("_SunDir", engine::Vec4(place.DirectionToWorld(light), 0));
  renderer.OwnMaterial()->SetQueue(kPlanetQueue - i);
  if (planet.HasRing()) AddRings(renderer, planet, i, engine::ToEuler(sun).y);
}

void PlanetSprite::Dress(MeshRenderer& renderer, const SpaceLocation& planet, int i) const {
  renderer.SetMaterial(PlanetPictures::InSpace("Planets/planet_space_" + engine::NameOf(planet.icon),
                                               i == 0 ? PlanetPictures::kPixels : kOtherPixels));
  if (i == 0 || !renderer.GetMaterial()) return;
  // Without a match, pair is shadersHi.size(), which fails the test below; so does a shader with
  // no partner in the other list.
  const auto pair = size_t(std::ranges::find(shadersHi, renderer.GetMaterial()->GetShader()) - shadersHi.begin());
  if (pair < std::min(shadersHi.size(), shadersLo.size())) renderer.OwnMaterial()->SetShader(shadersLo[pair]);
}

void PlanetSprite::Size(engine::Transform& place, const SpaceLocation& planet, int i) {
  if (i > 0) return place.SetLocalScale(place.LocalScale() * planet.scale);
  // A small main planet shrinks by only a third of the difference: a scale of 0.4 gives 0.8. Above
  // 1 it counts as 1.
  mainPlanetScale = planet.scale < 1 ? (planet.scale + 2) / 3 : 1;
  place.SetLocalScale(place.LocalScale() * mainPlanetScale);
  if (place.LocalScale().x > kLargestPlanet) place.SetLocalScale(kLargestPlanet);
}

// Toward the sun, in the picture's own axes. The main planet gets more of its day side than it would really show.
Vec3 PlanetSprite::LightOn(const engine::Transform& place, int i, const engine::Quat& sun) const {
  const Vec3 angles = place.LocalEuler();
  // GetAngle has already flipped planetSide, so the minus gives the cheat the same sign as this
  // planet's own angle.
  const float cheat = i == 0 ? mainPlanetScale * -20 * float(planetSide) : 0;
  const float pitch = engine::DeltaAngle(0, angles.x);
  const engine::Quat turned =
      sun * engine::FromEuler({0, cheat - angles.y, 0}) * engine::FromEuler({-0.5f * pitch, 0, 0});
  return -(turned * engine::kForward);
}

void PlanetSprite::AddRings(const MeshRenderer& renderer, const SpaceLocation& planet, int i, float sunYaw) {
  SceneObject* front = renderer.Object().Child("Ring");
  if (!front) return;
  const engine::MaterialPtr look = RingMaterial(planet.GetRing());
  if (planet.GetRing() == eRing::random) {
    UniverseCreator::UpdateRingMaterial(planet, *look);
    look->SetColor(renderer.GetMaterial()->GetColor("_ColDay").WithAlpha(0.15f));
  }
  // The ball that has the picture's outline is smaller than the picture.
  const float distance = glm::length(renderer.Place().LocalPosition());
  // At distance 1500 and scale 1500 this is 1500 / 2121, about 0.71.
  front->Place().SetLocalScale(distance / std::hypot(distance, renderer.Place().LocalScale().x));
  const float shadow = renderer.Place().LocalEuler().y - sunYaw - 90;
  // The back half is turned by 180 degrees against the front, so one shadow has angles 180 apart
  // in the two. For planet 0 the queues are 1996 for the back, 1997 for the planet and 1998 for
  // the front.
  ShowHalfRing(front, shadow + 180, *look, kPlanetQueue + 1 - i);
  ShowHalfRing(front->Child("RingBack"), shadow, *look, kPlanetQueue - 1 - i);
}

// Size must have run for the main planet, whose scale sets the clearance. An angle too near the
// main one is pushed further to the side where it already is: with the main at 100, a clearance of
// 70 and i = 1, 90 becomes 100 - 75 = 25. What then lies within 20 degrees of the sun gets 180
// added. An i of 8 or more makes at() throw.
int PlanetSprite::GetAngle(int i, bool ring) {
  constexpr int kWidest = 140, kNearestToSun = 20;
  const int clearance = int(70 * mainPlanetScale);
  if (i == 0) return rotation[0] = engine::Random::Int(clearance, kWidest) * std::exchange(planetSide, -planetSide);
  int angle = engine::Random::Int(kNearestToSun, kWidest);
  const int fromMain = angle - rotation[0], least = clearance + (ring ? 25 : 0);
  if (std::abs(fromMain) < least) angle = rotation[0] + (least + 5 * i) * (fromMain < 0 ? -1 : 1);
  if (std::abs(angle) < kNearestToSun) angle += 180;
  return rotation.at(size_t(i)) = angle;
}

}  // namespace game
