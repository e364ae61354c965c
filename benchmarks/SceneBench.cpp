// Copies, places and messages.
#include "Comparison.h"
#include "graphics/MeshRenderer.h"
#include "scene/Behaviour.h"
#include "scene/SceneLoop.h"
#include "scene/Scenes.h"
#include "scene/Templates.h"

namespace engine {
namespace {

// Carries fields of several types, for the copying to deal with, and one operation that does next
// to nothing, so that sending a message costs little beyond the sending.
class Turret : public Behaviour {
  BEHAVIOUR(Turret, Behaviour)
 public:
  float range = 300;
  int barrels = 2;
  Vec3 muzzle{0, 0, 1};
  std::string weapon = "plasma";
  Ref<SceneObject> target;
  int hits = 0;

  void Hit(int damage) { hits += damage; }
};
BEHAVIOUR_TABLE(Turret) {
  table.Fields<&Turret::range, &Turret::barrels, &Turret::muzzle, &Turret::weapon, &Turret::target>();
  table.Operation<&Turret::Hit>("Hit");
}

constexpr int kParts = 200;

// Sections below the top, and parts on each of them.
void BuildShip(SceneObject& top) {
  const auto mesh = std::make_shared<Mesh>();
  const auto material = std::make_shared<Material>("unlit");
  SceneObject* section = &top;
  // The top is part 0 and also the first section. Each tenth part starts a new section under the
  // top, and the rest hang from the latest one: part 25 belongs to part 20, and part 5 to the top.
  // CopyPlainly builds the same tree and has to follow any change here.
  for (int i = 0; i < kParts; ++i) {
    SceneObject& part = i == 0 ? top : SceneObject::Create("part", i % 10 == 0 ? &top : section);
    if (i % 10 == 0) section = &part;
    MeshRenderer& renderer = part.Add<MeshRenderer>();
    renderer.mesh = mesh;
    renderer.SetMaterial(material);
    // Every turret points at the top of its own ship, so the template holds references into
    // itself.
    part.Add<Turret>().target = top;
  }
}

void CopyTemplate(benchmark::State& state) {
  Templates::Register("bench/ship", BuildShip);
  SceneObject& ship = *Templates::Find("bench/ship");
  for (auto _ : state) {
    SceneObject* copy = nullptr;
    bench::TimeOne(state, [&] { copy = &SceneObject::Copy(ship); });
    // Taking the copy away lies outside TimeOne and so is not measured. It happens in each pass,
    // so copies do not pile up.
    SceneObject::DestroyNow(copy);
    SceneLoop::Clean();
  }
}

struct PlainLook {
  MeshPtr mesh;
  std::vector<MaterialPtr> materials;
  Vec4 clip{0};
  float margin = 0;
  bool isOn = true;
};
// CopyPlainly fills this by position, so the order of the members must stay as it is.
struct PlainTurret {
  float range;
  int barrels;
  Vec3 muzzle;
  std::string weapon;
  void* target;
  bool isOn = true;
};
// The pointers own nothing. CopyPlainly keeps a list of the objects and deletes each with its look
// and its turret.
struct PlainObject {
  std::string name;
  int layer = 0, tag = 0;
  bool isActive = true;
  Vec3 position{0}, scale{1};
  Quat turn = kNoTurn;
  PlainObject* parent = nullptr;
  std::vector<PlainObject*> children;
  PlainLook* look = nullptr;
  PlainTurret* turret = nullptr;
};

void CopyPlainly(benchmark::State& state) {
  const auto mesh = std::make_shared<Mesh>();
  const auto material = std::make_shared<Material>("unlit");
  // Clearing keeps the capacity, so from the second pass on the list itself allocates nothing in
  // the timed part.
  std::vector<PlainObject*> objects;
  for (auto _ : state) {
    bench::TimeOne(state, [&] {
      for (int i = 0; i < kParts; ++i) {
        PlainObject* object = new PlainObject{"part"};
        object->look = new PlainLook{mesh, {material}};
        object->turret = new PlainTurret{300, 2, {0, 0, 1}, "plasma", objects.empty() ? object : objects[0]};
        if (i > 0) {
          // Integer division finds the section: 25 / 10 * 10 is 20. Multiples of ten go under
          // object 0.
          object->parent = objects[size_t(i % 10 == 0 ? 0 : i / 10 * 10)];
          object->parent->children.push_back(object);
        }
        objects.push_back(object);
      }
    });
    for (PlainObject* object : objects) {
      delete object->look;
      delete object->turret;
      delete object;
    }
    objects.clear();
  }
}

constexpr int kPlaces = 10000;

void ReadPlaces(benchmark::State& state) {
  std::vector<SceneObject*> roots, leaves;
  for (int i = 0; i < kPlaces; ++i) {
    if (i % 100 == 0) roots.push_back(&SceneObject::Create("root"));
    // A hundred fingers share a root and an arm, and ten share a hand. The way up from the last
    // finger leads to its hand and then its arm: finger 60 gets a new hand under the arm of finger
    // 59, while finger 57 joins the hand of finger 56. Number 0 makes its own arm, so the empty
    // list is never read.
    SceneObject* object = i % 100 == 0 ? &SceneObject::Create("arm", roots.back()) : leaves.back()->Parent()->Parent();
    if (i % 10 == 0)
      object = &SceneObject::Create("hand", object);
    else
      object = leaves.back()->Parent();
    SceneObject& leaf = SceneObject::Create("finger", object);
    leaf.Place().SetLocalPosition({1, 2, float(i)});
    leaves.push_back(&leaf);
  }
  float step = 0;
  for (auto _ : state) {
    // A new position every pass moves all the fingers, so no world place from the pass before is
    // still right.
    step += 0.5f;
    for (SceneObject* root : roots) root->Place().SetLocalPosition({step, 0, 0});
    Vec4 sum(0);
    // Column 3 of the matrix is the world position.
    for (const SceneObject* leaf : leaves) sum += leaf->Place().ToWorld()[3];
    benchmark::DoNotOptimize(sum);
  }
  Scenes::TakeDownAll();
}

// The yardstick: three multiplications for each of the 10,000 places, from matrices that lie side
// by side in memory.
void MultiplyMatrices(benchmark::State& state) {
  struct Chain {
    Mat4 level[4];
  };
  std::vector<Chain> chains(kPlaces);
  for (Chain& chain : chains)
    for (Mat4& matrix : chain.level) matrix = glm::translate(Mat4(1), Vec3(1, 2, 3));
  for (auto _ : state) {
    Vec4 sum(0);
    for (const Chain& chain : chains) {
      const Mat4 world = chain.level[0] * chain.level[1] * chain.level[2] * chain.level[3];
      // Forces the whole matrix to be worked out. The sum needs just its last column, and the
      // compiler could drop the rest.
      benchmark::DoNotOptimize(&world);
      sum += world[3];
    }
    benchmark::DoNotOptimize(sum);
  }
}

constexpr int kMessages = 5000;

void SendMessages(benchmark::State& state) {
  std::vector<SceneObject*> objects;
  for (int i = 0; i < kMessages; ++i) {
    objects.push_back(&SceneObject::Create("target"));
    objects.back()->Add<Turret>();
  }
  const Name hit("Hit");
  {
    // The braces end the watch before the scene is taken down, so it spans the messages alone.
    const bench::AllocationWatch watch(state);
    for (auto _ : state)
      for (SceneObject* object : objects) object->Send(hit, 3);
  }
  Scenes::TakeDownAll();
}

void CallFunctions(benchmark::State& state) {
  std::vector<std::unique_ptr<Turret>> turrets;
  std::vector<std::function<void(int)>> functions;
  for (int i = 0; i < kMessages; ++i) {
    // Each turret has its own allocation, so the references held by the functions stay valid while
    // the vector grows.
    Turret& turret = *turrets.emplace_back(std::make_unique<Turret>());
    functions.push_back([&turret](int damage) { turret.Hit(damage); });
  }
  for (auto _ : state)
    for (const auto& function : functions) function(3);
}

const bench::Comparison copy("copying a template of 200 objects", 15, CopyTemplate, CopyPlainly, bench::Timing::own);
const bench::Comparison places("10,000 world places, four deep, after their roots moved", 1, ReadPlaces,
                               MultiplyMatrices);
const bench::Comparison messages("5,000 messages with a number", 5, SendMessages, CallFunctions);

}  // namespace
}  // namespace engine
