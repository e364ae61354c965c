// The mechanic's tab: a player whose credits do not cover a repair or the fuel is not stuck in the base. What is
// missing counts twice, and leaves the credits below zero.
#pragma once

#include <string>

namespace game {

class Loan {
 public:
  static int GetShortfall(int price);  // 0: the credits suffice
  static std::string GetQuestion(int price);
  static void Pay(int price);  // what is missing goes on the tab
};

}  // namespace game
