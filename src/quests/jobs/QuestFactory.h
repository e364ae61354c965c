// Stand-in: makes the jobs of the job board. So far only their kinds are known.
#pragma once

namespace game {

class QuestFactory {
 public:
  enum class QType { passenger, eliminate, cargo, smuggle, stealCargo, protect, escort, prisoner, ransom, rescue, num };
};

}  // namespace game
