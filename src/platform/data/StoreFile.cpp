#include "data/StoreFile.h"

#include <utility>

#include "base/Log.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

constexpr int kFlushesPerCopy = 25;
constexpr const char *kLog = "-wal", *kLogIndex = "-shm";  // of earlier versions

}  // namespace

StoreFile::StoreFile(fs::path path, bool mayWrite)
    : path_(std::move(path)), copyPath_(path_.string() + ".sound"), mayWrite_(mayWrite) {
  Load();
}

void StoreFile::Load() {
  using enum StoreTable::Found;
  std::error_code error;
  const StoreTable::Found found = StoreTable::Read(path_, spaces_);
  if (found == sound) {
    flushesSinceCopy_ = 1;  // the last run may have been killed
    return KeepCopy();
  }
  if (found == unsealed && !fs::exists(copyPath_, error)) return;  // copies came with the checksums
  spaces_ = {};
  if (found != outOfReach) return FallBackOnCopy(found == missing);
  atStart_ = Store::Trouble::outOfReach;
  mayWrite_ = false;
}

void StoreFile::FallBackOnCopy(bool isMissing) {
  using enum StoreTable::Found;
  mustPutAside_ = true;
  const StoreTable::Found copy = StoreTable::Read(copyPath_, spaces_);
  if (copy == missing && isMissing) return;  // the first start
  if (copy == outOfReach) {
    atStart_ = Store::Trouble::outOfReach;
    mayWrite_ = false;
    return;
  }
  atStart_ = copy == sound ? Store::Trouble::restored : Store::Trouble::lost;
  if (mayWrite_) Write();  // if that fails, the next flush tries again
}

bool StoreFile::HasChanges() const {
  return spaces_[0].hasChanges_ || spaces_[1].hasChanges_;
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
  for (Store& space : spaces_) space.hasChanges_ = false;
  if (++flushesSinceCopy_ >= kFlushesPerCopy) KeepCopy();
  return true;
}

// The file is always replaced whole: a kill leaves this save or the one before, and the checksum covers all of it. A
// log of changes beside it would be left out without a word once a byte of it is damaged.
bool StoreFile::Write() {
  if (mustPutAside_ && !PutAside()) return false;
  mustPutAside_ = false;
  return DropLog() && StoreTable::WriteWhole(path_, spaces_);
}

// The file goes before its log: alone it would pass for the newest state.
bool StoreFile::PutAside() {
  std::error_code error;
  std::string aside;
  for (int number = 1; aside.empty() || fs::exists(aside, error) || fs::exists(aside + kLog, error); ++number)
    aside = fmt::format("{}.damaged{}", path_.string(), number);
  for (const char* part : {"", kLog, kLogIndex}) {
    if (!fs::exists(path_.string() + part, error)) continue;
    fs::rename(path_.string() + part, aside + part, error);
    if (error) return false;
    Log::Error(fmt::format("Store: {}{} cannot be used; it was kept as {}{}", path_.string(), part, aside, part));
  }
  return true;
}

// Earlier versions left their newest values in a log, which must never meet another file than its own. While both go,
// the copy has all values.
bool StoreFile::DropLog() {
  std::error_code error;
  if (!fs::exists(path_.string() + kLog, error)) return true;
  if (!StoreTable::WriteWhole(copyPath_, spaces_)) return false;
  for (const char* part : {"", kLog, kLogIndex})
    if (!error) fs::remove(path_.string() + part, error);
  return !error;
}

void StoreFile::KeepCopy() {
  if (!mayWrite_ || flushesSinceCopy_ == 0 || HasChanges()) return;
  if (StoreTable::WriteWhole(copyPath_, spaces_)) flushesSinceCopy_ = 0;
}

}  // namespace engine
