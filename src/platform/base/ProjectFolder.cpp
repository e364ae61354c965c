/*
 * Looks up the running program through Linux's /proc/self/exe on the first call and keeps the
 * answer for the whole process.
 */
#include "base/ProjectFolder.h"

#include <filesystem>

namespace engine {

std::string ProjectFolder() {
  static const std::string folder = [] {
    std::error_code error;
    const auto program = std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
    return std::filesystem::is_directory(program / "assets", error) ? program.string() : std::string(PROJECT_FOLDER);
  }();
  return folder;
}

}  // namespace engine
