/*
 * Gives each new station the next index in a shared list as its site, turns it by a chance
 * multiple of 60 degrees and lowers it onto the ground with a ray. The index is the list's length
 * at creation, so the list must be emptied before a new set is made. Stations past the last site
 * keep their position and their connector stays off, but they are still set on the ground.
 */
#include "scenery/ground/GroundStation.h"

#include "base/Random.h"
#include "physics/Physics.h"
#include "scene/Templates.h"
#include "scenery/ground/Location.h"

namespace game {
namespace {

using engine::Vec3;

constexpr int kSitesInRing = 6, kStationSites = 19;

// Six round the middle, six straight beyond them, six between those.
Vec3 SitePosition(int site) {
  if (site == 0) return Vec3(0);
  // Site 13 lies halfway between 7 and 8; 18 closes the ring between 12 and 7.
  if (site > 2 * kSitesInRing) return (SitePosition(site - 6) + SitePosition(site == 18 ? 7 : site - 5)) / 2.0f;
  const float angle = float(site) * 60 * engine::kDegrees;
  return Vec3(std::cos(angle), 0, std::sin(angle)) * GroundStation::spread * (site > kSitesInRing ? 2.0f : 1.0f);
}

}  // namespace

BEHAVIOUR_TABLE(GroundStation) {
  table.Fields<&GroundStation::connector>();
}

void GroundStation::NeedGround() {
  if (Location::HasTerrain() || asteroid) return;
  if (const engine::SceneObject* const rock = engine::Templates::Find("Asteroid_Base"))
    asteroid = engine::SceneObject::CopyAt(*rock, Vec3(0), engine::kNoTurn);
}

void GroundStation::OnCreate() {
  NeedGround();
  posID = int(list.size());
  list.emplace_back(this);
  if (connector) connector->SetActive(false);
  Place().SetEuler({0, engine::Random::Int(0, 6) * 60, 0});
  if (posID < kStationSites) TakeSite();
  Stick();
}

void GroundStation::TakeSite() {
  const Vec3 site = SitePosition(posID);
  Place().SetPosition(site);
  if (posID == 0 || !connector) return;
  // Six back is the nearest site of an earlier ring: 13 joins 7, 7 joins 1, and 1 to 6 join the
  // middle.
  const Vec3 neighbour = SitePosition(std::max(posID - kSitesInRing, 0));
  connector->SetActive(true);
  connector->Place().SetPosition((site + neighbour) / 2.0f);
  connector->Place().LookAt(site);
}

void GroundStation::OnStart() {
  Run(StickWhenGroundExists());
}

// Stations come in the frame of the location itself, its terrain only later.
engine::Routine GroundStation::StickWhenGroundExists() {
  co_await engine::Frames(4);
  Stick();
}

void GroundStation::Stick() {
  constexpr float kOutOfTheWay = -100, kRayStart = 990, kRayLength = 1000;
  Vec3 position = Place().Position();
  // The ray ends at height -10, so a station put at -100 first is below its reach.
  Place().SetPosition({position.x, kOutOfTheWay, position.z});
  engine::RayHit hit;
  const engine::Ray down{{position.x, kRayStart, position.z}, -engine::kUp};
  if (!engine::Physics::Raycast(down, kRayLength, engine::Layers::Mask(engine::Layers::kGround), hit)) return;
  Place().SetPosition({position.x, hit.point.y, position.z});
}

}  // namespace game
