// A ship's "_Booster": while it is on, the flames of the ship's engines grow with its length.
#pragma once

#include "ui/common/Common.h"

namespace game {

class BoostFlame : public Behaviour {
  BEHAVIOUR(BoostFlame, Behaviour)

 public:
  void FindLamps();  // and gives them a material of their own, so that the first boost need not

  void OnLateFrame() override;
  void OnDisable() override { SetThrust(1); }

 private:
  void SetThrust(float thrust);

  Ref<Renderer> lamps;
};

}  // namespace game
