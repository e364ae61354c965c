// Knows the ten kinds of jobs and who offers which; makes offers, and jobs from their records.
#pragma once

#include <string_view>

#include "state/nations/eNation.h"
#include "state/player/Handles.h"

namespace game {

class QuestFactory {
 public:
  // Saves count on these numbers. num also stands for "no job".
  NAMED_ENUM_IN(QuestFactory, QType, passenger, eliminate, cargo, smuggle, stealCargo, protect, escort, prisoner,
                ransom, rescue, num)

  static QType GetQuestByNation(eNation n);  // any of those that it offers
  static IQuestPtr CreateNewQuest(QType type);
  static IQuestPtr GenerateNewQuest(eNation n);              // none when it has no offer this time
  static IQuestPtr LoadQuestFromString(std::string_view s);  // none when that is no record
};

}  // namespace game
