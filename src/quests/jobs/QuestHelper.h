// Stand-in: what several kinds of jobs have in common.
#pragma once

namespace game {

class Fleet;

class QuestHelper {
 public:
  static void FillRandomFighters(Fleet& f);  // as many as suit the player's level
};

}  // namespace game
