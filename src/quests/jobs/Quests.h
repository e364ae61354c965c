// The offers of one stay at a station, at most one of each kind. They are never saved.
#pragma once

#include <vector>

#include "state/player/Handles.h"

namespace game {

class Quests {
 public:
  void Generate_Quests();                   // the more nations offer jobs, the more tries
  void Generate_N_Quests(int numOfQuests);  // a try that gives nothing new is lost
  bool HasQuestOftype(const IQuest& q0) const;
  const std::vector<IQuestPtr>& GetQuestsList() const { return quests; }

 private:
  std::vector<IQuestPtr> quests;
};

}  // namespace game
