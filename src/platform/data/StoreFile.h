// The file behind the Store, and what keeps it from being lost. It is read once and checked whole. A damaged one is put
// aside under another name, and the last copy that was sound takes its place. One that is only out of reach is left
// alone, and nothing is written in that run, since the game does not know what it would write over.
#pragma once

#include "data/StoreTable.h"

namespace engine {

class StoreFile {
 public:
  StoreFile(std::filesystem::path path, bool mayWrite);
  StoreFile(const StoreFile&) = delete;

  Store& Space(int index) { return spaces_[static_cast<size_t>(index)]; }
  bool Flush();
  void KeepCopy();  // of what was flushed
  Store::Trouble TakeTrouble();

 private:
  void Load();
  void FallBackOnCopy(bool isMissing);
  bool HasChanges() const;
  bool Write();
  bool PutAside();
  bool DropLog();

  const std::filesystem::path path_, copyPath_;
  bool mayWrite_;
  bool mustPutAside_ = false;  // what is there is damaged
  int flushesSinceCopy_ = 0;
  Store::Trouble atStart_ = Store::Trouble::none;
  bool hasFailed_ = false;
  StoreTable::Spaces spaces_;
};

}  // namespace engine
