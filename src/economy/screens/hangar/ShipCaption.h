// Names the ship in the hangar, with its type and its place among the player's ships.
#pragma once

#include "economy/hangar/ShownShipView.h"

namespace game {

class ShipCaption : public ShownShipView {
  BEHAVIOUR(ShipCaption, ShownShipView)

 public:
  static void PrintInto(const Ref<Text3D>& name, const Ref<Text3D>& details, const std::string& position);
  void Print() override;

  Ref<Text3D> shipName, shipDetails;
  bool withPosition = true;
};

}  // namespace game
