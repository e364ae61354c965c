/*
 * Finds where weapons go on a ship's model. The constructor keeps the model's triangles, its
 * turrets and the forward muzzles of its right side. Rails, hard points and the nose are found by
 * probing the triangles: Chord finds how far the ship reaches along z at some x, and Thickness how
 * far it reaches up and down at one point. Left-hand places are mirror images of right-hand ones.
 */
#include "universe/ships/templates/WeaponPlaces.h"

#include "scenery/models/ModelStore.h"

namespace game {

namespace {

using engine::Vec2;
using engine::Vec3;

constexpr int kChordSteps = 40;

bool IsMuzzleOf(const ModelAnchors::Turret& turret, Vec3 muzzle) {
  const ModelRecipe* recipe = ModelStore::Get().Recipes().Find(turret.model);
  return recipe && std::ranges::any_of(recipe->anchors.guns, [&](Vec3 own) {
           // Brings the turret's own gun into the ship's space and allows 0.3 between the two
           // points.
           return glm::distance(Vec3(turret.place * engine::Vec4(own, 1)), muzzle) < 0.3f;
         });
}

// Of the triangle, straight above or below a point.
std::optional<float> HeightAt(const ModelTriangle& triangle, float x, float z) {
  const auto& [a, b, c] = triangle.at;
  const auto area = [x, z](Vec3 p, Vec3 q) { return (p.x - x) * (q.z - z) - (q.x - x) * (p.z - z); };
  // Each weight is the signed area opposite a corner. Dividing by the sum makes the test
  // independent of the triangle's winding, and a negative share means that the point is outside. A
  // sum near zero is a triangle seen edge-on from above, which has no single height.
  const Vec3 weights(area(b, c), area(c, a), area(a, b));
  const float sum = weights.x + weights.y + weights.z;
  if (std::abs(sum) < 1e-6f || std::min({weights.x / sum, weights.y / sum, weights.z / sum}) < 0) return std::nullopt;
  return glm::dot(weights, Vec3(a.y, b.y, c.y)) / sum;
}

}  // namespace

WeaponPlaces::WeaponPlaces(const ModelRecipe& ship) : size_(ship.size) {
  const ModelBuilder builder(ModelStore::Get().Recipes());
  const ModelAnchors anchors = builder.Anchors(ship);
  shape_ = builder.Shape(ship);
  turrets_ = anchors.turrets;
  for (const Vec3 muzzle : anchors.guns) {
    const auto ownsIt = [muzzle](const ModelAnchors::Turret& turret) { return IsMuzzleOf(turret, muzzle); };
    // Muzzles on the centre line or behind the middle are left out as well. The turrets must be
    // set before this loop, which checks against them.
    if (muzzle.x > 0 && muzzle.z > 0 && std::ranges::none_of(turrets_, ownsIt)) muzzles_.push_back(muzzle);
  }
}

std::optional<WeaponPlaces::Span> WeaponPlaces::Thickness(float x, float z) const {
  std::optional<Span> span;
  for (const ModelTriangle& triangle : shape_)
    if (const auto y = HeightAt(triangle, x, z))
      span = span ? Span{std::min(span->from, *y), std::max(span->to, *y)} : Span{*y, *y};
  return span;
}

WeaponPlaces::Span WeaponPlaces::Chord(float& x) const {
  // Tries x, then a half, a quarter and an eighth of it. The caller's x changes too, so that its
  // place lies on the ship.
  for (int tries = 0; tries < 4; ++tries, x /= 2) {
    std::optional<Span> chord;
    for (int step = 0; step <= kChordSteps; ++step) {
      // Goes from front to back, from 0.6 to -0.6 of the length; for a ship 20 long that is 12 to
      // -12 in steps of 0.6. The first hit stays as `to` and the last becomes `from`, so gaps
      // between them are bridged.
      const float z = size_.z * (0.6f - 1.2f * float(step) / kChordSteps);
      if (Thickness(x, z)) chord = Span{z, chord ? chord->to : z};
    }
    if (chord) return *chord;
  }
  return {0, 0};
}

Vec3 WeaponPlaces::Below(float x, float share) const {
  // Has to come first, since it may move x. On a chord from -4 to 6, a share of 0.2 gives z = 4.
  // In a gap of the model the height falls back to 0.
  const Span chord = Chord(x);
  const float z = engine::Lerp(chord.to, chord.from, share);
  return {x, Thickness(x, z).value_or(Span{0, 0}).from, z};
}

std::vector<Vec3> WeaponPlaces::NextMuzzles(int count) {
  const Vec3 nose = Below(0, 0);
  std::vector<Vec3> places;
  for (int pair = 0; pair < count / 2; ++pair) {
    const size_t known = std::max<size_t>(muzzles_.size(), 1), index = nextMuzzle_++;
    // With two known muzzles, the fourth pair has index 3: it uses muzzle 1 again, 3 / 2 = 1 step
    // of 0.4 further out. With none known, pairs start 0.4 beside the nose, as both barrels would
    // otherwise share one point.
    const Vec3 beside(0.4f * float(index / known + muzzles_.empty()), 0, 0);  // where a muzzle is used again
    const Vec3 right = (muzzles_.empty() ? nose : muzzles_[index % known]) + beside;
    places.insert(places.end(), {right, right * Vec3(-1, 1, 1)});
  }
  if (count % 2) places.push_back(nose);
  return places;
}

std::vector<Vec3> WeaponPlaces::Rails(int count) const {
  constexpr Vec3 kHanging(0, -0.3f, 0);
  std::vector<Vec3> places;
  for (int pair = 0; pair < count / 2; ++pair) {
    // On a ship 10 wide, the first pair hangs at x = 2.7 and the second at 3.2, unless Chord moves
    // them inward.
    const Vec3 right = Below(size_.x * (0.27f + 0.05f * float(pair)), 0.45f) + kHanging;
    places.insert(places.end(), {right, right * Vec3(-1, 1, 1)});
  }
  if (count % 2) places.push_back(Below(0, 0.5f) + kHanging);
  return places;
}

Vec3 WeaponPlaces::HardPoint(int index, int count) const {
  // Of three, index 0 is on the right, 1 on the left and 2 under the belly.
  if (count % 2 && index == count - 1) return Below(0, 0.28f);
  return Below(size_.x * 0.19f, 0.2f) * Vec3(index % 2 ? -1 : 1, 1, 1);
}

WeaponPlaces::Turret WeaponPlaces::RearTurret() const {
  const auto rearmost = std::ranges::min_element(turrets_, {}, [](const auto& turret) { return turret.place[3].z; });
  if (rearmost != turrets_.end()) return {rearmost->model, rearmost->place, int(rearmost - turrets_.begin())};
  Vec3 at = Below(0, 0.7f);
  // Below gives the underside, so the turret is lifted to the top of the skin. The index stays -1,
  // as the model has no such turret.
  at.y = Thickness(0, at.z).value_or(Span{0, 0}).to;
  return {"turret_light", PlaceMatrix({at, {0, 180, 0}})};
}

}  // namespace game
