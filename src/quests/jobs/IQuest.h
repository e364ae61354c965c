// Stand-in: a job that the player has taken.
#pragma once

#include <string>

#include "state/nations/eNation.h"

namespace game {

class Fleet;

class IQuest {
 public:
  virtual ~IQuest() = default;
  virtual eNation GetNation() const = 0;
  virtual bool CanJumpToFleet(const Fleet& f) const = 0;
  virtual bool IsFleetObjective(const Fleet& f) const = 0;
  virtual std::string GetQuestLog() const = 0;
  virtual std::string GetSaveString() const = 0;
  virtual void Cancel() = 0;  // removes the fleets that it made
};

}  // namespace game
