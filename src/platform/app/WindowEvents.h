// Takes the window's events: what the player does goes to InputFeed, all else to the app and the scene.
#pragma once

namespace engine {

class WindowEvents {
 public:
  static void Open();  // before the window is
  static void Take();

  // The player has put the game aside: it stands still, as on a phone, until this is false again.
  static bool IsInBackground();
  static void WaitForMore();
};

}  // namespace engine
