// Tells the player when saving failed or a save could not be read: each matter once in a run, and as soon as a scene
// can show it. Whoever saves need not look at the result for that.
#pragma once

namespace game {

class SaveTrouble {
 public:
  static void ReportUnreadableSave();
  static void ReportChangedStory();  // told each time
  static void TellPlayer();          // each frame
};

}  // namespace game
