/*
 * Builds a ribbon object and feeds it points late in each frame. Create adds the ribbon and the
 * component that drives it; OnEnable empties the points, and OnLateFrame ages them, cuts the tail
 * and puts a point at the object's place in front. A point's `along` runs from 0 when it is made
 * to 1 after `life` seconds.
 */
#include "mission/effects/EngineTrail.h"

#include "mission/effects/EffectData.h"
#include "mission/effects/Sprites.h"
#include "scene/Time.h"

namespace game {
namespace {

constexpr size_t kTrailPieces = 8;
// OnLateFrame cuts the list to at most 9 points and may then insert one more, so the ribbon needs
// room for 10.
static_assert(kTrailPieces + 2 <= engine::Ribbon::kRoom);

}  // namespace

BEHAVIOUR_TABLE(EngineTrail) {
  table.Fields<&EngineTrail::life, &EngineTrail::ribbon>();
}

EngineTrail& EngineTrail::Create(engine::SceneObject& parent, engine::Vec3 at, float radius,
                                 std::optional<engine::Color> color) {
  constexpr float kClearing = 30;  // the chase camera flies right through its own ship's
  const engine::Json& data = EffectData("engine_trail");
  engine::SceneObject& object = engine::SceneObject::Create("Trail", &parent);
  object.Place().SetLocalPosition(at);
  auto& ribbon = object.Add<engine::Ribbon>();
  ribbon.SetMaterial(Sprites::Light());
  ribbon.values = engine::Vec4(0, Sprites::ValuesOf(eSprite::trail));
  ribbon.color = color.value_or(EffectColor(data, "color", {}));
  ribbon.width = engine::Vec2(1, 0.65f) * radius * 2.0f;
  ribbon.clearing = kClearing;
  auto& trail = object.Add<EngineTrail>();
  trail.ribbon = ribbon;
  trail.life = engine::JsonFloat(data, "life", 1);
  return trail;
}

void EngineTrail::OnEnable() {
  if (ribbon) ribbon->points.clear();
}

// The first point stays at the engine; the others are left behind, and age.
void EngineTrail::OnLateFrame() {
  if (!ribbon) return;
  auto& points = ribbon->points;
  for (auto& point : points) point.along = std::min(point.along + engine::Time::Delta() / life, 1.0f);
  if (points.size() > kTrailPieces) points.resize(kTrailPieces + 1);
  // A point is left behind when the second is 1/8 of the life older than the first, with a life of
  // 1 every 0.125 seconds. Otherwise the first is replaced, so that it only moves along with the
  // engine. An empty list counts as leaving a point, which keeps the erase below from running on
  // it.
  const bool leavesPoint = points.size() < 2 || points[1].along - points[0].along >= 1.0f / kTrailPieces;
  if (!leavesPoint) points.erase(points.begin());
  points.insert(points.begin(), {Place().Position(), 0});
}

}  // namespace game
