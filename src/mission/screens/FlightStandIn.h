// Stand-in: stands in for the flight until ships can be flown: says where the player is and what is to be done there,
// lets fights be decided with a button, and leads on to the star map and into hangars. The campaign runs as it will in
// flight.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class FlightStandIn : public Behaviour {
  BEHAVIOUR(FlightStandIn, Behaviour)

 public:
  void Fight();
  void Dock();
  void Cross();  // the wormhole that is here

  void OnStart() override;
  void OnEnable() override { Run(KeepFresh()); }  // hiding the display has ended it

  Ref<Text3D> place, day, questLog;
  Ref<SceneObject> fightButton, dockButton, wormholeButton;
  Ref<MeshRenderer> planet;

 private:
  static std::vector<FleetPtr> EnemiesHere();
  Routine KeepFresh();
  void ShowPlanet();
  void Refresh();
};

}  // namespace game
