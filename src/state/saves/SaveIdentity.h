// What tells saves apart, and how one that cannot be read is kept.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

class SaveIdentity {
 public:
  static constexpr const char* kUnreadable = "_unreadable";  // behind the key of a save that was kept aside

  static uint32_t Create();  // never 0
  // Copies the stored text to a second key, before the next save is written over it.
  static void KeepUnreadable(const std::string& key, std::string_view reason);
  static void KeepCopy(const std::string& key);            // the same, and nobody is told
  static bool IsKeptAsUnreadable(const std::string& key);  // what the key holds now
};

}  // namespace game
