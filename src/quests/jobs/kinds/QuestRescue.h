// A civil ship is under attack at a lonely place. The player has to fly there at once: any other jump loses the job.
#pragma once

#include "quests/jobs/QuestBase.h"

namespace game {

class QuestRescue : public QuestBase {
 public:
  QuestRescue() : QuestBase(QType::rescue, eNation::security) {}

  bool Generate() override;
  void LoadFromString(std::string_view s) override;
  void Activate() override;
  bool IsFinished() override;
  bool IsFleetObjective(const Fleet& f) const override;
  void Close() override;
  void Cancel() override;
  std::string GetTitle() const override;
  std::string GetQuestLog() const override;
  std::string GetDescription() const override;
  std::string GetSaveString() const override;

 private:
  enum Victim { passengerShip = 1, transporter, fuelShip };  // their texts end in these numbers

  void FailQuest();
  std::string VictimName() const;

  std::string protectFleetID;  // the victim
  std::string fleetID;         // the attackers
  std::string startFleetID;
  int type = passengerShip;
  int nameID = 0;  // in RandomNames
};

}  // namespace game
