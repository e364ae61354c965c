// Plans the jump to the place that is shown on the star map: more thrust burns more fuel and takes fewer hours.
#pragma once

#include "state/player/Handles.h"
#include "ui/builders/Build.h"
#include "universe/travel/JumpPlan.h"

namespace game {

class FlightSettingsWindow : public Behaviour {
  BEHAVIOUR(FlightSettingsWindow, Behaviour)

 public:
  void BuildIn(const Area& area);  // its controls

  void Jump();  // after a question, when there is one to ask

  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

  Ref<SceneObject> jumpPos;  // the sign on the map for where the player meets the target

 private:
  struct Row {
    Ref<Text3D> label, value;
  };

  void Print();
  Routine TryJump();

  Row thrustTime, fuel, flightTime, dockingFee;
  Ref<SceneObject> thrustSlider;
  FleetPtr fleet;
  float slider = 0;
  float distance = 0;
  int maxThrustTime = 1;
  JumpPlan plan;
};

}  // namespace game
