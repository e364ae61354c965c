// What the engine layer costs in a frame of the largest battle.
#include <random>

#include "Comparison.h"
#include "app/App.h"
#include "graphics/MeshRenderer.h"
#include "physics/BoxCollider.h"
#include "physics/Physics.h"
#include "physics/SphereCollider.h"
#include "scene/Behaviour.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace engine {
namespace {

constexpr int kShips = 100, kPartsOfShip = 30, kProjectiles = 256, kAsteroids = 220;
constexpr float kHalfField = 1500;

class Flying : public Behaviour {
  BEHAVIOUR(Flying, Behaviour)
 public:
  float speed = 40;
  float sight = 200;
  void OnFrame() override {
    const float way = speed * Time::Delta();
    RayHit hit;
    Physics::Raycast({Place().Position(), Place().Forward()}, std::max(sight, way), Layers::Mask(Layers::kHull), hit);
    Place().Move(Place().Forward() * way);
    if (glm::length(Place().Position()) > kHalfField) Place().LookAt(Vec3(0));
  }
};
BEHAVIOUR_TABLE(Flying) {
  table.Fields<&Flying::speed, &Flying::sight>();
}

class Dice {
 public:
  Vec3 Place() { return Vec3(Draw(), Draw() * 0.2f, Draw()) * kHalfField; }
  Vec3 Euler() { return Vec3(0, Draw() * 180, 0); }

 private:
  float Draw() { return std::uniform_real_distribution<float>(-0.7f, 0.7f)(generator_); }
  std::mt19937 generator_{5};
};

void BuildBattle() {
  Dice dice;
  const auto add = [&](const char* name) -> SceneObject& {
    SceneObject& object = SceneObject::Create(name);
    object.SetLayer(Layers::kHull);
    object.Place().SetPosition(dice.Place());
    object.Place().SetLocalEuler(dice.Euler());
    return object;
  };
  for (int i = 0; i < kShips; ++i) {
    SceneObject& ship = add("ship");
    ship.Add<BoxCollider>().SetSize({12, 4, 18});
    ship.Add<Flying>();
    for (int part = 0; part < kPartsOfShip; ++part) SceneObject::Create("part", &ship).Add<MeshRenderer>();
  }
  for (int i = 0; i < kAsteroids; ++i) add("asteroid").Add<SphereCollider>().SetRadius(30);
  for (int i = 0; i < kProjectiles; ++i) {
    Flying& projectile = add("projectile").Add<Flying>();
    projectile.speed = 600;
    projectile.sight = 0;
  }
}

// A tenth of a 60th of a second: the rest belongs to the game and to the picture.
const bench::Budget battle("a frame of the largest battle, without its picture", 1000.0 / 60 / 10,
                           [](benchmark::State& state) {
                             Scenes::Register("battle", BuildBattle);
                             Scenes::Load("battle");
                             for (int i = 0; i < 5; ++i) App::Frame(1.0 / 60);
                             {
                               const bench::AllocationWatch watch(state);
                               for (auto _ : state) bench::TimeOne(state, [] { App::Frame(1.0 / 60); });
                             }
                             Scenes::TakeDownAll();
                           });

}  // namespace
}  // namespace engine
