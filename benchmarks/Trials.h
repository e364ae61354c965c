// Plays the same thing with many seeds, each in a process and a folder of its own and a few at once.
//
//   const std::vector<Outcome> outcomes = Trials{.count = 100}.Play<Outcome>(FightTheRaiders);
//
// An outcome is a plain struct. It stays as it was made when its process crashes.
#pragma once

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

#include "ScratchFolder.h"

namespace game {

struct Trials {
  int count = 20, firstSeed = 1;
  int atOnce = 4;

  template <class Outcome>
  std::vector<Outcome> Play(const std::function<Outcome(int seed)>& play) const {
    static_assert(std::is_trivially_copyable_v<Outcome>);
    std::vector<Outcome> outcomes(size_t(std::max(count, 1)));
    const size_t size = outcomes.size() * sizeof(Outcome);
    void* const memory = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) return outcomes;
    auto* const shared = static_cast<Outcome*>(memory);
    std::uninitialized_copy(outcomes.begin(), outcomes.end(), shared);
    std::fflush(nullptr);
    int running = 0;
    for (int i = 0; i < int(outcomes.size()); ++i) {
      if (running == atOnce) running -= wait(nullptr) > 0;
      if (fork() == 0) {
        {
          const ScratchFolder folder("game_trials");
          shared[i] = play(firstSeed + i);
        }
        std::fflush(nullptr);
        _exit(0);  // without the destructors of static objects
      }
      ++running;
    }
    while (wait(nullptr) > 0) continue;
    outcomes.assign(shared, shared + outcomes.size());
    munmap(memory, size);
    return outcomes;
  }
};

}  // namespace game
