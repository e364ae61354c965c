// Whose game is on this device, which people may share: the account that the common save names. A game that has none
// joins the one that logs in, unless that has another game: then it stays nobody's until the player keeps one of them.
#pragma once

namespace game {

class GameOwner {
 public:
  static bool IsLoggedIn();
  // Also while that login is under way, or has failed. Then what is deleted here goes from the cloud, too.
  static bool IsAtDevice();
  static bool HasNothingHere();  // that was begun

  // Of a game that has no owner, once it is known what the account holds.
  static bool MayBeAccountLoggedIn();
};

}  // namespace game
