// The cloud account that is logged in, if any, and what the server has told about it.
#pragma once

#include <cstdint>
#include <string>

#include "online/cloud/CloudSave_Saves.h"

namespace game {

class CloudSave_UserSession {
 public:
  static bool IsLoggedIn() { return !logged_email.empty() && !logged_password.empty(); }
  static bool IsEncryptionEstablished();
  static void clearUser();
  static void clearUserAndSession();

  struct Login {  // as a request was sent with it
    std::string email, password;
    bool operator==(const Login&) const = default;
  };
  static Login GetLogin() { return {logged_email, logged_password}; }
  // Another device has deleted the account or changed its password. The old login stays remembered, so that the next
  // look at the cloud says what happened. False when this device has another login by now.
  static bool EndOf(const Login& refused);

  static std::string GetMaskedEmail();  // "•••••@example.org": others may look on

  // The account code: seven letters that players can read out, with a checksum in them.
  static std::string GetStringUIDFromAccountID(uint32_t id);
  static uint32_t GetUIDFromAccountID(uint32_t id);
  static uint32_t GetAccountIDChecksum(uint32_t id);  // 0..15

  static inline std::string logged_email;
  static inline std::string logged_password;  // as typed; requests send its digest
  static inline uint32_t logged_account_id = 0, logged_clan_id = 0;
  static inline std::string logged_player_name, logged_clan_tag;
  static inline bool newsletter_agree = false;
  static inline std::string logged_ban_info;  // not empty: the account may not publish campaigns
  static inline std::string add_player_gifts, active_tournament_info, active_tournament_info_saved,
      active_challangesOfTheDay_info;

  static inline bool cloudSaveReceived = false;  // cloudSaves is what the server holds
  static inline bool cloudSaveDamaged = false;   // it holds something that did not arrive whole
  static inline CloudSave_Saves cloudSaves;
  static inline int minimumDelayBetweenSavesInMinutes = 1;
  static inline bool everyCloudEnterLoginsToServer = false;

  static inline std::string session_id, publicModulus, publicExponent, AES_Key, AES_IV;  // only with useEncryption

 private:
  static constexpr std::string_view uidAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
  static constexpr size_t uidLength = 7;
};

}  // namespace game
