// Buys the station where the player is docked. It is there only while that station is for sale.
#pragma once

#include "ui/common/Common.h"

namespace game {

class BuyStationButton : public Behaviour {
  BEHAVIOUR(BuyStationButton, Behaviour)

 public:
  void Click();

  void OnStart() override;
  void OnDisable() override { busy = false; }

  Ref<Text3D> priceText;
  Ref<SceneObject> frame;      // goes with the button
  Ref<SceneObject> hideFrame;  // what has its place otherwise

 private:
  Routine Buy();

  bool busy = false;
};

}  // namespace game
