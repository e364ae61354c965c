/*
 * Keeps a line from the player's icon to the chosen place. OnFrame builds it again when that place
 * or the size of signs has changed, or when the line was hidden. Draw also serves other lines, if
 * their object has both a MeshRenderer and a MapPath.
 */
#include "universe/screens/PlayerMapPath.h"

#include "graphics/MeshRenderer.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/MapPath.h"

namespace game {
namespace {

constexpr float kRouteWidth = 0.17f, kPathDepth = 0.45f;
constexpr float kFromSigns = 0.5f;  // the line leaves room for the signs at its ends

}  // namespace

BEHAVIOUR_TABLE(PlayerMapPath) {
  table.Fields<&PlayerMapPath::start, &PlayerMapPath::destination>();
}

void PlayerMapPath::Draw(SceneObject& line, Vec3 from, Vec3 to, float width) {
  const float unit = MapLayout::SignScale();
  const Vec3 way(to.x - from.x, to.y - from.y, 0);
  const float length = glm::length(way);
  const bool isSeen = length > 2 * kFromSigns * unit;
  line.Get<MeshRenderer>()->SetEnabled(isSeen);
  if (!isSeen) return;
  // Each end is cut by 0.5 units of the screen: with a unit of 0.5, a way of 3 loses 0.25 at both
  // ends and 2.5 remain. The check above also keeps a length of zero out of this division.
  const Vec3 end = way / length * kFromSigns * unit;
  from = Vec3(from.x, from.y, kPathDepth) + end;
  to = Vec3(to.x, to.y, kPathDepth) - end;
  MapPath& path = *line.Get<MapPath>();
  path.width = width * unit;
  // The middle point adds no bend, but BuildPath does nothing with fewer than three.
  path.BuildPath(std::array{from, (from + to) / 2.0f, to});
}

void PlayerMapPath::OnEnable() {
  Object().Get<MeshRenderer>()->SetEnabled(false);
  if (destination) destination->SetActive(false);
}

void PlayerMapPath::OnFrame() {
  if (!start || !destination) return;
  const bool isShown = Object().Get<MeshRenderer>()->IsEnabled();
  if (!destination->IsActive()) {
    if (isShown) Object().Get<MeshRenderer>()->SetEnabled(false);
    return;
  }
  const Vec3 place = destination->Place().LocalPosition();
  if (isShown && glm::distance(place, oldDestination) < 0.001f && builtFor == MapLayout::SignScale()) return;
  oldDestination = place;
  builtFor = MapLayout::SignScale();
  Draw(Object(), start->Place().LocalPosition(), place, kRouteWidth);
}

}  // namespace game
