/*
 * Checks turns and vectors: angles survive the way there and back, signs mean what callers expect,
 * and zero input gives defined results.
 */
#include <gtest/gtest.h>

#include "base/Math.h"

namespace engine {
namespace {

TEST(Math, EulerAnglesComeBackAsTheyWent) {
  for (const Vec3 angles : {Vec3(12, 0, 0), Vec3(0, 200, 0), Vec3(330, 45, 20), Vec3(10, 350, 300)}) {
    const Vec3 back = ToEuler(FromEuler(angles));
    // DeltaAngle compares directions, so 330 may come back as -30.
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(0, DeltaAngle(angles[i], back[i]), 1e-3f);
  }
}

TEST(Math, PositivePitchLooksDownAndPositiveYawTurnsRight) {
  EXPECT_LT((FromEuler({30, 0, 0}) * kForward).y, -0.4f);
  EXPECT_GT((FromEuler({0, 30, 0}) * kForward).x, 0.4f);
  EXPECT_NEAR(1, glm::dot(LookAlong({1, 2, 3}) * kForward, Normalized({1, 2, 3})), 1e-5f);
}

TEST(Math, ZeroVectorsNeverGiveNaN) {
  EXPECT_EQ(Vec3(0), Normalized(Vec3(0)));
  EXPECT_EQ(kNoTurn, LookAlong(Vec3(0)));
  EXPECT_EQ(0, AngleBetween(Vec3(0), kUp));
  EXPECT_EQ(0, Repeat(5, 0));
}

}  // namespace
}  // namespace engine
