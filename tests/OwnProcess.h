// Plays one run of the game in a process of its own, which ends with it: what follows in the test finds the stored
// data, but nothing else of it. Start nothing before the first of them.
#pragma once

#include <gtest/gtest.h>

#include "SucceedsAlone.h"

inline void InOwnProcess(const std::function<void()>& play) {
  const bool succeeded = SucceedsAlone([&] {
    try {
      play();
    } catch (const std::exception& problem) {
      ADD_FAILURE() << problem.what();
    }
    return !testing::Test::HasFailure();
  });
  EXPECT_TRUE(succeeded) << "a run of the game failed; see above";
}
