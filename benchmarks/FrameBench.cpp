// What a frame costs for thousands of behaviours.
#include <ctime>
#include <random>

#include "Comparison.h"
#include "app/App.h"
#include "scene/Behaviour.h"
#include "scene/Scenes.h"

namespace engine {
namespace {

constexpr int kObjects = 10000;
constexpr int kKinds = 50;

// The yardstick's object: a virtual call and a sum, with nothing of the scene around it.
class Plain {
 public:
  virtual ~Plain() = default;
  virtual void OnFrame() = 0;
  uint64_t sum = 0;
};

// Fifty classes of each sort, all alike.
#define CLASSES(number)                        \
  class Stepping##number : public Behaviour {  \
    BEHAVIOUR(Stepping##number, Behaviour)     \
   public:                                     \
    void OnFrame() override { sum += number; } \
    uint64_t sum = 0;                          \
  };                                           \
  BEHAVIOUR_TABLE(Stepping##number) {}         \
  class Resting##number : public Behaviour {   \
    BEHAVIOUR(Resting##number, Behaviour)      \
   public:                                     \
    uint64_t sum = 0;                          \
  };                                           \
  BEHAVIOUR_TABLE(Resting##number) {}          \
  class Plain##number : public Plain {         \
    void OnFrame() override { sum += number; } \
  };

#define TEN(tens)  \
  CLASSES(tens##0) \
  CLASSES(tens##1) \
  CLASSES(tens##2) \
  CLASSES(tens##3) CLASSES(tens##4) CLASSES(tens##5) CLASSES(tens##6) CLASSES(tens##7) CLASSES(tens##8) CLASSES(tens##9)
// Pasting the digits gives the numbers 10 to 59. They cannot start with TEN(0), as 08 and 09 are
// no valid octal numbers in C++.
TEN(1)
TEN(2)
TEN(3)
TEN(4)
TEN(5)

#define NEW(number) []() -> Plain* { return new Plain##number(); },
#define NEW_TEN(tens) \
  NEW(tens##0)        \
  NEW(tens##1) NEW(tens##2) NEW(tens##3) NEW(tens##4) NEW(tens##5) NEW(tens##6) NEW(tens##7) NEW(tens##8) NEW(tens##9)
constexpr Plain* (*kMakePlain[])() = {NEW_TEN(1) NEW_TEN(2) NEW_TEN(3) NEW_TEN(4) NEW_TEN(5)};

// Each kind comes equally often, 200 times in 10,000. The shuffle keeps calls of one class from
// standing in a row, and its fixed seed gives the layer and the yardstick the same order.
std::vector<int> MixedKinds(int count) {
  std::vector<int> kinds;
  for (int i = 0; i < count; ++i) kinds.push_back(i % kKinds);
  std::shuffle(kinds.begin(), kinds.end(), std::mt19937(7));
  return kinds;
}

void LayerFrame(benchmark::State& state, int steppingInTen) {
  Scenes::Register("bench", [=] {
    int number = 0;
    for (const int kind : MixedKinds(kObjects)) {
      // With 1, the objects 0, 10, 20 and so on step, which makes 1,000 of 10,000; with 10 all of
      // them do.
      const bool steps = number++ % 10 < steppingInTen;
      // Kinds count from 0 but the classes from 10, so kind 7 is Stepping17 or Resting17.
      SceneObject::Create("object").Add(*Kind::Find(fmt::format("{}{}", steps ? "Stepping" : "Resting", kind + 10)));
    }
  });
  Scenes::Load("bench");
  Scenes::Switch();
  // Warm-up frames, outside the watch, so that only allocations of the settled loop count.
  for (int i = 0; i < 5; ++i) App::Simulate(0.016);
  {
    const bench::AllocationWatch watch(state);
    for (auto _ : state) App::Simulate(0.016);
  }
  Scenes::TakeDownAll();
}

std::vector<std::unique_ptr<Plain>> PlainObjects(int count) {
  std::vector<std::unique_ptr<Plain>> objects;
  for (const int kind : MixedKinds(count)) objects.emplace_back(kMakePlain[kind]());
  return objects;
}

// The objects are made before the loop, so only the calls are timed.
void PlainFrame(benchmark::State& state, int count) {
  const auto objects = PlainObjects(count);
  for (auto _ : state)
    for (const auto& object : objects) object->OnFrame();
}

const bench::Comparison allStep(
    "frame of 10,000 behaviours", 1.5, [](benchmark::State& state) { LayerFrame(state, 10); }, bench::VirtualCalls);
// The yardstick makes only the 1,000 calls of those that step, so the ratio shows what the 9,000
// resting objects add.
const bench::Comparison oneInTenSteps(
    "the same, one in ten takes frame steps", 1.5, [](benchmark::State& state) { LayerFrame(state, 1); },
    [](benchmark::State& state) { PlainFrame(state, kObjects / 10); });

}  // namespace
}  // namespace engine

void bench::VirtualCalls(benchmark::State& state) {
  engine::PlainFrame(state, engine::kObjects);
}

double bench::SecondsOfVirtualCalls() {
  // One loop is too short for the steps of clock(), so 500 are timed together: 10 ms for a run
  // means 20 µs for a loop. The least of nine runs is the one least disturbed.
  constexpr int kLoops = 500, kRuns = 9;
  const auto objects = engine::PlainObjects(engine::kObjects);
  double least = INFINITY;
  for (int run = 0; run < kRuns; ++run) {
    const std::clock_t start = std::clock();
    for (int loop = 0; loop < kLoops; ++loop)
      for (const auto& object : objects) object->OnFrame();
    least = std::min(least, double(std::clock() - start) / CLOCKS_PER_SEC / kLoops);
  }
  return least;
}
