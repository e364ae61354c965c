// Where things are drawn on the map of a star system. Bodies and signs are shown far larger than they are, so at their
// true places they would lie on each other. Each takes a disc of the screen instead: what belongs to a planet stands
// around it, in the direction in which it really is, and all discs are then spread apart. A planet keeps room for its
// name with a row of small discs; other names take the freest spot beside what they name.
#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "base/Math.h"
#include "state/player/Handles.h"
#include "universe/screens/DiscSpreader.h"

namespace game {

class MapLayout {
 public:
  // Anew for the current star system, whose map may be as large as that many units of the screen. Buttons cover
  // `corner` of it, at the lower left.
  static void Arrange(engine::Vec2 room, engine::Vec2 corner);
  // With these fleets in place of its own.
  static void Arrange(engine::Vec2 room, const std::vector<FleetPtr>& fleets, engine::Vec2 corner = engine::Vec2(0));

  // Places on the map, in its own units. All orbits are drawn a little wider, so that the inner ones clear the star.
  static engine::Vec3 FromSpace(engine::Vec3 position);
  static engine::Vec3 ToSpace(engine::Vec3 place);  // the other way round
  static float OrbitRadius(float distance);
  static float Flattening();  // of orbits: height by width
  static engine::Vec3 PlaceOf(const SpaceLocation& location);
  static engine::Vec3 PlaceOf(Fleet& fleet);
  static engine::Vec3 PlaceAt(engine::Vec3 spacePosition);  // of the fleet or place that is there, if any
  static float RadiusOf(const SpaceLocation& body);
  static float StarRadius();
  static bool IsFreePlace(const SpaceLocation& place);  // one that the player can jump to while no fleet is there

  // Finds and keeps the room for a name of this size beside a body or sign. The result is the way from the middle of
  // that to the name's; all in units of the screen, before any zoom.
  static engine::Vec2 TakeRoomForName(const SpaceLocation& place, engine::Vec2 size);
  // The same beside a fleet's sign on an enlarged map, where there is more of it. None when others are in the way.
  static std::optional<engine::Vec2> TakeRoomForName(const Fleet& fleet, engine::Vec2 size, float zoomed);

  static float Scale() { return scale * zoom; }  // units of the screen for one of the map
  // What signs are scaled by, to keep their size on the screen.
  static float SignScale() { return 1 / Scale(); }
  static void SetZoom(float z) { zoom = z; }

 private:
  struct NameBox {
    engine::Vec2 center, half;
    engine::Vec2 anchor;  // what it hangs on: when the map is enlarged, it stays as far from there
  };

  static void FitInto(const StarSystem& ss);
  static void AddPlace(const StarSystem& ss, const SpaceLocation& place);
  static void KeepRoomForName(int planet, const std::string& name);
  static void AddFleet(const StarSystem& ss, Fleet& fleet, bool isPlayers);
  static int AddDiscFor(const StarSystem& ss, const SpaceLocation& place, float radius, float lightness);
  static engine::Vec3 PlaceOfDisc(int number);
  static void KeepNamesOff(engine::Vec2 center, float radius);
  static float CoveredBy(const NameBox& name, int named);
  static bool IsFree(const NameBox& name, float zoomed);

  static inline DiscSpreader discs;  // in units of the screen
  static inline std::unordered_map<const SpaceLocation*, int> placeDiscs;
  static inline std::unordered_map<const Fleet*, int> fleetDiscs;
  static inline std::vector<NameBox> names;
  static inline engine::Vec2 halfRoom{1};
  static inline float scale = 1, zoom = 1;
  static inline float stretch = 1;   // of the height, on a narrow map
  static inline float bodySize = 1;  // smaller there
};

}  // namespace game
