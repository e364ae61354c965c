// The SQLite file behind the Store.
#pragma once

#include <array>
#include <filesystem>

#include "data/Store.h"

struct sqlite3;
struct sqlite3_stmt;

namespace engine {

class StoreFile {
 public:
  // Fills the spaces with what the file holds. A file that cannot be read is put aside under another name.
  explicit StoreFile(std::filesystem::path path);
  ~StoreFile();
  StoreFile(const StoreFile&) = delete;

  Store& Space(int index) { return spaces_[static_cast<size_t>(index)]; }
  bool Flush();

 private:
  int Open();  // an SQLite result code
  int ReadAll();
  void Close();
  bool PutAside();
  int Run(const char* sql);
  int WriteChanges(int space);
  int WriteChange(sqlite3_stmt* put, sqlite3_stmt* drop, int space, const std::string& key);

  std::filesystem::path path_;
  sqlite3* file_ = nullptr;
  std::array<Store, 2> spaces_;
};

}  // namespace engine
