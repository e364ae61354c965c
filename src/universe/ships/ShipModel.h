// Shows the model of a ship. It is built together with the ship: the templates of the catalogue stay light, and only
// models that are really seen are ever made.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class ShipModel : public engine::Behaviour {
  BEHAVIOUR(ShipModel, Behaviour)

 public:
  void OnCreate() override;

  std::string model;
  bool isAssembled = false;       // builders put the ship together from pieces; the model is only its picture in lists
  std::string nation = "player";  // whose paints it wears
  bool showsDamage = false;       // by scorch marks; that takes a material of its own
  bool isPaintable = false;       // by the player who owns it
  int mannedTurret = -1;          // this one of its turrets is left out: it is a weapon with a model of its own
};

}  // namespace game
