// Gives an object of the flight's display its role, by which UI_Mission addresses it.
#pragma once

#include "base/EnumNames.h"
#include "ui/common/Common.h"

namespace game {

NAMED_ENUM(eUIMissionItem, none, tempPlasma, tempIon, tempBoost, HP_bar, shield_bar, shipsCount, firePlasma = 10,
           fireIon, ammoGun, ammoRocket, ammoBomb, mode_regular = 30, mode_back, mode_bomb_UNUSED, touchScreen = 50, PC)

class UI_Mission_Item : public Behaviour {
  BEHAVIOUR(UI_Mission_Item, Behaviour)

 public:
  void OnCreate() override;

  eUIMissionItem type = eUIMissionItem::none;
  Ref<Renderer> renderer;
  Ref<Text3D> textMesh;
};

}  // namespace game
