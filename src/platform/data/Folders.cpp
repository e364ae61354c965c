/*
 * Works out the folders of this user and creates them when asked. Make takes the root from MoveTo
 * if there is one, else an absolute path from the XDG variable, else the usual place under the
 * home folder. Only that root is remembered, so MoveTo affects later calls but not paths already
 * handed out.
 */
#include "data/Folders.h"

#include <pwd.h>
#include <unistd.h>

#include "base/Log.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

fs::path& MovedTo() {  // may be set before other globals are made
  static fs::path root;
  return root;
}

fs::path ProgramFile() {
  std::error_code error;
  return fs::read_symlink("/proc/self/exe", error);
}

fs::path Home() {
  if (const char* home = std::getenv("HOME"); home && *home) return home;
  const passwd* user = getpwuid(getuid());
  return user ? fs::path(user->pw_dir) : fs::temp_directory_path();
}

fs::path Make(const char* name, const char* variable, const char* usualPlace) {
  fs::path folder = MovedTo() / name;
  if (MovedTo().empty()) {
    const char* chosen = std::getenv(variable);
    // For a program file "game" and no variable, data lies in "/home/me/.local/share/game".
    const fs::path base = chosen && fs::path(chosen).is_absolute() ? fs::path(chosen) : Home() / usualPlace;
    folder = base / ProgramFile().filename();
  }
  std::error_code error;
  // True only when the folder was made just now, so one that existed keeps its permissions.
  if (fs::create_directories(folder, error)) fs::permissions(folder, fs::perms::owner_all, error);
  if (error) Log::Error(fmt::format("Folders: {}: {}", folder.string(), error.message()));
  return folder;
}

}  // namespace

fs::path Folders::Data() {
  return Make("data", "XDG_DATA_HOME", ".local/share");
}
fs::path Folders::Cache() {
  return Make("cache", "XDG_CACHE_HOME", ".cache");
}
fs::path Folders::Config() {
  return Make("config", "XDG_CONFIG_HOME", ".config");
}
void Folders::MoveTo(fs::path root) {
  MovedTo() = std::move(root);
}

}  // namespace engine
