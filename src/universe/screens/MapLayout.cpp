/*
 * Finds places for the signs and names of a star system so that they cover each other as little as
 * possible. Arrange fits the system into the room, adds a disc for the star, the bodies, the
 * fleets and the free places, and then spreads them. PlaceOf and PlaceAt read the result, and fall
 * back to the real position for what has no disc. Each TakeRoomForName adds its box to the shared
 * names, so earlier callers get the better room. Discs and names are in units of the screen, which
 * divided by scale give units of the map.
 */
#include "universe/screens/MapLayout.h"

#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/MapShapes.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// Radii in units of the screen. Signs keep far enough apart that a tap on one's middle is its own.
constexpr float kBodyRadius = 0.40f, kStarRadius = 0.38f;  // with scale 1
constexpr float kAroundBody = 0.03f, kAroundStar = 0.1f;
constexpr float kFleetRadius = 0.33f, kPlayersRadius = 0.5f, kPlaceRadius = 0.24f, kWormholeRadius = 0.36f;
constexpr float kPlanetLightness = 0.25f;
constexpr float kWideRoom = 12;       // on narrower maps, bodies are smaller
constexpr float kRoomForStar = 1400;  // units of space by which all orbits are widened
constexpr float kMostStretch = 1.55f;

bool IsBody(const SpaceLocation& place) {
  return place.location == eLocation::planet;
}

// The body that a place belongs to: "P3" for "P3_o" and "P3M1", "P3M1" for "P3M1_o".
SpaceLocationPtr BodyOf(const StarSystem& ss, const SpaceLocation& place) {
  if (!place.id.starts_with("P")) return nullptr;
  // A planet's id has no 'M', so it belongs to no body and gets null.
  const size_t end = IsBody(place) ? place.id.find('M') : place.id.find('_');
  return end == std::string::npos ? nullptr : ss.GetLocation(place.id.substr(0, end));
}

bool HasOwnSign(const SpaceLocation& place) {
  return place.icon == eSpaceLocationIcon::asteroids || (place.IsWormhole() && SpaceMap::CanShowWormholes());
}

Vec2 DirectionOr(Vec2 way, Vec2 otherwise) {
  // Normalizing a vector of length zero would give NaN, which would spread through the layout.
  return glm::length(way) > 1e-5f ? glm::normalize(way) : otherwise;
}

}  // namespace

void MapLayout::Arrange(Vec2 room, Vec2 corner) {
  Arrange(room, FleetManager::GetAllFleets(), corner);
  // This box is centred on the room's corner with the lowest x and y, so it reaches into the room
  // by the size given.
  names.push_back({-halfRoom, corner, -halfRoom});
  // Has to follow the arranging, since PlaceAt looks up the spread discs.
  KeepNamesOff(Vec2(PlaceAt(Player::spacePosition)) * scale, kPlayersRadius);
}

void MapLayout::Arrange(Vec2 room, const std::vector<FleetPtr>& fleets, Vec2 corner) {
  discs = {};
  // The keys are plain pointers to places and fleets, so they are dropped here even when there is
  // no system to arrange.
  placeDiscs.clear();
  fleetDiscs.clear();
  names.clear();
  halfRoom = room / 2.0f;
  zoom = 1;
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (!ss) return;
  // Sets scale, stretch and bodySize, on which the radii and positions below depend.
  FitInto(*ss);
  discs.Add({Vec2(0), StarRadius() * scale + kAroundStar, 0});
  // Bodies and signs come before the fleets, so that a fleet finds the place taken and stands
  // beside it. The free places come last, without those for which a fleet already stands.
  for (const SpaceLocationPtr& place : ss->loc)
    if (IsBody(*place) || HasOwnSign(*place)) AddPlace(*ss, *place);
  const FleetPtr players = FleetManager::GetPlayerFleet();
  for (const FleetPtr& fleet : fleets)
    if (!fleet->IsHidden()) AddFleet(*ss, *fleet, fleet == players);
  for (const SpaceLocationPtr& place : ss->loc)
    if (IsFreePlace(*place) && !placeDiscs.contains(place.get())) AddPlace(*ss, *place);
  discs.Spread(halfRoom, corner);
  KeepNamesOff(Vec2(0), StarRadius() * scale);
}

// For what is as bright as the letters: it counts as another name.
void MapLayout::KeepNamesOff(Vec2 center, float radius) {
  names.push_back({center, Vec2(radius * 0.85f), center});
}

void MapLayout::FitInto(const StarSystem& ss) {
  // Starting from 1 avoids a division by zero in a system without places.
  Vec2 reach(1);
  for (const SpaceLocationPtr& place : ss.loc) {
    const float outermost = place->distance + kRoomForStar;
    // Uses Space2Map and not FromSpace, because the stretch is only found below.
    reach = glm::max(reach, Vec2(SpaceMap::Space2Map({outermost, outermost, 0})));
  }
  const Vec2 fitting = glm::max(halfRoom - kBodyRadius, Vec2(1)) / reach;
  // The tighter side sets the scale, and spare height becomes stretch: (2, 2.6) gives scale 2 and
  // stretch 1.3, while (2, 4) stops at 1.55. Spare width stays unused.
  scale = std::min(fitting.x, fitting.y);
  stretch = std::min(fitting.y / scale, kMostStretch);
  // A map 9 wide gives 9 / 12 = 0.75.
  bodySize = std::min(1.0f, 2 * halfRoom.x / kWideRoom);
}

bool MapLayout::IsFreePlace(const SpaceLocation& place) {
  return (place.icon == eSpaceLocationIcon::none || HasOwnSign(place)) &&
         (place.location == eLocation::space || place.location == eLocation::asteroidsField ||
          place.location == eLocation::orbit);
}

void MapLayout::AddPlace(const StarSystem& ss, const SpaceLocation& place) {
  const float radius = IsBody(place)        ? RadiusOf(place) * scale + kAroundBody
                       : place.IsWormhole() ? kWormholeRadius
                                            : kPlaceRadius;
  const int disc = AddDiscFor(ss, place, radius, IsBody(place) && !BodyOf(ss, place) ? kPlanetLightness : 1);
  placeDiscs[&place] = disc;
  // Must directly follow the body's own disc, because TakeRoomForName looks for the kept room at
  // the next number.
  if (IsBody(place)) KeepRoomForName(disc, SpaceLocationUtility::GetLabel(place));
}

// Above or below the planet, on the side away from the star.
void MapLayout::KeepRoomForName(int planet, const std::string& name) {
  if (name.empty()) return;
  // A copy, as the loop below adds to the same list.
  const DiscSpreader::Disc body = discs.Discs()[size_t(planet)];
  const Vec2 half = MapShapes::SizeOfLabel(name) / 2.0f;
  const float y = std::copysign(body.radius + half.y, body.place.y), reach = std::max(half.x - half.y, 0.0f);
  // A row of discs as high as the label stands for it. A half size of (1, 0.25) gives a reach of
  // 0.75 and 3 gaps, so 4 discs whose centres are 0.5 apart just touch. At least one gap keeps the
  // division valid for short names.
  const int gaps = std::max(int(std::ceil(reach / half.y)), 1);
  for (int i = 0; i <= gaps; ++i)
    discs.Add({{glm::mix(-reach, reach, float(i) / float(gaps)), y}, half.y, body.lightness, planet, true});
}

// The first fleet at a place without a sign stands for that place; all others stand beside what is there.
void MapLayout::AddFleet(const StarSystem& ss, Fleet& fleet, bool isPlayers) {
  const float radius = isPlayers ? kPlayersRadius : kFleetRadius;
  const SpaceLocationPtr place = ss.GetLocationInRange(fleet.GetPosition(), Fleet::mergeFleetDistance, true);
  const SpaceLocationPtr named = ss.GetLocation(fleet.GetSpaceLocationID(true));
  // The place that the fleet itself names goes before one that is merely in range.
  const SpaceLocation* const at = named ? named.get() : place.get();
  if (!at) {
    fleetDiscs[&fleet] = discs.Add({Vec2(FromSpace(fleet.GetPosition())) * scale, radius});
  } else if (const auto taken = placeDiscs.find(at); taken != placeDiscs.end()) {
    const DiscSpreader::Disc there = discs.Discs()[size_t(taken->second)];
    const Vec2 outwards = DirectionOr(there.place, {1, 0});
    // With a leader, the place given is an offset from it. The fleet touches the sign a quarter
    // turn from the way outwards: above it, if it lies right of the star.
    fleetDiscs[&fleet] = discs.Add({Vec2(-outwards.y, outwards.x) * (there.radius + radius), radius, 1, taken->second});
  } else {
    const int disc = AddDiscFor(ss, *at, radius, 1);
    // Entered for both, so that the next fleet finds the place taken and Arrange adds no second
    // disc for it.
    fleetDiscs[&fleet] = placeDiscs[at] = disc;
  }
}

int MapLayout::AddDiscFor(const StarSystem& ss, const SpaceLocation& place, float radius, float lightness) {
  const SpaceLocationPtr body = BodyOf(ss, place);
  const auto leader = placeDiscs.find(body.get());
  // Also the way for a place without a body, as null is never a key, and for one whose body has no
  // disc yet. A moon thus follows its planet only if the planet was added before it.
  if (leader == placeDiscs.end()) return discs.Add({Vec2(FromSpace(place.position)) * scale, radius, lightness});
  // Only the direction comes from the real positions. The distance is the sum of both radii, so
  // the two just touch.
  const Vec2 direction = DirectionOr(Vec2(place.GetMapPosition() - body->GetMapPosition()), {1, 0});
  return discs.Add(
      {direction * (discs.Discs()[size_t(leader->second)].radius + radius), radius, lightness, leader->second});
}

Vec3 MapLayout::FromSpace(Vec3 position) {
  // Moves each point outwards by the room for the star, so a distance of 600 becomes 2000, and
  // only then stretches the height.
  return SpaceMap::Space2Map(position + engine::Normalized(position) * kRoomForStar) * Vec3(1, stretch, 1);
}

Vec3 MapLayout::ToSpace(Vec3 place) {
  const Vec3 widened = SpaceMap::Map2Space(place / Vec3(1, stretch, 1));
  // Undoes FromSpace in reverse order. What lies within the star's room would get a negative
  // distance and ends at the centre instead.
  return engine::Normalized(widened) * std::max(glm::length(widened) - kRoomForStar, 0.0f);
}

float MapLayout::OrbitRadius(float distance) {
  return FromSpace({distance, 0, 0}).x;
}

float MapLayout::Flattening() {
  // The height of an orbit divided by its width, stretch included, from the same distance sent
  // along both axes.
  return FromSpace({0, 1, 0}).y / OrbitRadius(1);
}

float MapLayout::RadiusOf(const SpaceLocation& body) {
  // Dividing by scale gives units of the map, so a body looks equally big on the screen whatever
  // the scale is.
  return kBodyRadius * bodySize * body.scale / scale;
}

float MapLayout::StarRadius() {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  return kStarRadius * bodySize * (ss ? ss->scale : 1) / scale;
}

Vec3 MapLayout::PlaceOfDisc(int number) {
  return Vec3(discs.Discs()[size_t(number)].place / scale, 0);
}

// What has no sign, like a low orbit, is at its body.
Vec3 MapLayout::PlaceOf(const SpaceLocation& location) {
  if (const auto own = placeDiscs.find(&location); own != placeDiscs.end()) return PlaceOfDisc(own->second);
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  const SpaceLocationPtr body = ss ? BodyOf(*ss, location) : nullptr;
  // Goes from a moon's orbit to the moon and on to the planet if needed. It ends because each step
  // shortens the id.
  return body ? PlaceOf(*body) : FromSpace(location.position);
}

Vec3 MapLayout::PlaceOf(Fleet& fleet) {
  if (const auto own = fleetDiscs.find(&fleet); own != fleetDiscs.end()) return PlaceOfDisc(own->second);
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  const SpaceLocationPtr place = ss ? ss->GetLocation(fleet.GetSpaceLocationID(true)) : nullptr;
  return place ? PlaceOf(*place) : PlaceAt(fleet.GetPosition());
}

Vec3 MapLayout::PlaceAt(Vec3 spacePosition) {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (!ss) return FromSpace(spacePosition);
  // Fleets are asked first, as their signs may have been moved. Only those with a disc count: for
  // another, PlaceOf could call this again without end.
  for (const FleetPtr& fleet : ss->fleets)
    if (fleetDiscs.contains(fleet.get()) && fleet->DistanceTo(spacePosition) < Fleet::mergeFleetDistance)
      return PlaceOf(*fleet);
  const SpaceLocationPtr place = ss->GetLocationInRange(spacePosition, Fleet::mergeFleetDistance, true);
  return place ? PlaceOf(*place) : FromSpace(spacePosition);
}

// How deep other things reach into a name there, all together.
float MapLayout::CoveredBy(const NameBox& name, int named) {
  constexpr float kOnName = 4;  // worse than on a sign: neither can be read
  // A name may stick out of the room by 0.2 sideways and 0.3 in height before it costs anything.
  const Vec2 beyond = glm::max(glm::abs(name.center) + name.half - halfRoom - Vec2(0.2f, 0.3f), Vec2(0));
  float covered = kOnName * (beyond.x + beyond.y);
  for (const DiscSpreader::Disc& disc : discs.Discs()) {
    if (disc.isFixed && disc.leader == named) continue;  // the room that was kept for it
    // Measured from the disc's centre to the box, and 0 inside it. A radius of 0.4 at a distance
    // of 0.1 costs 0.34 - 0.1 = 0.24.
    const float distance = glm::length(glm::max(glm::abs(disc.place - name.center) - name.half, Vec2(0)));
    covered += std::max(0.0f, disc.radius * 0.85f - distance);
  }
  for (const NameBox& other : names) {
    // Boxes overlap only if both depths are positive; the smaller one counts.
    const Vec2 depth = other.half + name.half - glm::abs(other.center - name.center);
    covered += kOnName * std::max(0.0f, std::min(depth.x, depth.y));
  }
  return covered;
}

Vec2 MapLayout::TakeRoomForName(const SpaceLocation& place, Vec2 size) {
  constexpr int kDirections = 16;
  const auto own = placeDiscs.find(&place);
  // Without a sign nothing is reserved, and the name stays at the middle.
  if (own == placeDiscs.end()) return Vec2(0);
  const DiscSpreader::Disc& disc = discs.Discs()[size_t(own->second)];
  const Vec2 half = size / 2.0f;
  Vec2 best(0);
  float least = INFINITY;
  if (const size_t kept = size_t(own->second) + 1; kept < discs.Discs().size() && discs.Discs()[kept].isFixed) {
    constexpr float kPreferred = 0.2f;
    best.y = discs.Discs()[kept].home.y;
    // The room kept beside a planet starts with a bonus of 0.2, so another spot must be better by
    // more than that.
    least = CoveredBy({disc.place + best, half}, own->second) - kPreferred;
  }
  for (const float gap : {0.02f, 0.2f, 0.45f}) {
    for (int i = 0; i < kDirections; ++i) {
      const float angle = 2 * engine::kPi * float(i) / kDirections;
      const Vec2 direction(std::sin(angle), -std::cos(angle));
      // The box slides along the sign: straight below it is centred, and from about 42 degrees off
      // an axis its corner points at the sign.
      const Vec2 way = direction * (disc.radius + gap) + glm::clamp(direction * 1.5f, -1.0f, 1.0f) * half;
      // Right below or above, a name is most plainly this one's.
      const float cost = CoveredBy({disc.place + way, half}, own->second) + 0.25f * gap + 0.02f * std::abs(direction.x);
      // On a tie the earlier spot stays, which means the smaller gap and, within one ring, the one
      // nearest to the start below. Something is chosen even if each spot is partly covered.
      if (cost >= least) continue;
      least = cost;
      best = way;
    }
  }
  // The anchor lies on the body's rim, which moves outwards as the map is enlarged. IsFree needs
  // it to place this name at another zoom.
  const Vec2 edge = place.IsWormhole() ? Vec2(0) : DirectionOr(best, Vec2(0)) * RadiusOf(place) * scale;
  names.push_back({disc.place + best, half, disc.place + edge});
  return best;
}

std::optional<Vec2> MapLayout::TakeRoomForName(const Fleet& fleet, Vec2 size, float zoomed) {
  const auto own = fleetDiscs.find(&fleet);
  if (own == fleetDiscs.end()) return std::nullopt;
  const DiscSpreader::Disc& disc = discs.Discs()[size_t(own->second)];
  const Vec2 half = size / 2.0f;
  // In order of preference, since the first free side wins. If none is free the caller gets
  // nothing, while a place gets its least covered spot.
  constexpr std::array kSides{Vec2(0, 1), Vec2(0, -1), Vec2(1, 0), Vec2(-1, 0), Vec2(0.7f, -0.7f), Vec2(-0.7f, -0.7f)};
  for (const Vec2 side : kSides) {
    const Vec2 way = side * disc.radius + glm::clamp(side * 1.5f, -1.0f, 1.0f) * half;
    const NameBox name{disc.place + way, half, disc.place};
    if (!IsFree(name, zoomed)) continue;
    names.push_back(name);
    return way;
  }
  return std::nullopt;
}

bool MapLayout::IsFree(const NameBox& name, float zoomed) {
  // Zooming moves the anchor but not the name's offset from it, as letters keep their size: anchor
  // (1, 0) and centre (1, 0.5) at zoom 2 give (2, 0.5).
  const auto placeOf = [zoomed](const NameBox& box) { return box.anchor * zoomed + box.center - box.anchor; };
  const Vec2 center = placeOf(name);
  const auto covers = [&](int disc, float radius) {
    const Vec2 place = discs.Discs()[size_t(disc)].place * zoomed;
    return glm::length(glm::max(glm::abs(place - center) - name.half, Vec2(0))) < radius;
  };
  // About 0.28, less than the 0.33 at which a fleet's name begins, so its own sign does not rule
  // it out. Bodies grow with the zoom below, signs do not.
  constexpr float kSign = 0.85f * kFleetRadius;  // without the room around it
  for (const auto& [place, disc] : placeDiscs)
    if (covers(disc, IsBody(*place) ? RadiusOf(*place) * scale * zoomed : kSign)) return false;
  for (const auto& [fleet, disc] : fleetDiscs)
    if (covers(disc, kSign)) return false;
  return std::ranges::none_of(names, [&](const NameBox& other) {
    const Vec2 depth = other.half + name.half - glm::abs(placeOf(other) - center);
    return std::min(depth.x, depth.y) > 0;
  });
}

}  // namespace game
