#include "logic/actions/trade/A_AddGold.h"

#include "economy/trade/Credits.h"
#include "economy/trade/GoldManager.h"
#include "logic/files/LogicFields.h"
#include "logic/runtime/LogicManager.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/DialogueQueue.h"
#include "state/player/Player.h"
#include "ui/game/Message.h"

namespace game {
namespace {

// Once nobody speaks any more: the box would lie over it.
engine::Routine TellOfPay(std::shared_ptr<const int> sum) {
  co_await engine::Until([] { return !Mission::HasMoreToShow(); });
  co_await engine::NextFrame();  // who has waited for the same speaks first
  co_await engine::Until(
      [] { return !LogicManager::HasUnreadTexts() && DialogueQueue::IsEmpty() && !Dialogue::IsVisible(); });
  Message::Remark(Trl::GetFormat("tRewardReceived", Credits(*sum)));
}

}  // namespace

LOGIC_KIND(A_AddGold)

void A_AddGold::LogicAction_Execute() {
  if (goldAmount < 0) {
    const int owned = std::max(GoldManager::Get(), 0);
    return GoldManager::Pay(-std::max(goldAmount, -owned));  // what is not there cannot be taken
  }
  GoldManager::Add(goldAmount);
  if (goldAmount == 0 || !Player::HasSave()) return;  // what a new game begins with is no pay
  static std::weak_ptr<int> untold;
  if (const auto sum = untold.lock()) {
    *sum = GoldManager::Limit(int64_t(*sum) + goldAmount);
    return;
  }
  const auto sum = std::make_shared<int>(goldAmount);
  untold = sum;
  LogicManager::RunCoroutine(TellOfPay(sum));
}

std::string A_AddGold::Save() const {
  return FieldText(goldAmount);
}
void A_AddGold::Load(std::string_view save) {
  ReadField(save, goldAmount);
}

}  // namespace game
