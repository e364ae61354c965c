/*
 * Holds a place's polar coordinates around its star and derives its position from them. The kind's
 * number alone answers what the place is like.
 */
#include "universe/galaxy/SpaceLocation.h"

#include "universe/galaxy/SpaceMap.h"

namespace game {

SpaceLocation::SpaceLocation(std::string lID, float idistance, float angleInDeg, eSpaceLocationIcon iicon, float iscale,
                             eLocation loc, bool orbits)
    : id(std::move(lID)),
      icon(iicon),
      location(loc),
      scale(iscale),
      distance(idistance),
      angle(angleInDeg * engine::kDegrees),
      orbit(orbits) {
  Orbit(0);
}

bool SpaceLocation::HasAtmosphere() const {
  // From 20 on come surfaces and clouds; Mercury is the one surface taken out.
  return int(location) > 19 && location != eLocation::surface_mercury;
}
bool SpaceLocation::HasSurface() const {
  const int kind = int(location);
  return (kind >= 20 && kind <= 53) || (kind >= 154 && kind <= 194);
}
bool SpaceLocation::IsCloud() const {
  return int(location) >= 54 && int(location) <= 144;
}

engine::Vec3 SpaceLocation::GetMapPosition() const {
  return SpaceMap::Space2Map(position);
}

void SpaceLocation::Orbit(float speed) {
  angle += speed;
  // Computed anew from angle and distance, so repeated steps do not drift off the circle. A step
  // of 0 just sets the position, as the constructor does.
  position = engine::Vec3(std::cos(angle), std::sin(angle), 0) * distance;
}

}  // namespace game
