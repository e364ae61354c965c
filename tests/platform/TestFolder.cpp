// Every test process keeps its stored data in a folder of its own, never in the user's.
#include <gtest/gtest.h>
#include <unistd.h>

#include "data/Folders.h"

namespace {

class TestFolder : public testing::Environment {
 public:
  TestFolder() { engine::Folders::MoveTo(folder_); }
  ~TestFolder() override {
    std::error_code error;
    if (getpid() == owner_) std::filesystem::remove_all(folder_, error);
  }

 private:
  const pid_t owner_ = getpid();
  const std::filesystem::path folder_ =
      std::filesystem::temp_directory_path() / ("game_tests." + std::to_string(owner_));
};

[[maybe_unused]] const auto* const folder = testing::AddGlobalTestEnvironment(new TestFolder);

}  // namespace
