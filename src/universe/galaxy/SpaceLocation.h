// One place of a star system: a planet, a moon, an orbit, a field, a belt, a surface or the end of a wormhole.
#pragma once

#include <string>

#include "base/EnumNames.h"
#include "base/Math.h"

namespace game {

// Kinds of places. Saves and campaigns hold their numbers, which say what a place is: below 20 in space, 20 to 53 and
// 154 to 194 on a surface, 54 to 144 in clouds. A new kind takes a free number of its band. The last digit, 0 to 4,
// says where at its body a place lies: no two places of one body share it.
NAMED_ENUM(eLocation, planet, space, asteroidsField, asteroidsBelt, lo_orbit = 11, orbit, hi_orbit, space_close,
           surface_mars = 20, surface_titan = 30, earth_pacific = 40, earth_winter, earth_desert, earth_europe,
           jupiter_clouds = 54, saturn_clouds = 64, uran_clouds = 74, neptune_clouds = 84, blue_giant_clouds = 94,
           cyan_giant_clouds = 104, green_giant_clouds = 114, orange_giant_clouds = 124, red_giant_clouds = 134,
           violet_giant_clouds = 144, surface_io = 154, surface_ganymede = 164, surface_europa = 174,
           surface_calisto = 184, surface_mercury = 194)

// Those of them that lie on a body, with the same numbers.
NAMED_ENUM(eLocationOn, surface_mars = 20, surface_titan = 30, earth_pacific = 40, earth_winter, earth_desert,
           earth_europe, jupiter_clouds = 54, saturn_clouds = 64, uran_clouds = 74, neptune_clouds = 84,
           blue_giant_clouds = 94, cyan_giant_clouds = 104, green_giant_clouds = 114, orange_giant_clouds = 124,
           red_giant_clouds = 134, violet_giant_clouds = 144, surface_io = 154, surface_ganymede = 164,
           surface_europa = 174, surface_calisto = 184, surface_mercury = 194)

// What stands for a place on the map; for planets and moons also the kind of body.
NAMED_ENUM(eSpaceLocationIcon, mercury, venus, earth, moon, mars, jupiter, ganymede, europa, callisto, io, saturn,
           titan, uran, neptune, asteroids, wormhole, giant_blue, giant_cyan, giant_green, giant_orange, giant_red,
           giant_violet, watery_A, watery_B, watery_C, watery_D, watery_E, watery_F, none = 999)

NAMED_ENUM(eRing, none, saturn, uran, random)

class SpaceLocation {
 public:
  SpaceLocation(std::string lID, float idistance, float angleInDeg, eSpaceLocationIcon iicon, float iscale,
                eLocation loc, bool orbits);

  std::string id;
  eSpaceLocationIcon icon;
  eLocation location;
  float scale;
  float distance;  // from the star
  float angle;     // around it, in radians
  eRing ring = eRing::none;
  bool orbit;  // it moves on an orbit of its own
  engine::Vec3 position{0};

  bool IsWormhole() const { return icon == eSpaceLocationIcon::wormhole; }
  bool Accesible() const { return location != eLocation::planet && location != eLocation::asteroidsBelt; }
  bool HasAtmosphere() const;
  bool HasSurface() const;
  bool IsCloud() const;
  bool HasRing() const { return ring != eRing::none; }
  eRing GetRing() const { return ring; }
  void AddRing(eRing r) { ring = r; }
  engine::Vec3 GetMapPosition() const;
  engine::Vec3 GetSpacePosition() const { return position; }
  void Orbit(float speed);  // radians to go on
};

}  // namespace game
