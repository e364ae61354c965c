// Lists the player's ships: in the hangar those that are here and then all others, on the star map the parked ones.
#pragma once

#include "economy/hangar/ShownShipView.h"
#include "state/player/Handles.h"

namespace game {

class PlaneTagBase;

class PlanesListBase : public ShownShipView {
  BEHAVIOUR(PlanesListBase, ShownShipView)

 public:
  void BuildButtons();
  void UpdateShipsList() { BuildButtons(); }
  void Print() override;

  void OnEnable() override { BuildButtons(); }
  void OnStart() override;
  void OnFrame() override;

  bool onMap = false;
  Ref<SceneObject> planeTag;
  float offsetY = -1.25f;

 private:
  void AddTag(const PlayerShipPtr& ship, bool isElsewhere);
  void LinkTags() const;

  bool ready = false;
  int stepsToBeReady = 10;
  int listedShips = 0;  // how many the player had then
  std::vector<Ref<PlaneTagBase>> buttons;
};

}  // namespace game
