/*
 * Lays a picture of the spiral and a mesh of single stars on one object, so that both share its
 * centre and tilt. Each is made at its first use and then kept in a static variable. The random
 * numbers start from a fixed seed, so the stars stay the same from run to run.
 */
#include "universe/screens/GalaxyPicture.h"

#include "base/Xorshift.h"
#include "scenery/space/DrawPicture.h"
#include "universe/screens/MapShapes.h"

namespace game {

BEHAVIOUR_TABLE(GalaxyPicture) {}

namespace {

constexpr Vec3 kCore{42, -2, 3};  // on the map, behind the farthest star system
constexpr float kGalaxyRadius = 102, kGalaxyFlattening = 0.52f, kGalaxyTilt = 11;

const MaterialPtr& ShadedArms() {
  constexpr int kPixels = 1024;
  static const MaterialPtr arms = [] {
    auto material = std::make_shared<engine::Material>("ui", "galaxy");
    material->SetTexture(DrawPicture(MakeSquare(1), std::make_shared<engine::Material>("map_galaxy"), kPixels));
    return material;
  }();
  return arms;
}

// The arms are where 2 angle = 7 ln(r + 0.03), as in the shader.
const MeshPtr& StarsOfTheArms() {
  constexpr int kArmStars = 3000;
  static const MeshPtr stars = [] {
    auto mesh = std::make_shared<engine::Mesh>();
    engine::Xorshift draws(11);
    for (int i = 0; i < kArmStars; ++i) {
      // The powers push stars towards the core and make most of them faint: a draw of 0.5 gives a
      // light of 0.0625.
      const float r = 0.03f + 0.92f * std::pow(draws.Float(), 1.3f), light = std::pow(draws.Float(), 4.0f);
      const float astray = draws.Float() + draws.Float() + draws.Float() - 1.5f;
      // Odd stars go half a turn round, to the second arm. Every fifth one may stray up to 3
      // radians, the others up to 0.675.
      const float angle = 3.5f * std::log(r + 0.03f) + engine::kPi * float(i % 2) + astray * (i % 5 ? 0.45f : 2);
      const Vec3 place = Vec3(std::cos(angle), std::sin(angle) * kGalaxyFlattening, 0) * r * kGalaxyRadius;
      const Color tint = r < 0.2f ? Color::Hex(0xFFF0D8) : Color::Hex(0xC4D8FF);
      MapShapes::AddDot(*mesh, place, 0.1f + 0.12f * light);
      // Resizing fills only the vertices just added, so earlier stars keep their colours.
      mesh->colors.resize(mesh->positions.size(), tint.WithAlpha(0.3f + 0.7f * light));
    }
    return mesh;
  }();
  return stars;
}

}  // namespace

void GalaxyPicture::OnCreate() {
  Place().SetLocalPosition(kCore);
  Place().SetLocalEuler({0, 0, kGalaxyTilt});
  MapShapes::Picture(Object(), "Arms", {0, 0, 0.5f}, 1, ShadedArms())
      .Place()
      .SetLocalScale({2 * kGalaxyRadius, 2 * kGalaxyRadius * kGalaxyFlattening, 1});
  auto& stars = Object().Add<MeshRenderer>();
  stars.mesh = StarsOfTheArms();
  stars.SetMaterial(std::make_shared<engine::Material>("map_marks"));
}

}  // namespace game
