// Stand-in: the job that the player has taken, and who offers jobs at all.
#pragma once

#include <string>
#include <string_view>

#include "quests/jobs/IQuest.h"
#include "state/player/Handles.h"

namespace game {

class Quest {
 public:
  static IQuestPtr GetCurrentQuest() { return currentQuest; }
  static bool IsQuestActive() { return currentQuest != nullptr; }
  static bool IsEnabled() { return trans || security || syndicate; }
  static void Add(IQuestPtr q) { currentQuest = std::move(q); }
  static void Cancel();
  static void CancelQuest(int penalty);  // the player gives up, and the job's nation does not like it

  static void Init();
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

  // The nations that offer jobs.
  static inline bool trans = false;
  static inline bool security = false;
  static inline bool syndicate = false;

 private:
  static inline IQuestPtr currentQuest;
  static inline std::string savedJob;  // as it was read: jobs cannot be made from it yet
};

}  // namespace game
