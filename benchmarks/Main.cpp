// Runs the benchmarks and reports how the engine layer compares with plain code, and the game with its budgets.
#include "Comparison.h"
#include "data/Folders.h"

int main(int count, char** arguments) {
  // Short runs in random order, repeated: what disturbs the machine meets both sides alike.
  std::vector<std::string> options{arguments[0], "--benchmark_repetitions=9", "--benchmark_min_time=0.05",
                                   "--benchmark_enable_random_interleaving=true"};
  options.insert(options.end(), arguments + 1, arguments + count);
  std::vector<char*> pointers;
  for (std::string& option : options) pointers.push_back(option.data());
  int size = int(pointers.size());
  benchmark::Initialize(&size, pointers.data());
  if (benchmark::ReportUnrecognizedArguments(size, pointers.data())) return 2;
  engine::Folders::MoveTo(std::filesystem::temp_directory_path() / "game_bench");  // never into the player's saves
  bench::Collector collector;
  benchmark::RunSpecifiedBenchmarks(&collector);
  return bench::ReportComparisons() ? 0 : 1;
}
