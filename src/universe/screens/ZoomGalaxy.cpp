#include "universe/screens/ZoomGalaxy.h"

#include "ui/scrolling/MUI_Scroll.h"
#include "universe/galaxy/StarSystem.h"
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
  if (!signs) return;
  for (SceneObject* sign : signs->Children()) sign->Place().SetLocalScale(height / kHeightOfScreen);
}

}  // namespace game
