/*
 * Adds half of the map's x and y to the starting place, whose depth stays as it was.
 */
#include "universe/screens/MapBackground.h"

namespace game {

BEHAVIOUR_TABLE(MapBackground) {
  table.Fields<&MapBackground::map>();
}

void MapBackground::OnLateFrame() {
  if (!map) return;
  const Vec3 place = home + Vec3(Vec2(map->Place().LocalPosition()) * 0.5f, 0);
  if (place != Place().LocalPosition()) Place().SetLocalPosition(place);
}

}  // namespace game
