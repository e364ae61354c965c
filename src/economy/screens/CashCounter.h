// Shows the player's credits, and follows them.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class CashCounter : public engine::Behaviour {
  BEHAVIOUR(CashCounter, Behaviour)

 public:
  void Print();
  static std::string GetFormattedValue(int val);  // "9999", then "12.3k"

  void OnStart() override;
  void OnFrame() override;

  std::string textFormat;  // the key of a text with "{0}" for the amount; "" shows it alone

 private:
  int cash = 0;
};

}  // namespace game
