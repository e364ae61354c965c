// Stand-in: the cloud account that is logged in, if any.
#pragma once

#include <cstdint>
#include <string>

namespace game {

class CloudSave_UserSession {
 public:
  static bool IsLoggedIn() { return !logged_email.empty() && !logged_password.empty(); }

  static inline std::string logged_email, logged_password;
  static inline uint32_t logged_account_id = 0;
  static inline std::string logged_player_name;
  static inline bool newsletter_agree = false;
};

}  // namespace game
