// Every test process keeps its stored data in a folder of its own, never in the user's.
#include <gtest/gtest.h>

#include "ScratchFolder.h"

namespace {

class TestFolder : public testing::Environment {
  const game::ScratchFolder folder_{"game_tests"};
};

[[maybe_unused]] const auto* const folder = testing::AddGlobalTestEnvironment(new TestFolder);

}  // namespace
