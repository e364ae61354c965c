// The warships of one side on the sea. Each gets the next place and a copy of the side's track that runs through this
// place, with a speed at which all need the same time for a round. Places are never given back.
#pragma once

#include <vector>

#include "combat/hulls/Hull.h"

namespace game {

class Ship;
class TrackBoat;

class ShipFormation : public engine::Behaviour {
  BEHAVIOUR(ShipFormation, Behaviour)

 public:
  using Points = std::vector<engine::Vec3>;

  static void Register(Ship& ship);
  static float GetTrackLength(const Points& pos);  // all the way round

  void Init(eParty party);          // goes to the nearest waypoint of the side's track
  Points GetTrackNodesPos() const;  // from the nearest one on
  Points GetOffsetedTrackNodesPos(engine::Vec3 shipPos) const;
  void RegisterInt(Ship& ship);  // without a free place it stays where it is

  float moveSpeed = 20;  // on the track itself
  float turnSpeed = 3;
  std::vector<engine::Ref<engine::SceneObject>> pos;  // the places, in the order in which they are taken

 private:
  static ShipFormation* InitInstance(const Ship& ship);  // of its side

  static inline engine::Ref<ShipFormation> instanceFriend, instanceEnemy;
  engine::Ref<TrackBoat> track;
  size_t shipsNum = 0;
  Points trackPos;
  float trackLength = 0;
};

}  // namespace game
