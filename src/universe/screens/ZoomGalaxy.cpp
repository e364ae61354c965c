/*
 * Moves the galaxy's map along its depth, where a greater depth shows more of it. MoveTo is where
 * the depth is limited and passed on to the scroll speed, the width of the lines and the size of
 * the signs, so that these stay in step.
 */
#include "universe/screens/ZoomGalaxy.h"

#include "graphics/Screen.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/GalaxyMap.h"
#include "universe/screens/UniverseStarmap.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

constexpr float kHeightSeen = 1.155f;  // for each unit of depth
constexpr float kHeightOfScreen = 10;

}  // namespace

BEHAVIOUR_TABLE(ZoomGalaxy) {
  table.Fields<&ZoomGalaxy::min, &ZoomGalaxy::max, &ZoomGalaxy::scroll, &ZoomGalaxy::signs>();
}

void ZoomGalaxy::ZoomTo(const StarSystem& ss) {
  Place().SetLocalPosition({0, 0, Place().LocalPosition().z});
  MoveTo(ss.GetPosition().y + ss.GetScale() * 1.73f + 10);
}

void ZoomGalaxy::ShowAll() {
  constexpr Vec2 kRoomForNames{3.2f, 1};  // units of the screen, at each side
  Vec2 low(INFINITY), high(-INFINITY);
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList()) {
    low = glm::min(low, Vec2(GalaxyMap::PlaceOf(*ss)));
    high = glm::max(high, Vec2(GalaxyMap::PlaceOf(*ss)));
  }
  // With no star systems the bounds are still reversed, and the view stays as it is.
  if (!scroll || low.x > high.x) return;
  // At an aspect of 1.78 this leaves 11.4 by 8 units between the margins. The lower limit of 1
  // keeps a narrow screen from dividing by zero or less.
  const Vec2 room = glm::max(Vec2(engine::Screen::Aspect(), 1) * kHeightOfScreen - 2.0f * kRoomForNames, Vec2(1));
  const Vec2 unit = (high - low) / room;
  // This is the reverse of the height in MoveTo: 6 map units for each unit of the screen need a
  // depth of about 51.9. MoveTo still keeps it between min and max.
  MoveTo(std::max(unit.x, unit.y) * kHeightOfScreen / kHeightSeen);
  scroll->ScrollTo((low.x + high.x) / 2, (low.y + high.y) / 2);
}

void ZoomGalaxy::OnFrame() {
  const float change = ZoomMap::GetInput();
  if (change != 0) MoveTo(Place().LocalPosition().z - change);
}

void ZoomGalaxy::MoveTo(float depth) {
  const Vec3 place = Place().LocalPosition();
  depth = std::clamp(depth, min, max);
  Place().SetLocalPosition({place.x, place.y, depth});
  const float height = kHeightSeen * depth;
  if (scroll) scroll->speed = height;
  UniverseStarmap::SetUnit(height / kHeightOfScreen);
  if (!signs) return;
  for (SceneObject* sign : signs->Children()) sign->Place().SetLocalScale(height / kHeightOfScreen);
}

}  // namespace game
