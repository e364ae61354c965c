// Where things are drawn on the map of a star system. Planets and moons are shown far larger than they are, so what
// belongs to one would lie on its picture: orbits and moons are spread around it instead, in the order in which they
// really stand, and bases on its ground are drawn on its disc.
#pragma once

#include <string>
#include <unordered_map>

#include "base/Math.h"
#include "state/player/Handles.h"

namespace game {

class MapLayout {
 public:
  // Anew for the current star system, whose map may be as large as that many units of the screen.
  static void Arrange(engine::Vec2 room);

  // Places on the map, in its own units. All orbits are drawn a little wider, so that the inner ones clear the star.
  static engine::Vec3 FromSpace(engine::Vec3 position);
  static float OrbitRadius(float distance);
  static engine::Vec3 PlaceOf(const SpaceLocation& location);
  static engine::Vec3 PlaceAt(engine::Vec3 spacePosition);  // also for what flies
  static float RadiusOf(const SpaceLocation& body);

  static float Scale() { return scale * zoom; }  // units of the screen for one of the map
  // What signs are scaled by, to keep their size on the screen.
  static float SignScale() { return 1 / Scale(); }
  static void SetZoom(float z) { zoom = z; }

 private:
  static void Surround(const StarSystem& ss, const SpaceLocation& body);
  static engine::Vec3 KeepOffBodies(const StarSystem& ss, engine::Vec3 place);

  static inline std::unordered_map<const SpaceLocation*, engine::Vec3> places;
  static inline float scale = 1, zoom = 1;
  static inline float bodyRadius = 1;  // of a planet with scale 1
};

}  // namespace game
