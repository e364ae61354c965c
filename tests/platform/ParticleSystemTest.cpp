/*
 * Advances particle systems by hand, without frames, and checks their counts and places.
 */
#include <gtest/gtest.h>

#include "graphics/ParticleSystem.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

TEST(ParticleSystem, BearsByRateAndBurstAndLetsFade) {
  auto& system = SceneObject::Create("smoke").Add<ParticleSystem>();
  system.rate = 10;
  system.bursts = {{0.5f, 7}};
  system.lifetime = 2;
  system.maxCount = 22;
  system.Advance(1);
  // One second at a rate of 10 bears 10, and the burst at 0.5 adds 7.
  EXPECT_EQ(17u, system.Particles().size());
  system.Advance(0.9f);
  // Nine more would make 26, but maxCount stops them at 22.
  EXPECT_EQ(22u, system.Particles().size());
  system.rate = 0;
  // Longer than the lifetime of 2, so even the youngest are gone, yet the system plays on.
  system.Advance(2.1f);
  EXPECT_EQ(0u, system.Particles().size());
  EXPECT_TRUE(system.IsPlaying());
}

TEST(ParticleSystem, RestartBeginsAnew) {
  auto& system = SceneObject::Create("blast").Add<ParticleSystem>();
  system.loop = false;
  system.duration = 1;
  system.rate = 0;
  system.bursts = {{0, 5}};
  system.lifetime = 3;
  system.Advance(2);
  // The step went past the duration of 1, but particles that live for 3 seconds outlast it.
  EXPECT_FALSE(system.IsPlaying());
  EXPECT_EQ(5u, system.Particles().size());
  system.Restart();
  EXPECT_EQ(0u, system.Particles().size());
  system.Advance(0.1f);
  EXPECT_EQ(5u, system.Particles().size());
}

TEST(ParticleSystem, WorldParticlesStayBehindLocalOnesFollow) {
  for (const bool inWorld : {true, false}) {
    SceneObject& object = SceneObject::Create("trail");
    object.Place().SetTurn(FromEuler({0, 90, 0}));
    auto& system = object.Add<ParticleSystem>();
    system.inWorld = inWorld;
    system.rate = 0;
    system.bursts = {{0, 1}};
    system.lifetime = 100;
    system.speed = 3;
    system.speedFactor = -1;
    system.size = 2;
    // Bears the one particle, so that the next step is a full second of flight.
    system.Advance(0.02f);
    system.Advance(1);
    object.Place().SetPosition({100, 0, 0});
    // Forward is the world's x, and it flies backwards.
    EXPECT_NEAR(inWorld ? -3 : 97, system.WorldBounds().Center().x, 0.1f);
    // The bounds must follow the particles' present positions, not those of the last step.
    system.Particles()[0].position += Vec3(0, 5, 0);
    EXPECT_NEAR(5, system.WorldBounds().Center().y, 0.01f);
  }
}

}  // namespace
}  // namespace engine
