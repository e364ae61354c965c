// The asteroid field: rocks to hit, the far belt, and debris round the ship.
#include "scene/Templates.h"
#include "scenery/models/PieceRenderer.h"
#include "scenery/models/RockMesh.h"
#include "scenery/places/BuildPlace.h"
#include "scenery/space/AsteroidField.h"
#include "scenery/space/AsteroidFieldFar.h"
#include "scenery/space/AsteroidFieldMicro.h"

namespace game::places {
namespace {

// Radii of the four forms. The index also goes into the seed, so each form has its own dents.
constexpr std::array<Vec3, 4> kRockRadii{{{1, 0.8f, 1.1f}, {1.25f, 0.7f, 0.85f}, {0.9f, 1, 0.9f}, {0.75f, 0.7f, 1.3f}}};

// `coarser` leaves out splits, and keeps the form.
MeshPtr MakeRock(size_t shape, int splits, int coarser = 0) {
  auto mesh = std::make_shared<engine::Mesh>();
  // The seed comes from the full splits, not the coarser ones: form 2 with 3 splits has seed 25
  // both at 1280 triangles and, one coarser, at 320, so the dents match.
  AddRock(*mesh,
          {.radii = kRockRadii[shape], .splits = splits - coarser, .seed = uint32_t(11 * shape + size_t(splits))});
  return mesh;
}

// Templates of their own, as the field's copy of them would be seen.
AsteroidField::Rocks RockTemplates(int splits) {
  AsteroidField::Rocks rocks;
  for (size_t shape = 0; shape < kRockRadii.size(); ++shape) {
    const std::string path = fmt::format("ASTEROIDS/Asteroid_{}_{}", splits, shape);
    // Captured by value, since shape is gone once the loop is over.
    engine::Templates::Register(path, [=](SceneObject& top) {
      auto& renderer = top.Add<PieceRenderer>();
      renderer.mesh = MakeRock(shape, splits);
      // Rocks of one split get no far mesh, and PieceRenderer then treats them as near at any
      // distance.
      if (splits > 1) renderer.farMesh = MakeRock(shape, splits, 1);
    });
    rocks.emplace_back(engine::Templates::Find(path));
  }
  return rocks;
}

// Rocks can be any field type with prefabBig, radius and aScale; the caller sets what else its
// type needs.
template <class Rocks>
Rocks& AddMergedRocks(SceneObject& top, std::string_view name, PlaceData data, Vec2 fade) {
  const MeshPtr mesh = MakeRock(0, 0);
  // One point of the texture for the whole rock, in place of the coordinates that AddRock gave it.
  mesh->uv.assign(mesh->positions.size(), Vec2(0.5f));
  const auto stone = std::make_shared<engine::Material>("rock_far");
  stone->SetTextureScale(Vec2(0.25f));
  stone->SetVector("uFade", Vec3(fade, 0));
  auto& rocks = SceneObject::Create(name, &top).Add<Rocks>();
  rocks.prefabBig[0] = AddShown(rocks.Object(), "Rock", mesh, stone).Object();
  rocks.radius = data["radius"].Whole();
  rocks.aScale = data["aScale"].Number();
  return rocks;
}

}  // namespace

void BuildAsteroids(SceneObject& top, PlaceData asteroids) {
  auto& field = SceneObject::Create("Asteroids", &top).Add<AsteroidField>();
  field.prefabBig = RockTemplates(3);
  field.prefabSmall = RockTemplates(1);
  // Both sizes share one material, so a change to it shows on big and small rocks alike.
  field.matBig = field.matSmall = std::make_shared<engine::Material>("rock");

  auto& belt = AddMergedRocks<AsteroidFieldFar>(top, "Far belt", asteroids["belt"], {1000, 11000});
  belt.num = asteroids["belt"]["num"].Whole();
  belt.scaleArr = asteroids["belt"]["scaleArr"].Numbers();
  AddMergedRocks<AsteroidFieldMicro>(top, "Debris", asteroids["debris"], {150, 450});
}

}  // namespace game::places
