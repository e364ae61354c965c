#include "universe/screens/GalaxyMap.h"

#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/SpaceMapInitializer.h"

namespace game {
namespace {

constexpr float kStarRadius = 0.2f;
constexpr float kLabelDistance = 0.58f;  // there is room for the sign of the player

}  // namespace

BEHAVIOUR_TABLE(GalaxyMap) {
  table.Fields<&GalaxyMap::playerPos>();
}

Vec3 GalaxyMap::PlaceOf(const StarSystem& ss) {
  const Vec3 place = ss.GetPosition();
  return Vec3(place.x, place.z, place.y) * 2.0f;
}

void GalaxyMap::OnCreate() {
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList()) AddTag(*ss);
}

void GalaxyMap::OnEnable() {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (ss && playerPos) playerPos->Place().SetLocalPosition(PlaceOf(*ss) - Vec3(0, 0, 0.1f));
  SpaceMapInitializer::UpdateWormholeConnestions();
}

void GalaxyMap::AddTag(StarSystem& ss) {
  SceneObject& tag = SceneObject::Create(ss.id, &Object());
  tag.SetLayer(Object().Layer());
  tag.Place().SetLocalPosition(PlaceOf(ss));
  MapShapes::Star(tag, Vec3(0), kStarRadius * ss.GetScale(), ss.GetColor());
  MapShapes::Label(tag, {0, -kLabelDistance, -0.01f}, ss.GetMyName(), Theme::Get().colours.text);
  ss.gameObject = tag;
}

}  // namespace game
