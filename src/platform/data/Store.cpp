/*
 * Keeps values in memory and leaves the disk to one StoreFile, opened at first use and shared by
 * both name spaces. Set and the deletions only change the map and raise hasChanges_. Lock has to
 * come before that first use, because its outcome is passed on when the file is opened.
 */
#include "data/Store.h"

#include <fcntl.h>
#include <sys/file.h>

#include <cerrno>
#include <memory>

#include "data/Folders.h"
#include "data/StoreFile.h"

namespace engine {
namespace {

std::unique_ptr<StoreFile> file;
bool isAnothersFolder = false;

StoreFile& OpenFile() {
  if (!file) file = std::make_unique<StoreFile>(Folders::Data() / "store" / "store.db", !isAnothersFolder);
  return *file;
}

}  // namespace

Store& Store::Plain() {
  return OpenFile().Space(0);
}
Store& Store::Protected() {
  return OpenFile().Space(1);
}
bool Store::Flush() {
  // While a Together lives this answers true without writing; the end of the outermost one
  // flushes.
  return waiting_ > 0 || OpenFile().Flush();
}
void Store::KeepCopy() {
  if (file) file->KeepCopy();
}
void Store::Restart() {
  file.reset();
}

// The lock is on the folder itself, so it needs no room on the disk, and the system lifts it however the process ends.
bool Store::Lock() {
  // Never closed here, as closing it would give up the lock.
  static const int folder = open(Folders::Data().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  // Only EWOULDBLOCK means another holder. Any other failure counts as success.
  isAnothersFolder = flock(folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
  return !isAnothersFolder;
}

Store::Trouble Store::TakeTrouble() {
  return OpenFile().TakeTrouble();
}

std::vector<std::string> Store::KeysAfter(std::string_view prefix) const {
  std::vector<std::string> rests;
  // With the prefix "ship.", the keys "ship.1" and "ship.2" give "1" and "2".
  for (auto entry = values_.lower_bound(prefix); entry != values_.end() && entry->first.starts_with(prefix); ++entry)
    rests.push_back(entry->first.substr(prefix.size()));
  return rests;
}

void Store::Set(std::string_view key, Value value) {
  const auto found = values_.find(key);
  // An equal value leaves no change to flush. The kind counts too: int 1 and float 1 differ.
  if (found != values_.end() && found->second == value) return;
  values_.insert_or_assign(std::string(key), std::move(value));
  hasChanges_ = true;
}

void Store::Delete(std::string_view key) {
  const auto found = values_.find(key);
  if (found == values_.end()) return;
  values_.erase(found);
  hasChanges_ = true;
}

void Store::DeleteAll() {
  // `|=` keeps an earlier unflushed change when the map is already empty.
  hasChanges_ |= !values_.empty();
  values_.clear();
}

}  // namespace engine
