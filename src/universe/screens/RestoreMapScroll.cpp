/*
 * Scrolls a map to where the player is: to a place within the star system, or to the current
 * system in the galaxy, which is zoomed to it as well. Without a current system the place stays
 * zero.
 */
#include "universe/screens/RestoreMapScroll.h"

#include "state/player/Player.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/GalaxyMap.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/ZoomGalaxy.h"

namespace game {

BEHAVIOUR_TABLE(RestoreMapScroll) {
  table.Fields<&RestoreMapScroll::type, &RestoreMapScroll::galaxyZoom>();
}

void RestoreMapScroll::Scroll() {
  Vec3 place(0);
  if (type == eMapScroll::solarSystem || type == eMapScroll::solarSystemBackground) {
    place = MapLayout::PlaceAt(Player::spacePosition) * MapLayout::Scale();
  } else if (const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem()) {
    place = GalaxyMap::PlaceOf(*ss);
    place.z = 0;
    if (galaxyZoom) galaxyZoom->ZoomTo(*ss);
  }
  // Backgrounds go only half as far as the map, which makes them look farther away.
  if (type == eMapScroll::solarSystemBackground || type == eMapScroll::galaxyMapBackground) place *= 0.5f;
  if (MUI_Scroll* const scroll = Object().Get<MUI_Scroll>()) {
    scroll->ScrollTo(place.x, place.y);  // no farther than its edge
  } else {
    // The content moves against the place: for one at 3, 1 it goes to -3, -1 and keeps its depth.
    Place().SetLocalPosition({-place.x, -place.y, Place().LocalPosition().z});
  }
}

}  // namespace game
