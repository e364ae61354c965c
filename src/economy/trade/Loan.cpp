/*
 * Charges a price in full and whatever the credits do not cover once more.
 */
#include "economy/trade/Loan.h"

#include "economy/trade/Credits.h"
#include "economy/trade/GoldManager.h"

namespace game {

int Loan::GetShortfall(int price) {
  return std::max(price - std::max(GoldManager::Get(), 0), 0);
}

std::string Loan::GetQuestion(int price) {
  return Trl::GetFormat("tD_NoMoneyLoanQuestion", Credits(GetShortfall(price)));
}

void Loan::Pay(int price) {
  // With 30 credits, a price of 100 takes 170 and leaves -140.
  GoldManager::Pay(price + GetShortfall(price));
}

}  // namespace game
