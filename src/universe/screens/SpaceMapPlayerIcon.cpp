/*
 * Moves its object to the player's place at each enabling and leaves the depth as it was built.
 */
#include "universe/screens/SpaceMapPlayerIcon.h"

#include "state/player/Player.h"
#include "universe/screens/MapLayout.h"

namespace game {

BEHAVIOUR_TABLE(SpaceMapPlayerIcon) {}

void SpaceMapPlayerIcon::OnEnable() {
  const Vec3 place = MapLayout::PlaceAt(Player::spacePosition);
  Place().SetLocalPosition({place.x, place.y, Place().LocalPosition().z});
}

}  // namespace game
