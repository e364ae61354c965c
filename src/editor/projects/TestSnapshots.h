// The states that an author has kept of a project's tests, the oldest first. They stay on the device: they are no part
// of the project, nor of the cloud's saves.
#pragma once

#include <string>
#include <vector>

namespace game {

struct TestSnapshot {
  std::string loc;  // where the test was left
  int time = 0;     // of the game, in hours
  std::string name;
  std::string save;  // the campaign's, as the game wrote it last
};

class TestSnapshots {
 public:
  static constexpr const char* KEY = "LE_TestLevelSave_";

  static std::vector<TestSnapshot> Read(const std::string& projectId);  // none when the stored list is damaged
  static void Write(const std::string& projectId, const std::vector<TestSnapshot>& snapshots);
  static void Forget(const std::string& projectId);
};

}  // namespace game
