#include "data/StoreFile.h"

#include <sqlite3.h>

#include <utility>

#include "base/Log.h"

namespace engine {
namespace {

constexpr int kFlushesPerCopy = 25;

}  // namespace

StoreFile::StoreFile(std::filesystem::path path, bool mayWrite)
    : path_(std::move(path)), copyPath_(path_.string() + ".sound"), mayWrite_(mayWrite) {
  Load();
}

StoreFile::~StoreFile() {
  Close();
}

void StoreFile::Load() {
  using enum StoreTable::Found;
  std::error_code error;
  const StoreTable::Found found = StoreTable::Read(path_, spaces_);
  if (found == sound) {
    flushesSinceCopy_ = 1;  // the last run may have been killed
    return KeepCopy();
  }
  if (found == unsealed && !std::filesystem::exists(copyPath_, error)) return;  // copies came with the checksums
  spaces_ = {};
  if (found != outOfReach) return FallBackOnCopy(found == missing);
  atStart_ = Store::Trouble::outOfReach;
  mayWrite_ = false;
}

void StoreFile::FallBackOnCopy(bool isMissing) {
  using enum StoreTable::Found;
  mustReplace_ = true;
  const StoreTable::Found copy = StoreTable::Read(copyPath_, spaces_);
  if (copy == missing && isMissing) return;  // the first start
  if (copy == outOfReach) {
    atStart_ = Store::Trouble::outOfReach;
    mayWrite_ = false;
    return;
  }
  atStart_ = copy == sound ? Store::Trouble::restored : Store::Trouble::lost;
  if (mayWrite_) Replace();  // if that fails, the next flush tries again
}

bool StoreFile::HasChanges() const {
  return !spaces_[0].changed_.empty() || !spaces_[1].changed_.empty();
}

Store::Trouble StoreFile::TakeTrouble() {
  if (atStart_ != Store::Trouble::none) return std::exchange(atStart_, Store::Trouble::none);
  return std::exchange(hasFailed_, false) ? Store::Trouble::notSaved : Store::Trouble::none;
}

bool StoreFile::Flush() {
  if (!HasChanges()) return true;
  if (!mayWrite_) return false;
  hasFailed_ = !Write();
  if (hasFailed_) return false;
  for (Store& space : spaces_) space.changed_.clear();
  if (++flushesSinceCopy_ >= kFlushesPerCopy) KeepCopy();
  return true;
}

bool StoreFile::Write() {
  if (mustReplace_) return Replace();
  int result = file_ ? SQLITE_OK : Open();
  if (result == SQLITE_OK) result = StoreTable::WriteChanges(file_, spaces_);
  if (result == SQLITE_OK) return true;
  Log::Error(fmt::format("Store: nothing was saved: {}", sqlite3_errstr(result)));
  Close();  // a file that could only be opened for reading may be writable next time
  std::error_code error;
  mustReplace_ = StoreTable::IsDamage(result) || (!std::filesystem::exists(path_, error) && !error);
  return mustReplace_ && Replace();
}

// All values are in memory, so a whole new file can be made of them.
bool StoreFile::Replace() {
  std::error_code error;
  std::filesystem::create_directories(path_.parent_path(), error);
  mustReplace_ = !PutAside() || !StoreTable::WriteWhole(path_, spaces_);
  return !mustReplace_;
}

// The log goes first: it must never meet another file than its own.
bool StoreFile::PutAside() {
  namespace fs = std::filesystem;
  std::error_code error;
  std::string aside;
  for (int number = 1; aside.empty() || fs::exists(aside, error) || fs::exists(aside + "-wal", error); ++number)
    aside = fmt::format("{}.damaged{}", path_.string(), number);
  for (const char* part : {"-wal", "-shm", "-journal", ""}) {
    if (!fs::exists(path_.string() + part, error)) continue;
    fs::rename(path_.string() + part, aside + part, error);
    if (error) return false;
    Log::Error(fmt::format("Store: {}{} cannot be used; it was kept as {}{}", path_.string(), part, aside, part));
  }
  return true;
}

int StoreFile::Open() {
  const int result = sqlite3_open_v2(path_.c_str(), &file_, SQLITE_OPEN_READWRITE, nullptr);
  if (result != SQLITE_OK) return result;
  sqlite3_busy_timeout(file_, 2000);
  // With a write-ahead log a flush waits for the disk only once.
  return sqlite3_exec(file_, "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;", nullptr, nullptr, nullptr);
}

void StoreFile::Close() {
  sqlite3_close(file_);
  file_ = nullptr;
}

void StoreFile::KeepCopy() {
  if (!mayWrite_ || flushesSinceCopy_ == 0 || HasChanges()) return;
  if (StoreTable::WriteWhole(copyPath_, spaces_)) flushesSinceCopy_ = 0;
}

}  // namespace engine
