// Runs the benchmarks and reports how the engine layer compares with plain code, and the game with its limits.
#include <SDL2/SDL_stdinc.h>

#include "Comparison.h"
#include "PlacesBench.h"
#include "ScratchFolder.h"
#include "graphics/GraphicsDevice.h"

int main(int count, char** arguments) {
  // Short runs in random order, repeated: what disturbs the machine meets both sides alike.
  std::vector<std::string> options{arguments[0], "--benchmark_repetitions=9", "--benchmark_min_time=0.05",
                                   "--benchmark_enable_random_interleaving=true"};
  options.insert(options.end(), arguments + 1, arguments + count);
  const bool once = std::erase(options, "--once") > 0;  // only to see that all of them run, and allocate nothing
  if (once) options.insert(options.end(), {"--benchmark_repetitions=1", "--benchmark_min_time=0"});
  const auto isFilter = [](const std::string& option) { return option.starts_with("--benchmark_filter"); };
  const bool onlyPlaces = std::erase(options, "--places") > 0, withPlaces = std::ranges::none_of(options, isFilter);
  std::vector<char*> pointers;
  for (std::string& option : options) pointers.push_back(option.data());
  int size = int(pointers.size());
  benchmark::Initialize(&size, pointers.data());
  if (benchmark::ReportUnrecognizedArguments(size, pointers.data())) return 2;
  const game::ScratchFolder folder("game_bench");
  const bool placesKeep = !withPlaces || bench::ReportPlaces(!once);
  if (onlyPlaces) return placesKeep ? 0 : 1;
  // Before any picture is baked. Where it fails, the benchmarks of drawing say so.
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  engine::GraphicsDevice::Open({.waitForDisplay = false});
  bench::Collector collector;
  if (benchmark::RunSpecifiedBenchmarks(&collector) == 0) return 2;  // it has said that the filter matches none
  return bench::ReportComparisons(!once) && placesKeep ? 0 : 1;
}
