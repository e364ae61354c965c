// Stand-in: a group of ships of one model that comes into the flight scene in waves.
#pragma once

#include <string>
#include <vector>

#include "base/Math.h"
#include "combat/hulls/Hull.h"
#include "state/nations/eNation.h"

namespace game {

NAMED_ENUM(eFormation, lineRight, lineFollow, v, square)

class Squadron : public engine::Behaviour {
  BEHAVIOUR(Squadron, Behaviour)

 public:
  int GetFlyingCount() const;
  int GetStartCount() const { return countStart; }
  int GetCount() const { return count + GetFlyingCount(); }
  void Eliminate();
  void OnCreate() override { count = countStart; }

  eParty party = eParty::enemy;
  eNation nation = eNation::player;
  engine::Ref<engine::SceneObject> shipTemplate;
  int countStart = 3;
  int waveSize = 3;
  eFormation formation = eFormation::lineRight;
  engine::Vec3 spread{40, 0, 60};
  bool randomXY = false;
  bool deployImmediately = false;
  bool isStation = false;
  std::string fleetID;
  int model = 0;  // the look of a capital ship

  int count = 3;  // not yet in the scene
  std::vector<engine::Ref<engine::SceneObject>> planes;
};

}  // namespace game
