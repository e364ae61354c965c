#include "universe/screens/MapLayout.h"

#include <numeric>

#include "universe/fleets/Fleet.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr float kBodyRadius = 0.40f;  // of a planet with scale 1, in units of the screen
constexpr float kWideRoom = 12;       // on narrower maps, bodies are smaller
constexpr float kBeside = 0.36f;      // from a planet's edge to the signs around it
constexpr float kRoomForStar = 1400;  // units of space by which all orbits are widened
constexpr float kOnGround = 0.52f;    // bases, as a part of the disc's radius

// Whether the place belongs to this planet or moon and to none of its moons: "P3_o" to "P3", "P3M1_o" to "P3M1".
bool BelongsTo(const SpaceLocation& place, const SpaceLocation& body) {
  const std::string& id = place.id;
  if (&place == &body || !id.starts_with(body.id)) return false;
  const bool isMoon = id.size() == body.id.size() + 2 && id[body.id.size()] == 'M';
  return isMoon || id[body.id.size()] == '_';
}

bool IsOnGround(const SpaceLocation& place) {
  return int(place.location) >= 20;
}

float DirectionOf(Vec3 from, Vec3 to) {
  return std::atan2(to.y - from.y, to.x - from.x);
}

}  // namespace

void MapLayout::Arrange(Vec2 room) {
  places.clear();
  zoom = 1;
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (!ss) return;
  Vec2 reach(1);
  for (const SpaceLocationPtr& place : ss->loc) {
    const float outermost = place->distance + kRoomForStar;
    reach = glm::max(reach, Vec2(SpaceMap::Space2Map({outermost, outermost, 0})));
  }
  const Vec2 fitting = (room / 2.0f - kBodyRadius) / reach;
  scale = std::min(fitting.x, fitting.y);
  bodyRadius = kBodyRadius * std::min(1.0f, room.x / kWideRoom) / scale;
  for (const SpaceLocationPtr& place : ss->loc)
    if (place->location == eLocation::planet && place->id.size() == 2) Surround(*ss, *place);
  for (const SpaceLocationPtr& place : ss->loc)
    if (!place->id.starts_with("P")) places[place.get()] = KeepOffBodies(*ss, FromSpace(place->position));
}

Vec3 MapLayout::FromSpace(Vec3 position) {
  return SpaceMap::Space2Map(position + engine::Normalized(position) * kRoomForStar);
}

float MapLayout::OrbitRadius(float distance) {
  return FromSpace({distance, 0, 0}).x;
}

Vec3 MapLayout::KeepOffBodies(const StarSystem& ss, Vec3 place) {
  for (const SpaceLocationPtr& body : ss.loc) {
    if (body->location != eLocation::planet) continue;
    const Vec3 center = PlaceOf(*body), way = place - center;
    const float least = RadiusOf(*body) + kBeside * 1.25f / scale;
    if (glm::length(way) < least) place = center + engine::Normalized(way) * least;
  }
  return place;
}

void MapLayout::Surround(const StarSystem& ss, const SpaceLocation& body) {
  const Vec3 center = PlaceOf(body);
  const float radius = RadiusOf(body);
  std::vector<const SpaceLocation*> around;
  for (const SpaceLocationPtr& place : ss.loc) {
    if (!BelongsTo(*place, body)) continue;
    if (!IsOnGround(*place)) {
      around.push_back(place.get());
      continue;
    }
    const Vec3 way = place->GetMapPosition() - body.GetMapPosition();
    places[place.get()] = center + engine::Normalized(way) * radius * kOnGround;
  }
  if (around.empty()) return;

  // Even steps in their real order, turned so that all stay as near to their real directions as they can.
  std::ranges::sort(around, {}, [&](const SpaceLocation* place) {
    return DirectionOf(body.GetMapPosition(), place->GetMapPosition());
  });
  const float step = 2 * engine::kPi / float(around.size());
  Vec2 turn(0);
  for (size_t i = 0; i < around.size(); ++i) {
    const float off = DirectionOf(body.GetMapPosition(), around[i]->GetMapPosition()) - step * float(i);
    turn += Vec2(std::cos(off), std::sin(off));
  }
  const float first = turn == Vec2(0) ? 0 : std::atan2(turn.y, turn.x);
  for (size_t i = 0; i < around.size(); ++i) {
    const float angle = first + step * float(i);
    const bool isMoon = around[i]->location == eLocation::planet;
    const float distance = radius + kBeside / scale + (isMoon ? RadiusOf(*around[i]) : 0);
    places[around[i]] = center + Vec3(std::cos(angle), std::sin(angle), 0) * distance;
  }
  for (const SpaceLocation* place : around)
    if (place->location == eLocation::planet) Surround(ss, *place);
}

float MapLayout::RadiusOf(const SpaceLocation& body) {
  return bodyRadius * body.scale;
}

Vec3 MapLayout::PlaceOf(const SpaceLocation& location) {
  const auto moved = places.find(&location);
  return moved == places.end() ? FromSpace(location.position) : moved->second;
}

Vec3 MapLayout::PlaceAt(Vec3 spacePosition) {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  const SpaceLocationPtr place = ss ? ss->GetLocationInRange(spacePosition, Fleet::mergeFleetDistance, true) : nullptr;
  if (place) return PlaceOf(*place);
  const Vec3 free = FromSpace(spacePosition);
  return ss ? KeepOffBodies(*ss, free) : free;
}

}  // namespace game
