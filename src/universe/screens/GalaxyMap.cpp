/*
 * Sets a spark and a name for each star system and looks for a side of the star where no wormhole
 * line crosses the name. OnCreate makes these tags once, while OnEnable moves the player's sign to
 * the current star and has the connections updated. PlaceOf is the conversion that tags, sign and
 * the search for a side share, so they agree with each other.
 */
#include "universe/screens/GalaxyMap.h"

#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/SpaceMapInitializer.h"

namespace game {
namespace {

constexpr float kSparkRadius = 0.19f;
constexpr float kBesideStar = 0.62f, kBesidePlayer = 0.72f;

// A side that has no line; right and left read best.
Vec2 FreeSideOf(const StarSystem& ss) {
  std::vector<StarSystemPtr> neighbours;
  SpaceMap::GetNeighbourStars(ss.id, neighbours);
  const auto crowding = [&](Vec2 side) {
    // The value is the cosine of the angle to the nearest line, from 1 for a line right along the
    // side to -1. A star without neighbours keeps -1, so its name goes to the right.
    float nearest = -1;
    for (const StarSystemPtr& other : neighbours) {
      const Vec3 way = (GalaxyMap::PlaceOf(*other) - GalaxyMap::PlaceOf(ss)) * Vec3(1, 1, 0);
      nearest = std::max(nearest, glm::dot(Vec2(engine::Normalized(way)), side));
    }
    constexpr float kAcross = 0.4f;  // above or below its star, a name reaches out to both sides
    return side.x == 0 ? nearest + kAcross : nearest;
  };
  // 0.7 means about 46 degrees. Above and below carry 0.4 more, so there a line must be about 73
  // degrees away.
  constexpr float kClear = 0.7f;  // the cosine of the least angle to a line
  const std::array sides{Vec2(1, 0), Vec2(-1, 0), glm::normalize(Vec2(-1, -0.4f)),
                         Vec2(0, 1), Vec2(0, -1), glm::normalize(Vec2(1, -0.4f))};
  const auto clear = std::ranges::find_if(sides, [&](Vec2 side) { return crowding(side) < kClear; });
  // When no side is clear, the least crowded one is taken.
  return clear != sides.end() ? *clear : std::ranges::min(sides, {}, crowding);
}

}  // namespace

BEHAVIOUR_TABLE(GalaxyMap) {
  table.Fields<&GalaxyMap::playerPos>();
}

Vec3 GalaxyMap::PlaceOf(const StarSystem& ss) {
  const Vec3 place = ss.GetPosition();
  // Swaps height and depth and doubles the size: (1, 2, 3) becomes (2, 6, 4).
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
  MapShapes::Spark(tag, kSparkRadius * ss.GetScale(), ss.GetColor());
  const Vec2 side = FreeSideOf(ss);
  const float distance = &ss == SpaceMap::GetCurrentStarSystem().get() ? kBesidePlayer : kBesideStar * ss.GetScale();
  Text3D& name = MapShapes::Label(tag, Vec3(side * distance, -0.01f), ss.GetMyName(), Theme::Get().colours.text);
  name.format.style = engine::FontStyle::bold;
  using enum engine::TextAnchor;
  // The text is anchored at the edge that faces the star, so a long name grows away from it.
  name.format.anchor = side.x > 0 ? middleLeft : side.x < 0 ? middleRight : side.y > 0 ? lowerCenter : upperCenter;
  ss.gameObject = tag;
}

}  // namespace game
