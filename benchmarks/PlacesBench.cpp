/*
 * Builds each kind of surface place and takes it away again, holding two numbers against limits:
 * the processor time of the slowest place and the growth of the heap. Time is divided by that of a
 * loop of virtual calls, so the speed of the machine largely cancels out. ReportPlaces runs
 * VisitPlace for every kind in turn and reads KbInUse after the first round and again after the
 * last.
 */
#include "PlacesBench.h"

#include <malloc.h>

#include <ctime>

#include "Comparison.h"
#include "app/App.h"
#include "base/Log.h"
#include "flight/pilot/PlaneCamera.h"
#include "scenery/ground/Location.h"

namespace bench {
namespace {

using engine::SceneObject;
using game::eLocation;

constexpr double kMostLoopsToArrive = 1450;
constexpr double kMostGrowthInKb = 64;  // the allocator's own lists come and go
constexpr int kChangesOfPlace = 100, kFramesToArrive = 12;

// Builds the place and takes it away again; returns the seconds of processor time until it stood.
double VisitPlace(eLocation kind) {
  // clock counts the processor time of all threads of the process, so time spent waiting is left
  // out.
  const std::clock_t start = std::clock();
  game::PlaneCamera::t = SceneObject::Create("Eye");
  SceneObject::Copy(*game::Location::GetLocationPrefab(kind));
  for (int frame = 0; frame < kFramesToArrive; ++frame) engine::App::Frame(0.02);
  const double seconds = double(std::clock() - start) / CLOCKS_PER_SEC;
  for (SceneObject* object : SceneObject::TopObjects()) SceneObject::Destroy(object);
  engine::App::Frame(0.02);
  engine::Log::Clear();  // it has a limit of its own
  return seconds;
}

double KbInUse() {
  // Large blocks are mapped on their own and appear in hblkhd, not in uordblks, so both are
  // needed.
  const struct mallinfo2 memory = mallinfo2();
  return double(memory.uordblks + memory.hblkhd) / 1024;
}

}  // namespace

bool ReportPlaces(bool timesCount) {
  engine::Log::SetPrinting(false);
  std::vector<eLocation> kinds = engine::ValuesOf<eLocation>();
  std::erase_if(kinds, [](eLocation kind) { return !game::Location::GetLocationPrefab(kind); });
  std::map<eLocation, double> quickest;  // the other visits were disturbed
  const auto visitAll = [&] {
    for (const eLocation kind : kinds) {
      const double seconds = VisitPlace(kind);
      quickest[kind] = quickest.contains(kind) ? std::min(quickest[kind], seconds) : seconds;
    }
  };
  visitAll();  // fills what is kept for the process
  const double before = KbInUse();
  size_t changes = 0;
  // Goes by whole rounds, so it can pass 100: with 30 kinds it stops at 120, and the report prints
  // the true number.
  for (; changes < kChangesOfPlace; changes += kinds.size()) visitAll();
  const double growth = KbInUse() - before;

  const auto [kind, slowest] = *std::ranges::max_element(quickest, {}, [](const auto& one) { return one.second; });
  const double loops = slowest / SecondsOfVirtualCalls();
  const bool isSlow = loops > kMostLoopsToArrive, grows = growth > kMostGrowthInKb;
  fmt::print("{:<62}{:>12.0f}{:>12.0f}{}\n", "the heaviest place is built, in loops: " + engine::NameOf(kind), loops,
             kMostLoopsToArrive, isSlow ? "  MISSED" : "");
  fmt::print("{:<62}{:>9.2f} KB{:>9.2f} KB{}\n", fmt::format("memory grows in {} changes of place", changes), growth,
             kMostGrowthInKb, grows ? "  MISSED" : "");
  // Growth fails every run. A slow place fails it when timesCount is set, though MISSED is printed
  // either way.
  return !grows && !(isSlow && timesCount);
}

}  // namespace bench
