#include "logic/actions/trade/A_AddGold.h"

#include "economy/trade/GoldManager.h"
#include "logic/files/LogicFields.h"

namespace game {

LOGIC_KIND(A_AddGold)

void A_AddGold::LogicAction_Execute() {
  if (goldAmount >= 0) return GoldManager::Add(goldAmount);
  const int owned = std::max(GoldManager::Get(), 0);
  GoldManager::Pay(-std::max(goldAmount, -owned));  // what is not there cannot be taken
}

std::string A_AddGold::Save() const {
  return FieldText(goldAmount);
}
void A_AddGold::Load(std::string_view save) {
  ReadField(save, goldAmount);
}

}  // namespace game
