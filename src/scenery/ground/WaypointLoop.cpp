/*
 * Finds the waypoint to start from and the one that follows it, while the waypoint objects
 * themselves are switched off at the start. Empty entries are passed over in the search for the
 * nearest.
 */
#include "scenery/ground/WaypointLoop.h"

#include "base/Numbers.h"

namespace game {

BEHAVIOUR_TABLE(WaypointLoop) {
  table.Fields<&WaypointLoop::point>();
}

void WaypointLoop::OnStart() {
  for (const auto& node : point)
    if (node) node->SetActive(false);
}

engine::SceneObject* WaypointLoop::FindNearestNode(const engine::SceneObject& t0) const {
  engine::SceneObject* nearest = nullptr;
  // Squares are compared, which spares the root. They are kept in an int, so a reach must stay
  // below 46341; 9000 gives 81 million.
  int best = Reach() * Reach();
  for (const auto& node : point) {
    if (!node) continue;
    const engine::Vec3 way = node->Place().Position() - t0.Place().Position();
    if (!(glm::dot(way, way) < float(best))) continue;
    best = engine::ToInt(glm::dot(way, way));
    nearest = node.Get();
  }
  return nearest;
}

engine::SceneObject* WaypointLoop::GetNextNode(const engine::SceneObject* t0) const {
  for (size_t i = 0; t0 && i < point.size(); ++i)
    if (point[i] == t0) return point[(i + 1) % point.size()].Get();
  // Reached for a null t0 too, so callers may pass on the result of FindNearestNode unchecked.
  return nullptr;
}

}  // namespace game
