// What casts hit, and when triggers tell.
#include <gmock/gmock.h>

#include "app/App.h"
#include "physics/BoxCollider.h"
#include "physics/CapsuleCollider.h"
#include "physics/MeshCollider.h"
#include "physics/Physics.h"
#include "physics/SphereCollider.h"
#include "scene/Behaviour.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr float kFar = 1000;

// Place and layer are set before the collider is added, so it starts out where it belongs.
template <class T>
T& Make(const char* name, Vec3 position, int layer = 0) {
  SceneObject& object = SceneObject::Create(name);
  object.SetLayer(layer);
  object.Place().SetPosition(position);
  return object.Add<T>();
}

// A square of two triangles with sides of 2, drawn from above.
std::shared_ptr<Mesh> Floor(float height = 0) {
  auto mesh = std::make_shared<Mesh>();
  mesh->positions = {{-1, height, -1}, {-1, height, 1}, {1, height, 1}, {1, height, -1}};
  // Each submesh holds one triangle, and both share the diagonal from corner 0 to corner 2. The
  // order of the corners makes the upper side the front.
  mesh->submeshes = {{0, 1, 2}, {0, 2, 3}};
  return mesh;
}

// Gives the name and distance of the hit, such as "near 4.50", or an empty text for a miss.
std::string Hit(Vec3 from, Vec3 direction, LayerMask mask = Layers::kAll, float length = kFar) {
  RayHit hit;
  if (!Physics::Raycast({from, direction}, length, mask, hit)) return "";
  return fmt::format("{} {:.2f}", hit.object->GetName(), hit.distance);
}

TEST(Physics, ARayHitsTheNearestColliderOfItsMask) {
  Make<BoxCollider>("near", {0, 0, 5}, Layers::kHull);
  Make<SphereCollider>("far", {0, 0, 9}, Layers::kGround);
  // The box reaches half a unit from its centre, so its near side is at 4.5.
  EXPECT_EQ("near 4.50", Hit({0, 0, 0}, kForward));
  // An unknown layer name adds nothing to the mask, and alone it leaves a mask that hits nothing.
  EXPECT_EQ("far 8.50", Hit({0, 0, 0}, kForward, Layers::Mask({"Ground", "Unknown"})));
  EXPECT_EQ("", Hit({0, 0, 0}, kForward, Layers::Mask("Unknown")));
  EXPECT_EQ("", Hit({0, 0, 0}, kForward, Layers::kAll, 4.4f));
  // A ray without length hits nothing, even when it starts right on the side of the box.
  EXPECT_EQ("", Hit({0, 0, 4.5f}, kForward, Layers::kAll, 0));
}

TEST(Physics, WhatContainsTheStartIsNotHitNorAreTriggersNorBacksOfTriangles) {
  Make<BoxCollider>("box", {0, 0, 0}).SetSize({9, 9, 9});
  Make<SphereCollider>("ball", {0, 0, 0}).SetRadius(8);
  Make<CapsuleCollider>("capsule", {0, 0, 0}).SetHeight(20);
  Make<BoxCollider>("trigger", {0, 0, 12}).SetTrigger(true);
  // The ray starts inside all three solid shapes and then passes through the trigger at 12.
  EXPECT_EQ("", Hit({0, 0, 0}, kForward));
  // From outside, the ball's surface at 8 is met first, ahead of the box's at 4.5.
  EXPECT_EQ("ball 12.00", Hit({0, 0, 20}, -kForward));
  EXPECT_EQ("capsule 10.00", Hit({0, 20, 0}, -kUp));

  Make<MeshCollider>("floor", {50, 0, 0}).SetMesh(Floor());
  EXPECT_EQ("floor 3.00", Hit({50.5f, 3, 0.5f}, -kUp));
  EXPECT_EQ("", Hit({50.5f, -3, 0.5f}, kUp));
  // Outer edges count as hits, and so does the shared diagonal at the centre, so nothing falls
  // through between two triangles.
  for (const Vec3 edge : {Vec3(49, 3, 0), Vec3(51, 3, 0), Vec3(50, 3, -1), Vec3(50, 3, 1), Vec3(50, 3, 0)})
    EXPECT_EQ("floor 3.00", Hit(edge, -kUp)) << edge.x << " " << edge.z;
  // Mirroring sideways reverses the order of the corners, but the upper side must remain the
  // front. Mirroring in height, as below, really turns the front downwards.
  SceneObject::Find("floor")->Place().SetLocalScale({-1, 1, 1});
  EXPECT_EQ("floor 3.00", Hit({50.5f, 3, 0.5f}, -kUp));
  SceneObject::Find("floor")->Place().SetLocalScale({1, -1, 1});
  EXPECT_EQ("", Hit({50.5f, 3, 0.5f}, -kUp));
}

TEST(Physics, FlatBoxesAndFlatScalesCanBeHit) {
  Make<BoxCollider>("button", {0, 0, 5}).SetSize({2, 1, 0});
  EXPECT_EQ("button 5.00", Hit({0.9f, 0.4f, 0}, kForward));
  EXPECT_EQ("", Hit({1.1f, 0.4f, 0}, kForward));
  // A scale of 0 can't be inverted, so the cast has to do without going into the box's own space
  // that way. The width of 2 doubles to 4, which puts 1.9 inside.
  SceneObject::Find("button")->Place().SetLocalScale({2, 1, 0});
  EXPECT_EQ("button 5.00", Hit({1.9f, 0.4f, 0}, kForward));
  EXPECT_EQ(Vec3(4, 1, 0), SceneObject::Find("button")->Get<Collider>()->WorldBounds().Size());
}

TEST(Physics, CastsSeeThePresentPlacesShapesAndSwitches) {
  SceneObject& ship = SceneObject::Create("ship");
  SceneObject& hull = SceneObject::Create("hull", &ship);
  BoxCollider& box = hull.Add<BoxCollider>();
  EXPECT_EQ("hull 9.50", Hit({0, 0, -10}, kForward));
  ship.Place().SetPosition({0, 0, 5});
  // Only the parent moved, and no frame ran in between, so the cast itself has to take in the new
  // place.
  EXPECT_EQ("hull 14.50", Hit({0, 0, -10}, kForward));
  ship.Place().SetLocalEuler({0, 90, 0});
  box.SetSize({10, 1, 1});
  // Turned by 90 degrees, the length of 10 lies along z and reaches from 0 to 10.
  EXPECT_EQ("hull 10.00", Hit({0, 0, -10}, kForward));
  ship.Place().SetLocalScale(2);
  // Twice the size reaches from -5 to 15, which is 5 away from the start.
  EXPECT_EQ("hull 5.00", Hit({0, 0, -10}, kForward));
  box.SetEnabled(false);
  EXPECT_EQ("", Hit({0, 0, -10}, kForward));
  // Bounds can be asked for while the collider is switched off, and they are up to date.
  EXPECT_NEAR(20, box.WorldBounds().Size().z, 1e-4f);
  box.SetEnabled(true);
  ship.SetActive(false);
  // Moved while inactive, and the cast after switching on must find it at the new height.
  ship.Place().SetPosition({0, 7, 5});
  EXPECT_EQ("", Hit({0, 0, -10}, kForward));
  EXPECT_NEAR(7, box.WorldBounds().Center().y, 1e-4f);
  ship.SetActive(true);
  EXPECT_EQ("hull 5.00", Hit({0, 7, -10}, kForward));
  SceneObject::DestroyNow(&ship);
  EXPECT_EQ("", Hit({0, 7, -10}, kForward));
}

// Casts from its first hook, to show what the physics already knows at that moment.
class Lander : public Behaviour {
  BEHAVIOUR(Lander, Behaviour)
 public:
  void OnCreate() override { ground = Hit(Place().Position(), -kUp); }
  std::string ground;
};
BEHAVIOUR_TABLE(Lander) {}

TEST(Physics, TheCollidersOfATreeAreThereInItsFirstHooks) {
  // Inactive, so that no hook runs until the whole tree stands.
  SceneObject& place = SceneObject::CreateInactive("place");
  Lander& lander = place.Add<Lander>();
  SceneObject& ground = SceneObject::Create("ground", &place);
  ground.Place().SetPosition({0, -5, 0});
  ground.Add<BoxCollider>();
  // The ground comes after the lander in the tree, so the colliders of the whole tree have to be
  // known before the first OnCreate runs. Its top at -4.5 gives the distance.
  place.SetActive(true);
  EXPECT_EQ("ground 4.50", lander.ground);
}

TEST(Physics, AChangedMeshCountsAtTheNextCastForAllItsColliders) {
  const auto mesh = Floor();
  Make<MeshCollider>("first", {0, 0, 0}).SetMesh(mesh);
  Make<MeshCollider>("second", {10, 0, 0}).SetMesh(mesh);
  // A cast before the change, so that what was worked out from the old mesh would show up if it
  // were still used.
  EXPECT_EQ("second 5.00", Hit({10, 5, 0}, -kUp));
  for (Vec3& position : mesh->positions) position.y = 2;
  // The second submesh now begins with a triangle that has no area.
  mesh->submeshes = {{0, 1, 2}, {0, 0, 0, 0, 2, 3}};
  // Tells both colliders that share the mesh, whose new height of 2 is 3 below the ray's start.
  mesh->Changed();
  EXPECT_EQ("first 3.00", Hit({-0.5f, 5, 0.5f}, -kUp));
  RayHit hit;
  EXPECT_TRUE(Physics::Raycast({{10.5f, 5, -0.5f}, -kUp}, kFar, Layers::kAll, hit));
  // Triangles are numbered through all submeshes, and the one without area counts too: 0, then the
  // empty 1, then 2.
  EXPECT_EQ(2, hit.triangle);
  EXPECT_EQ(kUp, hit.normal);
  // Clearing takes effect without a call to Changed.
  mesh->Clear();
  EXPECT_EQ("", Hit({10, 5, 0}, -kUp));
  EXPECT_TRUE(SceneObject::Find("first")->Get<Collider>()->WorldBounds().IsEmpty());
}

// The distance is how far the ball's centre travels, while the point lies on the collider it
// meets.
std::string HitByBall(Vec3 from, Vec3 direction, float radius, Physics::AtStart touching = Physics::AtStart::leftOut) {
  RayHit hit;
  if (!Physics::SphereCast({from, direction}, radius, kFar, Layers::kAll, hit, touching)) return "";
  return fmt::format("{} {:.2f} at {:.2f} {:.2f} {:.2f}", hit.object->GetName(), hit.distance, hit.point.x, hit.point.y,
                     hit.point.z);
}

TEST(Physics, ABallStopsAtSidesEdgesAndRoundThings) {
  Make<BoxCollider>("box", {0, 0, 10}).SetSize({2, 2, 2});
  EXPECT_EQ("box 7.00 at 0.50 0.00 9.00", HitByBall({0.5f, 0, 0}, kForward, 2));
  EXPECT_EQ("box 7.00 at 1.00 0.00 9.00", HitByBall({1, 0, 0}, kForward, 2));
  // The centre passes 1.2 beside the edge, so a ball of radius 2 touches it 1.6 before the side at
  // 9 (1.2 and 1.6 make 2 at a right angle). At 3.1 the gap of 2.1 is too wide.
  EXPECT_EQ("box 7.40 at 1.00 0.00 9.00", HitByBall({2.2f, 0, 0}, kForward, 2));
  EXPECT_EQ("", HitByBall({3.1f, 0, 0}, kForward, 2));
  Make<SphereCollider>("ball", {0, 50, 10}).SetRadius(1);
  // The radii 1 and 2 add up to 3, so the centre stops 3 before the ball at 10.
  EXPECT_EQ("ball 7.00 at 0.00 50.00 9.00", HitByBall({0, 50, 0}, kForward, 2));
  Make<MeshCollider>("floor", {0, 90, 0}).SetMesh(Floor());
  EXPECT_EQ("floor 8.00 at 0.50 90.00 0.50", HitByBall({0.5f, 100, 0.5f}, -kUp, 2));
  // From below the ball meets the back of the triangles, which doesn't stop it.
  EXPECT_EQ("", HitByBall({0.5f, 80, 0.5f}, kUp, 2));
}

TEST(Physics, WhatABallTouchesAtTheStartIsLeftOutOrReportedWithItsHighestPoint) {
  const auto slope = Floor();
  // A slope of 45 degrees through the origin, where the ball will start.
  slope->positions = {{-10, -10, -10}, {-10, -10, 10}, {10, 10, 10}, {10, 10, -10}};
  Make<MeshCollider>("slope", {0, 0, 0}).SetMesh(slope);
  Make<MeshCollider>("low", {0, -20, 0}).SetMesh(Floor());
  // The slope is touched from the start and left out, so the ball goes on to the floor at -20 and
  // stops one radius above it.
  EXPECT_EQ("low 19.00 at 0.00 -20.00 0.00", HitByBall({0, 0, 0}, -kUp, 1));
  // On the slope the ball's surface reaches 0.71 to the side and 0.71 up, the highest point that
  // both share.
  EXPECT_EQ("slope 0.00 at 0.71 0.71 0.00", HitByBall({0, 0, 0}, -kUp, 1, Physics::AtStart::reported));
  Make<CapsuleCollider>("pole", {0, 0, 0}).SetHeight(2.5f);
  // The pole reaches up to 1.25, but the ball only to 1, so 1.00 is the highest shared point. It
  // beats the slope's 0.71.
  EXPECT_EQ("pole 0.00 at 0.00 1.00 0.00", HitByBall({0, 0, 0}, -kUp, 1, Physics::AtStart::reported));
}

// Collected by all gates, and emptied by Taken so that each check sees only what is new.
std::vector<std::string> events;
std::vector<std::string> Taken() {
  return std::exchange(events, {});
}

// Writes its own name, a sign and the other's name, so "zone+ship" means that zone was told of
// ship's entry.
class Gate : public Behaviour {
  BEHAVIOUR(Gate, Behaviour)
 public:
  void OnTriggerEnter(Collider& other) override { Say("+", other); }
  void OnTriggerExit(Collider& other) override { Say("-", other); }

 private:
  void Say(const char* what, const Collider& other) {
    events.push_back(Object().GetName() + what + other.Object().GetName());
  }
};
BEHAVIOUR_TABLE(Gate) {}

template <class T>
T& MakeGate(const char* name, Vec3 position, bool isTrigger) {
  T& collider = Make<T>(name, position);
  collider.SetTrigger(isTrigger);
  // The type of the collider depends on T, so the word template is needed for Add to be read as a
  // template.
  collider.Object().template Add<Gate>();
  return collider;
}
// The tests rely on this frame holding one step of physics.
void StepPhysicsOnce() {
  App::Frame(0.02);
}

TEST(Physics, TriggersTellBothSidesWhoeverMovesOrIsSwitched) {
  SphereCollider& zone = MakeGate<SphereCollider>("zone", {0, 0, 0}, true);
  BoxCollider& ship = MakeGate<BoxCollider>("ship", {9, 0, 0}, false);
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), IsEmpty());
  // The ship's side is now at 0.4, inside the zone's radius of 0.5.
  ship.Place().SetPosition({0.9f, 0, 0});
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), ElementsAre("zone+ship", "ship+zone"));
  // Staying inside tells nothing more.
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), IsEmpty());
  // Switching off counts as leaving, and both sides hear of it at the next step.
  zone.SetEnabled(false);
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), ElementsAre("zone-ship", "ship-zone"));
  zone.SetEnabled(true);
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), ElementsAre("zone+ship", "ship+zone"));
  zone.Place().SetPosition({-3, 0, 0});
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), ElementsAre("zone-ship", "ship-zone"));
  Make<MeshCollider>("ground", {-3, 0.2f, 0}).SetMesh(Floor());
  StepPhysicsOnce();
  // The ground has no gate, so only the zone's side is written down.
  EXPECT_THAT(Taken(), ElementsAre("zone+ground"));
  MakeGate<SphereCollider>("other", {-3.1f, 0.5f, 0}, true);
  StepPhysicsOnce();
  // Two pairs begin in the same step, and their order isn't promised.
  EXPECT_THAT(Taken(), testing::UnorderedElementsAre("zone+other", "other+zone", "other+ground"));
}

TEST(Physics, ATriggersOwnWayCountsButNotThatOfOthers) {
  SphereCollider& wreck = MakeGate<SphereCollider>("wreck", {0, 100, 0}, true);
  Make<MeshCollider>("ground", {0, 0, 0}).SetMesh(Floor());
  StepPhysicsOnce();
  // A jump of 200 in one step starts and ends far from the ground, so only the way between the two
  // places can find it.
  wreck.Place().SetPosition({0, -100, 0});
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), ElementsAre("wreck+ground"));
  StepPhysicsOnce();
  // The end of the way doesn't touch the ground, so the exit follows one step later.
  EXPECT_THAT(Taken(), ElementsAre("wreck-ground"));

  BoxCollider& ship = Make<BoxCollider>("ship", {0, -90, 0});
  StepPhysicsOnce();
  // The ship jumps through the resting trigger from 10 above to 10 below, but only a trigger's own
  // way is looked at.
  ship.Place().SetPosition({0, -110, 0});
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), IsEmpty());
  // Switched off during the move, the trigger starts anew at the other place, and the way past the
  // ground doesn't count.
  wreck.SetEnabled(false);
  wreck.Place().SetPosition({0, 100, 0});
  wreck.SetEnabled(true);
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), IsEmpty());

  // It brushes a corner and stops so near that the boxes around both still overlap.
  Make<BoxCollider>("crate", {50, 0, 0});
  wreck.SetEnabled(false);
  wreck.Place().SetPosition({50.9f, -3, 0});
  wreck.SetEnabled(true);
  StepPhysicsOnce();
  // On its way up, the ball passes 0.4 beside the crate and touches it with its radius of 0.5. At
  // the end it is 0.4 away in both directions, about 0.57 from the corner, so it no longer
  // touches, though the boxes around them overlap.
  wreck.Place().SetPosition({50.9f, 0.9f, 0});
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), ElementsAre("wreck+crate"));
  StepPhysicsOnce();
  EXPECT_THAT(Taken(), ElementsAre("wreck-crate"));
}

}  // namespace
}  // namespace engine
