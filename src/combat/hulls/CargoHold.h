// The hold of a ship and the wares in it. In flight it drops them when the ship is destroyed, and on the player's side
// it picks up what others have dropped.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "economy/trade/eWare.h"
#include "scene/Behaviour.h"

namespace game {

class Shop;

class CargoHold : public engine::Behaviour {
  BEHAVIOUR(CargoHold, Behaviour)

 public:
  int Get(eWare w) const;
  int GetFreeSpace() const;
  void Add(eWare w, int amount);  // the caller keeps to the free space
  std::string GetSaveString() const;
  void LoadFromString(std::string_view s);
  void OnStart() override;

  int maxCapacity = 8;
  std::shared_ptr<Shop> shop;  // none while it was never filled
};

}  // namespace game
