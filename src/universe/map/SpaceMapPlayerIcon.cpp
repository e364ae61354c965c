/*
 * Moves the icon to the player's place on the map when enabled, and keeps its own depth.
 */
#include "universe/map/SpaceMapPlayerIcon.h"

#include "state/Player.h"
#include "universe/map/MapLayout.h"

namespace game {

BEHAVIOUR_TABLE(SpaceMapPlayerIcon) {}

void SpaceMapPlayerIcon::OnEnable() {
  const Vec3 place = MapLayout::PlaceAt(Player::spacePosition);
  Place().SetLocalPosition({place.x, place.y, Place().LocalPosition().z});
}

}  // namespace game
