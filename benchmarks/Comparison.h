// A benchmark beside its plain yardstick, measured in the same run: their ratio says the same on every machine. The
// report at the end names each ratio, and fails when one is above its limit.
#pragma once

#include <benchmark/benchmark.h>

#include <functional>
#include <string>

namespace bench {

using Measure = void (*)(benchmark::State&);

// own: each iteration times a part of itself with TimeOne. scene: the same for what takes seconds to set up, and is
// therefore run only a few times.
enum class Timing { whole, own, scene };

// Registers both when the program starts. All rows with the same yardstick share the quickest of its runs.
struct Comparison {
  Comparison(std::string what, double atMost, Measure layer, Measure yardstick, Timing timing = Timing::whole);
};

// In processor time, of all threads: those of the software renderer count too.
void TimeOne(benchmark::State& state, const std::function<void()>& work);

// The yardstick of whatever has no plain twin: a loop over 10,000 virtual calls.
void VirtualCalls(benchmark::State& state);
double SecondsOfVirtualCalls();  // the same where no benchmark runs yet

size_t AllocationsSoFar();

// Counts what the loop of a benchmark allocates after its warm-up; the report fails at the first allocation.
class AllocationWatch {
 public:
  explicit AllocationWatch(benchmark::State& state);
  ~AllocationWatch();

 private:
  benchmark::State& state_;
  size_t before_;
};

// Prints the ratios; false when a limit is missed, or a benchmark or its yardstick did not run.
bool ReportComparisons(bool timesCount);

// Collects the measured times while the benchmarks run.
class Collector : public benchmark::ConsoleReporter {
 public:
  void ReportRuns(const std::vector<Run>& runs) override;
};

}  // namespace bench
