// A group of ships of one model that comes into the flight scene in waves: the next one when none of the last flies.
//
// A campaign may put hundreds of fleets at one place, and a scene holds only so many hulls. So each side has room for
// a certain number of ships; a squadron that finds none waits, and its ships count as still to come.
#pragma once

#include <string>
#include <vector>

#include "base/Math.h"
#include "combat/hulls/Hull.h"
#include "mission/sound/eRadio.h"
#include "state/nations/eNation.h"

namespace game {

// Abreast, in a column, in a wedge, in a block three wide.
NAMED_ENUM(eFormation, lineRight, lineFollow, v, square)

class Squadron : public engine::Behaviour {
  BEHAVIOUR(Squadron, Behaviour)

 public:
  void StartSquadron();
  void Refresh();  // all ships are still to come; those in the scene stay, but count no more

  int GetFlyingCount() const;
  int GetStartCount() const { return countStart; }
  int GetCount() const { return count + home + CountAlive(); }
  int GetInterceptorsCount() const;
  void Eliminate();  // those in the scene

  void OnCreate() override { count = countStart; }

  eParty party = eParty::enemy;
  eNation nation = eNation::player;
  engine::Ref<engine::SceneObject> shipTemplate;
  int countStart = 3;
  int count = 3;  // not yet in the scene
  int waveSize = 3;
  eFormation formation = eFormation::lineRight;
  engine::Vec3 spread{40, 0, 60};  // between two places across and along; y: up or down by chance
  bool randomXY = false;
  bool randomR = false;
  bool onRoad = false;
  bool deployImmediately = false;  // otherwise the first wave comes after three seconds
  bool isStation = false;
  eRadio radioMsg = eRadio::none;  // announces each wave after the first
  bool ace = false;
  std::string fleetID;
  int model = 0;                                         // the look of a capital ship
  std::vector<engine::Ref<engine::SceneObject>> planes;  // by their place in the wave

 private:
  engine::Routine CheckNextWave();
  engine::Routine Deploy();
  engine::Vec3 PlaceOf(size_t number) const;
  engine::SceneObject& Spawn(engine::Vec3 position) const;
  int RoomOfAShip() const;
  bool HasRoom() const;

  int CountAlive() const;  // of the last wave, wherever they are

  int home = 0;  // of earlier waves: they have left the battle, damaged
  engine::RoutineHandle startSquadron;
  static inline std::vector<engine::Ref<Squadron>> started;
};

}  // namespace game
