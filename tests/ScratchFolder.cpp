#include "ScratchFolder.h"

#include <fmt/format.h>
#include <unistd.h>

#include "data/Folders.h"

namespace game {

ScratchFolder::ScratchFolder(std::string_view program)
    : owner_(getpid()), path_(std::filesystem::temp_directory_path() / fmt::format("{}.{}", program, owner_)) {
  std::error_code ignored;
  std::filesystem::remove_all(path_, ignored);  // a run that was killed had the same number
  engine::Folders::MoveTo(path_);
}

ScratchFolder::~ScratchFolder() {
  std::error_code ignored;
  if (getpid() == owner_ && !isKept_) std::filesystem::remove_all(path_, ignored);
}

}  // namespace game
