// A job about a ship that flies from one station to another with an escort behind it. It is lost when the ship arrives.
#pragma once

#include "quests/jobs/QuestBase.h"
#include "universe/fleets/Fleet.h"

namespace game {

class ChaseQuest : public QuestBase {
 public:
  bool IsFleetObjective(const Fleet& f) const override;
  void Cancel() override;

 protected:
  explicit ChaseQuest(QType type) : QuestBase(type, eNation::syndicate) {}

  // Each has been under way for so many hours when the job begins.
  void SendShip(eShip ship, eNation owner, float hours) const;
  void SendEscort(eFleetState state, int groups, float hours) const;
  // Keeps it off the map, and takes over the losses of a running fight, so that the job can end in its middle.
  void FollowEscort() const;
  bool QuestFailed(const std::string& key, int penalty);  // true when the ship has arrived: that has ended the job

  std::string fleetID;        // the ship
  std::string escortFleetID;  // "" when it flies alone
  std::string fleetNameSaved;
  std::string startFleetID;
  std::string destignationFleetID;
};

}  // namespace game
