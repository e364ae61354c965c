// Says in one line which game it is: the campaign, the day, and where the player is.
#pragma once

#include <string>

#include "ui/common/Common.h"

namespace game {

class GameSummary : public Behaviour {
  BEHAVIOUR(GameSummary, Behaviour)

 public:
  static std::string Day();
  static std::string Place();
  static std::string Surroundings();  // without regard to fleets: a planet, a belt or the star system

  void OnEnable() override { Run(Show()); }

  bool withCampaign = true, withDay = true;

 private:
  Routine Show();
};

}  // namespace game
