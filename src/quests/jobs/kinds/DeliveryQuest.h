// A job that pays for each unit of a ware which the player brings to a hangar, wherever it was bought. It cannot fail.
#pragma once

#include "economy/trade/eWare.h"
#include "quests/jobs/QuestBase.h"

namespace game {

class DeliveryQuest : public QuestBase {
 public:
  void LoadFromString(std::string_view s) override;
  bool IsFinished() override;
  bool IsFleetObjective(const Fleet& f) const override;
  std::string GetSaveString() const override;
  std::string GetObstacle() const override;

 protected:
  using QuestBase::QuestBase;

  virtual std::vector<PlayerShipPtr> Carriers() const = 0;  // the ships whose holds count
  int GetCargoCount() const;
  void ClearCargo() const;
  void Deliver(const std::string& endKey) const;
  std::string WareName() const;

  std::string destinationFleetID;
  eWare cargo = eWare::medicines;
};

}  // namespace game
