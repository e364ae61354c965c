/*
 * Replaces the global operators new and delete to count heap allocations, and turns benchmark runs
 * into a table of ratios. Each Comparison registers a measured function and its yardstick with
 * Google Benchmark and adds a row. While the benchmarks run, the Collector keeps the quickest time
 * under each name, and afterwards ReportComparisons divides the two and tells whether the limits
 * held. Rows and results meet by name alone, so two comparisons must not share one.
 */
#include "Comparison.h"

#include <fmt/format.h>
#include <time.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <map>
#include <new>
#include <set>
#include <vector>

namespace {

// Counted for each thread by itself, so a watch sees only what its own thread allocates.
thread_local size_t allocations = 0;

void* Allocate(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void* Allocate(size_t size, std::align_val_t alignment) {
  ++allocations;
  const size_t step = size_t(alignment);
  // aligned_alloc wants a size that is a multiple of the alignment: 100 bytes at 64 become (100 +
  // 63) / 64 * 64 = 128.
  if (void* memory = std::aligned_alloc(step, (size + step - 1) / step * step)) return memory;
  throw std::bad_alloc();
}

}  // namespace

void* operator new(size_t size) {
  return Allocate(size);
}
void* operator new(size_t size, std::align_val_t alignment) {
  return Allocate(size, alignment);
}
void operator delete(void* memory) noexcept {
  std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
  std::free(memory);
}
void operator delete(void* memory, std::align_val_t) noexcept {
  std::free(memory);
}
void operator delete(void* memory, size_t, std::align_val_t) noexcept {
  std::free(memory);
}

namespace bench {
namespace {

struct Row {
  std::string what;
  double atMost;
  Measure yardstick;
};
// Built at its first use, because comparisons in other files are constructed before main, in no
// fixed order between files.
std::vector<Row>& Rows() {
  static std::vector<Row> rows;
  return rows;
}

struct Result {
  double nanoseconds = INFINITY;  // of the quickest run: the others were disturbed
  double allocations = 0;
};
std::map<std::string, Result>& Results() {
  static std::map<std::string, Result> results;
  return results;
}

std::set<std::string> unable;  // benchmarks that could not run, and why

constexpr int kSceneFrames = 60, kSceneRuns = 2;
constexpr const char* kYardstick = "   yardstick";

// Every row registers its yardstick under a name of its own, so one function may have run many
// times. Stays infinite when none of them ran.
double QuickestRunOf(Measure yardstick) {
  double least = INFINITY;
  for (const Row& row : Rows())
    if (row.yardstick == yardstick) least = std::min(least, Results()[row.what + kYardstick].nanoseconds);
  return least;
}

}  // namespace

Comparison::Comparison(std::string what, double atMost, Measure layer, Measure yardstick, Timing timing) {
  for (const auto& [name, measure] : {std::pair(what, layer), std::pair(what + kYardstick, yardstick)}) {
    benchmark::internal::Benchmark* added = benchmark::RegisterBenchmark(name.c_str(), measure);
    // VirtualCalls sets no iteration time, so with manual time it would seem to take none.
    if (timing == Timing::whole || measure == VirtualCalls) continue;
    added->UseManualTime();
    // The count is fixed, or the library would repeat the long setup while it searches for a
    // fitting number of iterations.
    if (timing == Timing::scene) added->Iterations(kSceneFrames)->Repetitions(kSceneRuns);
  }
  Rows().push_back({std::move(what), atMost, yardstick});
}

void TimeOne(benchmark::State& state, const std::function<void()>& work) {
  const auto now = [] {
    timespec time;
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
  };
  const double start = now();
  work();
  state.SetIterationTime(now() - start);
}

size_t AllocationsSoFar() {
  return allocations;
}

AllocationWatch::AllocationWatch(benchmark::State& state) : state_(state), before_(allocations) {}

AllocationWatch::~AllocationWatch() {
  // Taken before the counter is stored, since putting its name into the map may allocate as well.
  const size_t made = allocations - before_;
  state_.counters["allocations"] = double(made);
}

void Collector::ReportRuns(const std::vector<Run>& runs) {
  for (const Run& run : runs) {
    if (run.error_occurred) unable.insert(fmt::format("{}: {}", run.run_name.function_name, run.error_message));
    // Repetitions also yield means and medians as runs; only the real iterations count here.
    if (run.error_occurred || run.run_type != Run::RT_Iteration || run.iterations == 0) continue;
    // Processor time, which others on the machine do not add to.
    const bool isManual = run.run_name.time_type == "manual_time";
    // With manual time the library hands over the sum of what SetIterationTime got as the real
    // time.
    const double time = isManual ? run.real_accumulated_time : run.cpu_accumulated_time;
    Result& result = Results()[run.run_name.function_name];
    // 0.06 seconds over 60 iterations give 1,000,000 nanoseconds.
    result.nanoseconds = std::min(result.nanoseconds, time / double(run.iterations) * 1e9);
    const auto allocations = run.counters.find("allocations");
    if (allocations != run.counters.end()) result.allocations = std::max(result.allocations, allocations->second.value);
  }
}

bool ReportComparisons(bool timesCount) {
  bool keeps = true;
  fmt::print("\n{:<62}{:>12}{:>12}{:>10}{:>10}\n", "", "layer µs", "plain µs", "ratio", "limit");
  for (const Row& row : Rows()) {
    if (!Results().contains(row.what)) continue;  // filtered out
    const Result layer = Results()[row.what];
    const double plain = QuickestRunOf(row.yardstick), ratio = layer.nanoseconds / plain;
    if (std::isinf(plain)) {
      fmt::print("{:<62}NOT COMPARED: its yardstick did not run. A filter has to match \"{}{}\", too.\n", row.what,
                 row.what, kYardstick);
      keeps = false;
      continue;
    }
    // Without timesCount a ratio above its limit is still marked in the table but fails nothing;
    // allocations fail either way.
    const bool isMissed = (timesCount && ratio > row.atMost) || layer.allocations > 0;
    keeps &= !isMissed;
    fmt::print("{:<62}{:>11.1f}{:>12.1f}{:>10.2f}{:>10.2f}{}{}\n", row.what, layer.nanoseconds / 1000, plain / 1000,
               ratio, row.atMost, ratio > row.atMost ? "  MISSED" : "",
               layer.allocations > 0 ? fmt::format("  {} ALLOCATIONS", layer.allocations) : "");
  }
  for (const std::string& why : unable) fmt::print("COULD NOT RUN {}\n", why);
  return keeps && unable.empty();
}

}  // namespace bench
