// The door through which saves and other protected values of the game reach the store.
#pragma once

#include <string>
#include <string_view>

namespace game {

class SaveWrapper {
 public:
  static int GetInt(std::string_view key, int defval = 0);
  static float GetFloat(std::string_view key, float defval = 0);
  static std::string GetString(std::string_view key, std::string defval = "");
  static void SetInt(std::string_view key, int val);
  static void SetFloat(std::string_view key, float val);
  static void SetString(std::string_view key, std::string val);
  static bool HasKey(std::string_view key);
  static void DeleteKey(std::string_view key);
  // Makes all that was set safe on the device; callers do so after a group of changes. False when that failed.
  static bool Save();

  // A second way of storing, for targets that have room for one value only: a JSON object under a single key.
  static constexpr bool IsUseWrapper() { return false; }
  static void LoadWrapper();
  static void StoreWrapper();
};

}  // namespace game
