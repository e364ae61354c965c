// One value of the ship in the hangar: a bar of what it is and what upgrades can add, and the buttons that upgrade,
// repair and refuel. Any of its parts may be missing.
#pragma once

#include "economy/hangar/ShownShipView.h"
#include "state/player/Handles.h"
#include "state/player/PlayerShip.h"

namespace game {

class Progressbar;

class ParamTag : public ShownShipView {
  BEHAVIOUR(ParamTag, ShownShipView)

 public:
  static constexpr int kLevels = 3;
  // What a full bar stands for.
  static constexpr std::array<float, 13> maxParam{320, 320, 16, 320, 160, 16, 16, 8, 8, 800, 32, 16, 32};

  void SetParam(eShipParam which);  // with its prices from the balance
  void Print() override;
  void UpdateInfoWindow();
  int GetUpgradePrice() const;
  void Upgrade();
  void Repair();
  void Refuel();

  eShipParam param = eShipParam::HP;
  std::array<int, kLevels> upgradePrices{100, 200, 400};  // by the present level
  Ref<Progressbar> progress, levels;
  Ref<SceneObject> warningSign;
  Ref<SceneObject> gauge;  // faint while the ship lacks the system
  Ref<Text3D> textName, textState, textInfo;
  Ref<SceneObject> upgradeButton, repairButton, refuelButton;
  Ref<Text3D> upgradePrice, repairPrice, refuelPrice;

 private:
  struct Reading {
    bool isPresent = true;
    int value = 0;
    float reach = 0;  // where the second bar ends, in the value's unit
  };

  Reading Read() const;
  void PrintGauge(const Reading& reading);
  void PrintButtons(bool isPresent);
  int ServicePrice() const;  // of the repair or the fuel
  Routine Service();

  PlayerShipPtr plane;
  double restsUntil = 0;  // after a purchase, on the unscaled clock: a double tap buys once
};

}  // namespace game
