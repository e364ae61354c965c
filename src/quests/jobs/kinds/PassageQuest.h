// A job that takes somebody to another station, where pirates may lie in wait.
#pragma once

#include "quests/jobs/QuestBase.h"

namespace game {

class PassageQuest : public QuestBase {
 public:
  static std::string GetTicketNumber();

  void LoadFromString(std::string_view s) override;
  void Activate() override;
  std::string GetSaveString() const override;

 protected:
  using QuestBase::QuestBase;

  bool PlanRoute();  // from where the player is docked; false when there is nowhere to go
  float RouteLength() const;
  void CreatePiratesFleet() const;
  bool HasMetPirates() const;  // or has come to the station at which they wait
  void HidePirates() const;    // a fight makes them known
  std::string Describe(const std::string& key, bool inWhite) const;

  std::string startFleetID;
  std::string destinationFleetID;
  std::string piratesFleetID;  // "" when the way is safe
  std::string ticket;
  int addReward = 0;  // what the surprise at the destination brings; 0 before it
};

}  // namespace game
