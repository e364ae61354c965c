/*
 * Turns a name into a path below a data or cache folder and reads, replaces, appends to, lists or
 * deletes what is there. Path checks the name first and answers a refused one with an empty path,
 * at which Read, Write, Append and Delete stop. A whole file is replaced by WriteTo: WriteWith
 * fills and syncs a second file, a rename puts it over the old one, and SyncFolder makes the
 * rename last. The shared objects hold a function, not a path, so the folder is worked out anew at
 * each call.
 */
#include "data/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstring>
#include <fstream>

#include "base/Log.h"
#include "base/Text.h"
#include "data/Folders.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

// Returns false so that callers can end with `|| Failed(...)`. It reads errno, which is why
// WriteTo calls it before its unlink.
bool Failed(const fs::path& path, std::string_view what) {
  Log::Error(fmt::format("Files: {} {}: {}", what, path.string(), std::strerror(errno)));
  return false;
}

bool WriteAll(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    // write may take less than it was given: of 10 bytes, 4 may go now and 6 in the next round. A
    // signal that comes before any byte repeats the same piece.
    const ssize_t written = write(file, bytes.data(), bytes.size());
    if (written < 0 && errno == EINTR) continue;
    if (written <= 0) return false;
    bytes.remove_prefix(static_cast<size_t>(written));
  }
  return true;
}

// Opens, writes and closes; `safe` waits until the content is on the disk.
bool WriteWith(const fs::path& path, int mode, std::string_view bytes, bool safe) {
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | mode, 0600);
  if (file < 0) return false;
  const bool written = WriteAll(file, bytes) && (!safe || fsync(file) == 0);
  // The file is closed even when writing failed, and the result of close counts too, as some file
  // systems report a failed write only there.
  return close(file) == 0 && written;
}

// Without it a power cut may bring back what the folder listed before. Some file systems cannot do it.
void SyncFolder(const fs::path& path) {
  const int folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (folder < 0) return;
  fsync(folder);
  close(folder);
}

}  // namespace

const Files& Files::Data() {
  // A subfolder of its own keeps these names apart from the "store" folder that Store.cpp puts
  // beside it.
  static const Files files([] { return Folders::Data() / "files"; });
  return files;
}

const Files& Files::Cache() {
  static const Files files(&Folders::Cache);
  return files;
}

fs::path Files::Path(std::string_view name) const {
  // A zero character would end the path early in system calls. The empty part at the start of "/x"
  // matters because joining an absolute path would drop the folder.
  const bool isSound = !name.empty() && name.find('\0') == std::string_view::npos &&
                       std::ranges::none_of(Split(name, '/'), [](std::string_view part) {
                         return part.empty() || part == "." || part == "..";
                       });
  if (isSound) return folder_() / name;
  Log::Error(fmt::format("Files: \"{}\" is no name for a file", name));
  return {};
}

bool Files::Exists(std::string_view name) const {
  std::error_code error;
  return fs::is_regular_file(Path(name), error);
}

std::optional<std::string> Files::Read(std::string_view name) const {
  const fs::path path = Path(name);
  return path.empty() ? std::nullopt : ReadFrom(path);
}

bool Files::Write(std::string_view name, std::string_view bytes) const {
  const fs::path path = Path(name);
  return !path.empty() && WriteTo(path, bytes);
}

bool Files::Append(std::string_view name, std::string_view text) const {
  const fs::path path = Path(name);
  if (path.empty()) return false;
  std::error_code error;
  // An error here needs no check: without the folder, opening the file fails and is reported.
  fs::create_directories(path.parent_path(), error);
  return WriteWith(path, O_APPEND, text, false) || Failed(path, "could not append to");
}

bool Files::Delete(std::string_view name) const {
  const fs::path path = Path(name);
  if (path.empty()) return false;
  return unlink(path.c_str()) == 0 || errno == ENOENT || Failed(path, "could not delete");
}

std::vector<std::string> Files::List(std::string_view folder) const {
  std::vector<std::string> names;
  std::error_code error;
  // "" stands for the folder itself and must bypass Path, which refuses it. A refused or missing
  // folder sets `error` and gives an empty list.
  for (const auto& entry : fs::directory_iterator(folder.empty() ? folder_() : Path(folder), error))
    if (entry.is_regular_file(error)) names.push_back(entry.path().filename().string());
  std::ranges::sort(names);
  return names;
}

std::optional<std::string> Files::ReadFrom(const fs::path& path) {
  std::error_code error;
  if (!fs::is_regular_file(path, error)) return std::nullopt;
  const uintmax_t size = fs::file_size(path, error);
  std::ifstream file(path, std::ios::binary);
  if (error || !file) return std::nullopt;
  std::string bytes(size, '\0');
  // A file that shrank since its size was taken makes this read fall short, and the result is
  // none.
  file.read(bytes.data(), static_cast<std::streamsize>(size));
  return file ? std::optional(std::move(bytes)) : std::nullopt;
}

bool Files::WriteTo(const fs::path& path, std::string_view bytes) {
  std::error_code error;
  fs::create_directories(path.parent_path(), error);
  // The second file lies in the same folder because rename cannot cross file systems. A ".new"
  // left by a crash is emptied by O_TRUNC next time.
  const fs::path fresh = path.string() + ".new";
  if (!WriteWith(fresh, O_TRUNC, bytes, true) || rename(fresh.c_str(), path.c_str()) != 0) {
    Failed(path, "could not write");
    unlink(fresh.c_str());
    return false;
  }
  SyncFolder(path.parent_path());
  return true;
}

}  // namespace engine
