/*
 * Turns the hull, ward and shield entries of a ship's plan into components on the top object of
 * its template. The shield is a child object with a ball of radius 1, which the generator on the
 * top object refers to. FitShield finds it through that generator and stretches the ball round a
 * box, so it can be called again for another box. AddHull also serves objects that are not whole
 * ships, such as turrets.
 */
#include "universe/ships/templates/ShipDefences.h"

#include "combat/hulls/EnergyShield.h"
#include "combat/hulls/RelayDamageCatcher.h"
#include "combat/hulls/Ward.h"
#include "graphics/MeshRenderer.h"
#include "physics/CapsuleCollider.h"
#include "physics/Layers.h"

namespace game {

namespace {

using engine::CapsuleCollider;
using engine::SceneObject;
using engine::Vec3;

constexpr float kShieldOverHull = 1.3f;

// A ball of radius 1 round the z axis: 15 rings of 28 points, from the pole at z = 1 to the one at
// z = -1. As the radius is 1, each position is its own normal too.
engine::MeshPtr MakeBubbleMesh() {
  constexpr uint32_t kRings = 14, kSides = 28;
  auto ball = std::make_shared<engine::Mesh>();
  std::vector<uint32_t>& corners = ball->submeshes.emplace_back();
  for (uint32_t ring = 0; ring <= kRings; ++ring) {
    for (uint32_t side = 0; side < kSides; ++side) {
      const float along = engine::kPi * float(ring) / kRings, round = 2 * engine::kPi * float(side) / kSides;
      ball->positions.push_back(
          {std::sin(along) * std::cos(round), std::sin(along) * std::sin(round), std::cos(along)});
      // The last side joins the first again: after side 27 comes (27 + 1) % 28 = 0. The last ring
      // starts no triangles, since no ring follows it.
      const uint32_t here = ring * kSides + side, next = ring * kSides + (side + 1) % kSides;
      if (ring < kRings) corners.insert(corners.end(), {here, here + kSides, next, next, here + kSides, next + kSides});
    }
  }
  ball->normals = ball->positions;
  return ball;
}

void AddShield(SceneObject& top, const engine::Json& data) {
  // One mesh and one material serve all shields, so a change to either shows on each of them.
  static const engine::MeshPtr mesh = MakeBubbleMesh();
  static const auto material = std::make_shared<engine::Material>("shield");
  SceneObject& bubble = SceneObject::CreateInactive("Shield", &top);
  auto& renderer = bubble.Add<engine::MeshRenderer>();
  renderer.mesh = mesh;
  renderer.SetMaterial(material);
  auto& collider = bubble.Add<CapsuleCollider>();  // a ball of radius 1, which the scale draws out
  collider.SetAlong(CapsuleCollider::Axis::z);
  collider.SetRadius(1);
  bubble.Add<EnergyShield>();

  auto& generator = top.Add<EnergyShieldGenerator>();
  generator.shieldObject = bubble;
  generator.maxCapacity = engine::JsonInt(data, "maxCapacity", generator.maxCapacity);
  generator.regeneration = engine::JsonInt(data, "regeneration", generator.regeneration);
}

// Round, since the ship that one sees rolls and its collider does not.
void AddSmallShipCollider(SceneObject& top, Vec3 size) {
  auto& collider = top.Add<CapsuleCollider>();
  collider.SetAlong(CapsuleCollider::Axis::z);
  collider.SetRadius(std::max(size.x, size.y) / 2);
  collider.SetHeight(size.z);
}

}  // namespace

Hull& AddHull(SceneObject& object, const engine::Json& fields) {
  auto& hull = object.Add<Hull>();
  object.SetLayer(engine::Layers::kHull);
  hull.myName = engine::JsonText(fields, "myName");
  // The hull's present value is the fallback here and below, so the component's own default stays
  // where the data gives none.
  hull.type = JsonEnum(fields, "type", hull.type);
  hull.radarType = JsonEnum(fields, "radarType", hull.radarType);
  hull.maxHP = engine::JsonInt(fields, "maxHP", hull.maxHP);
  hull.armor = engine::JsonInt(fields, "armor");
  hull.expl = JsonEnum(fields, "expl", hull.expl);
  hull.destroyOnDead = engine::JsonBool(fields, "destroyOnDead", hull.destroyOnDead);
  hull.radioOnDestroyed = JsonEnum(fields, "radioOnDestroyed", hull.radioOnDestroyed);
  hull.centerUpOffset = engine::JsonFloat(fields, "centerUpOffset");
  return hull;
}

void FitShield(SceneObject& ship, const engine::Bounds& hull) {
  const auto* generator = ship.Get<EnergyShieldGenerator>();
  if (!generator || !generator->shieldObject) return;
  // The ball has radius 1, so its scale is the half size of the bubble. A hull of 10 x 2 x 16
  // gives halves of 6.5, 1.3 and 10.4. The height is then raised to 6.5 * 0.7 = 4.55, so that a
  // flat ship does not get a flat bubble, and the length is kept no shorter than the width.
  const Vec3 half = hull.Size() / 2.0f * kShieldOverHull;
  const float across = std::max(half.x, half.y);
  engine::Transform& bubble = generator->shieldObject->Place();
  bubble.SetLocalPosition(hull.Center());
  bubble.SetLocalScale({across, std::max(half.y, across * 0.7f), std::max(half.z, across)});
}

void AddShipDefences(SceneObject& top, const ShipPlan& plan) {
  if (Lists(plan.data, "Hull")) AddHull(top, plan.Fields("Hull"));
  if (Lists(plan.data, "systems")) top.Add<RelayDamageCatcher>();
  if (Lists(plan.data, "Ward")) top.Add<Ward>().strength = engine::JsonInt(plan.Fields("Ward"), "strength", 1);
  if (Lists(plan.data, "EnergyShieldGenerator")) AddShield(top, plan.Fields("EnergyShieldGenerator"));
  // Comes after AddShield, whose generator it looks for. Without a shield it does nothing.
  FitShield(top, engine::Bounds::Around(Vec3(0), plan.recipe.size));
  if (plan.IsSmall()) AddSmallShipCollider(top, plan.recipe.size);
}

}  // namespace game
