// A folder of this process in which the game keeps its files, so that no test or measurement touches a player's saves.
// It goes with this object, but not with a copy of it in a forked process.
#pragma once

#include <sys/types.h>

#include <filesystem>
#include <string_view>

namespace game {

class ScratchFolder {
 public:
  explicit ScratchFolder(std::string_view program);
  ScratchFolder(const ScratchFolder&) = delete;
  ScratchFolder& operator=(const ScratchFolder&) = delete;
  ~ScratchFolder();

  const std::filesystem::path& Path() const { return path_; }
  void Keep() { isKept_ = true; }  // for a look at what went wrong

 private:
  const pid_t owner_;
  const std::filesystem::path path_;
  bool isKept_ = false;
};

}  // namespace game
