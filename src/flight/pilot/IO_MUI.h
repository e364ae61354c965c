// What the buttons on the screen call: each passes its request on to the steering.
#pragma once

#include "flight/pilot/ShipSteeringInterface.h"

namespace game {

class IO_MUI : public engine::Behaviour {
  BEHAVIOUR(IO_MUI, Behaviour)

 public:
  void Accelerate() { ssi->boost = true; }
  void LaunchRocket() { ssi->fireRocket = true; }
  void ShootPlasma() { ssi->firePlasma = true; }
  void ShootIon() { ssi->fireIon = true; }
  void ShootGun() { ssi->fireGun = true; }
  void DropBomb() { ssi->dropBomb = true; }
  void Aim() { ssi->aim = true; }
  void SwitchBackMode() { ssi->switchBackMode = true; }
  void AutoDock() { ssi->autoDock = true; }
  void OpenList() { ssi->openList = true; }
  void OpenMenu() { ssi->openMenu = true; }
  void OpenMap() { ssi->openMap = true; }
  void OpenControlsHelp() { ssi->openControlsHelp = true; }

  engine::Ref<ShipSteeringInterface> ssi;
};

}  // namespace game
