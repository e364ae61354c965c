/*
 * Plays one clip with a two-level path, a track without a target and three position keys, stepping
 * App::Frame by hand so that each check falls at a known time.
 */
#include <gtest/gtest.h>

#include "app/App.h"
#include "graphics/Animation.h"

namespace engine {
namespace {

TEST(Animation, MovesNamedPartsAndEndsAtTheLastKey) {
  SceneObject& gun = SceneObject::Create("gun");
  SceneObject& barrel = SceneObject::Create("barrel", &SceneObject::Create("turret", &gun));
  AnimationClip shot{.name = "shot"};
  // From 350 to 10 degrees the short way leads through 0, not back through 180.
  shot.tracks.push_back({.path = "turret/barrel",
                         .positions = {{0, Vec3(0)}, {0.5f, Vec3(0, 0, -2)}, {1, Vec3(0)}},
                         .angles = {{0, Vec3(0, 350, 0)}, {1, Vec3(0, 10, 0)}}});
  shot.tracks.push_back({.path = "no such part", .positions = {{0, Vec3(1)}}});
  auto& animation = gun.Add<Animation>();
  animation.clips = {std::make_shared<AnimationClip>(shot)};
  EXPECT_FALSE(animation.Play("other"));
  EXPECT_TRUE(animation.Play("shot"));
  EXPECT_NEAR(350, barrel.Place().LocalEuler().y, 0.01f);
  // Two quarters make 0.5 s, the middle key: z is -2 and the angle halfway, at 0.
  App::Frame(0.25);
  App::Frame(0.25);
  EXPECT_NEAR(-2, barrel.Place().LocalPosition().z, 0.01f);
  EXPECT_NEAR(0, DeltaAngle(0, barrel.Place().LocalEuler().y), 0.1f);
  // Now at 1.1 s, past the last key.
  App::Frame(0.3);
  App::Frame(0.3);
  EXPECT_NEAR(0, barrel.Place().LocalPosition().z, 0.01f);
  EXPECT_FALSE(animation.IsPlaying());
}

}  // namespace
}  // namespace engine
