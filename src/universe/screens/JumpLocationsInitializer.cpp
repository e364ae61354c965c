/*
 * Rebuilds the places to tap in the current star system each time it is enabled. A free place
 * without a visible fleet gets a sign of its own, and a planet or moon with an orbit gets a disc
 * without a picture. Both carry a JumpLocationIcon, which hands the tap on to the fleet window.
 * Positions are read from MapLayout, so its Arrange has to run before this for the signs to lie
 * where they were spread.
 */
#include "universe/screens/JumpLocationsInitializer.h"

#include "flight/pad/ControllerSelectable.h"
#include "physics/BoxCollider.h"
#include "universe/fleets/Fleet.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/FleetWindow.h"
#include "universe/screens/JumpLocationIcon.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

constexpr float kPlaceDepth = 0.5f;
constexpr float kPlaceTouch = 0.64f;

// The sign of whoever is there stands for the place. One who hides has none.
bool IsTaken(const StarSystem& ss, const SpaceLocation& place) {
  return std::ranges::any_of(ss.fleets, [&place](const FleetPtr& fleet) {
    return !fleet->IsHidden() && fleet->GetSpaceLocationID(true) == place.id;
  });
}

}  // namespace

BEHAVIOUR_TABLE(JumpLocationsInitializer) {
  table.Fields<&JumpLocationsInitializer::fleetWindow>();
}

void JumpLocationsInitializer::OnEnable() {
  // The old signs go at once, as the star system or its fleets may have changed since.
  if (parent) SceneObject::DestroyNow(parent.Get());
  parent = SceneObject::Create("JumpLocations", &Object());
  parent->SetLayer(Object().Layer());
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (!ss) return;
  for (const SpaceLocationPtr& place : ss->loc) {
    if (place->location == eLocation::planet) AddBody(*ss, *place);
    // A planet or moon never passes IsFreePlace, so it gets its disc above but no sign here.
    if (!MapLayout::IsFreePlace(*place) || IsTaken(*ss, *place)) continue;
    SceneObject& sign = SceneObject::Create(place->id, parent.Get());
    sign.SetLayer(parent->Layer());
    sign.SetTag(ZoomMap::kSign);
    sign.Place().SetLocalPosition(MapLayout::PlaceOf(*place) + Vec3(0, 0, kPlaceDepth));
    sign.Place().SetLocalScale(MapLayout::SignScale());
    sign.Add<BoxCollider>().SetSize({kPlaceTouch, kPlaceTouch, 0});
    sign.Add<ControllerSelectable>();
    auto& icon = sign.Add<JumpLocationIcon>();
    icon.fleetWindow = fleetWindow;
    icon.Setup(place);
    // Fields and wormholes have signs of their own already.
    if (place->icon == eSpaceLocationIcon::none)
      MapShapes::Icon(sign, "map/place", Vec3(0), 0.36f, Theme::Get().colours.secondText);
  }
}

// A tap on a planet or moon means its orbit, or whoever is there.
void JumpLocationsInitializer::AddBody(const StarSystem& ss, const SpaceLocation& body) {
  // For "P3" this is "P3_o". A body without such a place cannot be tapped.
  const SpaceLocationPtr orbit = ss.GetLocation(body.id + "_o");
  if (!orbit) return;
  SceneObject& disc = SceneObject::Create(body.id, parent.Get());
  disc.SetLayer(parent->Layer());
  disc.Place().SetLocalPosition(MapLayout::PlaceOf(body) + Vec3(0, 0, kPlaceDepth + 0.1f));
  // RadiusOf is in units of the map already, so the disc is not scaled like the signs.
  disc.Add<BoxCollider>().SetSize({Vec2(2 * MapLayout::RadiusOf(body)), 0});
  disc.Add<ControllerSelectable>();
  auto& icon = disc.Add<JumpLocationIcon>();
  icon.fleetWindow = fleetWindow;
  // The orbit is handed over, not the body, because Click compares this id with those of the
  // fleets.
  icon.Setup(orbit);
}

}  // namespace game
