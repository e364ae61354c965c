// A job, as board, star map, quest log and manager see it. It is first an offer, then the player's job, and is made
// anew from its record with every scene; its fleets are saved with all others, so it keeps only their ids.
#pragma once

#include <string>
#include <string_view>

#include "state/nations/eNation.h"

namespace game {

class Fleet;

class IQuest {
 public:
  virtual ~IQuest() = default;

  virtual bool Generate() = 0;  // makes an offer of it, without fleets; false when the world has no room for one
  virtual void LoadFromString(std::string_view s) = 0;
  virtual void Activate() = 0;    // it was accepted: its fleets appear. Once more, if it is dropped and taken again
  virtual bool IsFinished() = 0;  // a job that is lost ends itself in here, and answers false
  virtual bool IsFleetObjective(const Fleet& f) const = 0;
  virtual bool CanJumpToFleet(const Fleet& f) const = 0;
  virtual void Close() = 0;   // it is won: pays, and says so
  virtual void Cancel() = 0;  // removes the fleets that it made

  virtual std::string GetTitle() const = 0;
  virtual std::string GetQuestLog() const = 0;  // one line
  virtual std::string GetDescription() const = 0;
  virtual std::string GetSaveString() const = 0;  // its kind's number and its fields, joined by '|'
  virtual int GetReward() const = 0;              // credits, with the player's skill
  virtual int GetReputation() const = 0;
  bool EarnsIncentive() const { return GetReward() >= 1 && GetReputation() >= 1; }  // both once more, from `Quest`
  virtual eNation GetNation() const = 0;                                            // the client
  // Before it is accepted: the text that says what the player lacks for it; "" when that is nothing.
  virtual std::string GetObstacle() const { return ""; }
};

}  // namespace game
