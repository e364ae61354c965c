// The store's form on the disk: one SQLite table with a row for each value, and a last row with a checksum of them all.
// SQLite notices damage to its own structure only; the checksum also tells of values that changed or went.
#pragma once

#include <array>
#include <filesystem>

#include "data/Store.h"

struct sqlite3;

namespace engine {

class StoreTable {
 public:
  using Spaces = std::array<Store, 2>;
  enum class Found {
    sound,
    unsealed,  // readable, but written before there were checksums
    missing,
    damaged,
    outOfReach  // for now: nothing is known of its content
  };

  // Writes nothing, so it works on a full disk and in a read-only folder, and leaves a damaged file as it is.
  static Found Read(const std::filesystem::path& path, Spaces& spaces);
  static bool WriteWhole(const std::filesystem::path& path, const Spaces& spaces);  // all of it or nothing

 private:
  static int ReadRows(sqlite3* file, Spaces& spaces, std::string& seal);
  static int WriteRows(sqlite3* file, const Spaces& spaces);
  static std::string SealOf(const Spaces& spaces);
};

}  // namespace engine
