// What the cloud client remembers on this device. The password is sealed with a key of the installation; where no key
// can be kept, it is not remembered.
#pragma once

#include <string>
#include <string_view>

namespace game {

class CloudSave_StoreLogin {
 public:
  static constexpr const char* prefsKeyEmail = "CloudSave_email";
  static constexpr const char* prefsKeyPassword = "CloudSave_password";
  static constexpr const char* prefsKeyAccountId = "CloudSave_accountId";  // since its last login; 0 for not known
  static constexpr const char* prefsKeyDeletedSaves = "CloudSave_deletedSaves";  // whose, until their account knows
  static constexpr const char* prefsKeyDeletedSavesTime = "CloudSave_deletedSavesTime";
  static constexpr const char* prefsKeyFirstTime = "CloudSave_FirstTime";
  static constexpr const char* prefsKeyNoAutologinNextTime = "CloudSave_noAutoLoginNextTime";
  static constexpr const char* prefsKeyInfoScreenCount = "CloudInfoScreenCount";

  static bool HasKey(std::string_view key);
  static std::string GetString(std::string_view key);
  static void SetString(std::string_view key, std::string val);
  static int GetInt(std::string_view key);
  static void SetInt(std::string_view key, int val);
  static void DeleteKey(std::string_view key);
  static void Save();  // the store tells the player when it fails

  static inline bool useObscured = true;
};

}  // namespace game
