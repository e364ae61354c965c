#include "data/Store.h"

#include "data/Folders.h"
#include "data/StoreFile.h"

namespace engine {
namespace {

std::unique_ptr<StoreFile> file;

StoreFile& OpenFile() {
  if (!file) file = std::make_unique<StoreFile>(Folders::Data() / "store" / "store.db");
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
  return waiting_ > 0 || OpenFile().Flush();
}
void Store::Restart() {
  file.reset();
}

void Store::Set(std::string_view key, Value value) {
  const auto found = values_.find(key);
  if (found != values_.end() && found->second == value) return;
  values_.insert_or_assign(std::string(key), std::move(value));
  changed_.emplace(key);
}

void Store::Delete(std::string_view key) {
  const auto found = values_.find(key);
  if (found == values_.end()) return;
  values_.erase(found);
  changed_.emplace(key);
}

void Store::DeleteAll() {
  for (const auto& [key, value] : values_) changed_.insert(key);
  values_.clear();
}

}  // namespace engine
