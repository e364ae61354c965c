// Whose game is on this device, which people may share. The common save names an account, but that alone is no proof:
// each login puts its number on a game that had none, also when somebody only looks into an account here.
#pragma once

namespace game {

class GameOwner {
 public:
  static bool IsLoggedIn();  // it is not when the account's cloud holds other games only
  // Also while that login is under way, or has failed. Then what is deleted here goes from the cloud, too.
  static bool IsPlaying();
};

}  // namespace game
