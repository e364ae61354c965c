/*
 * Decides when a daily reward is due, lets it grow with finished missions and pays it out. The
 * waiting sum and its date are static, while the store keeps the last claim and the grown sum
 * across restarts. UpdateReward asks PrepareReward and fills the window; a claim empties the sum,
 * and the window returns to its waiting state only once it is closed.
 */
#include "economy/trade/DailyReward.h"

#include "base/Clock.h"
#include "core/services/DevLog.h"
#include "core/services/Trl.h"
#include "data/Store.h"
#include "economy/trade/GoldManager.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"

namespace game {
namespace {

using engine::DateTime;
using engine::Store;

constexpr const char* kLastClaim = "DailyRewardDate";
constexpr const char *kGrownOn = "DailyReward_CurrDate", *kGrownTo = "DailyReward_CurrSum";

}  // namespace

BEHAVIOUR_TABLE(DailyReward) {}

DateTime DailyReward::DateNow() {
  return engine::Clock::Now();
}

void DailyReward::FinishedMission() {
  if (currRewardSum <= 0) return;
  // A fresh reward of 5 stands at 9 after two missions. It is stored each time so that a restart
  // does not lose the growth.
  currRewardSum += rewardPerMission;
  Store::Plain().SetText(kGrownOn, currRewardDate.ToText());
  Store::Plain().SetInt(kGrownTo, currRewardSum);
  Store::Flush();
}

void DailyReward::SaveCurrRewardDate() {
  // Only the day is kept, without the time. A reward that became ready on the 4th at 18:00 and is
  // claimed counts from midnight, so the next is due as soon as the 5th begins.
  Store::Plain().SetText(kLastClaim, currRewardDate.Date().ToText());
  Store::Plain().Delete(kGrownTo);
  Store::Plain().Delete(kGrownOn);
  Store::Flush();
}

void DailyReward::DevTestResetTimer() {
  Store::Plain().SetText(kLastClaim, DateNow().Date().PlusDays(-1).ToText());
  Store::Flush();
}

bool DailyReward::PrepareReward() {
  const Store& store = Store::Plain();
  const DateTime now = DateNow();
  if (!store.Has(kLastClaim)) {  // the first one comes tomorrow
    currRewardDate = now;
    currRewardSum = 0;
    SaveCurrRewardDate();
    return false;
  }
  const std::optional<DateTime> lastClaim = DateTime::Parse(store.GetText(kLastClaim));
  if (!lastClaim) return false;
  // A waiting reward is left alone. Working it out again after midnight would throw away what it
  // had grown to.
  if (currRewardSum > 0) return true;
  if (now.HoursSince(*lastClaim) < 24) return false;
  const std::optional<DateTime> grownOn = DateTime::Parse(store.GetText(kGrownOn));
  const bool hasGrownToday = grownOn && grownOn->DayOfYear() == now.DayOfYear();
  // After a restart on the same day a stored 9 is taken up again; with nothing stored the sum is
  // 5.
  currRewardSum = std::max(initialReward, hasGrownToday ? store.GetInt(kGrownTo) : 0);
  currRewardDate = now;
  return true;
}

void DailyReward::UpdateReward() {
  for (const Ref<Text3D>& day : currentDayTexts) Write(day, std::to_string(DateNow().GetParts().day));
  if (Tutorial::GetStep() < int(requiredTutorial)) {
    // Before the required tutorial step a waiting sum is dropped from memory, and the store is not
    // touched.
    Show(buttonActive, false);
    currRewardDate = DateNow();
    currRewardSum = 0;
    return;
  }
  const bool isReady = PrepareReward();
  const std::string value = Trl::GetFormat("tBankButtonValue", std::to_string(currRewardSum));
  Show(buttonActive, isReady);
  Write(textButtonValue, "+" + value);
  Write(textRewardTitle, Trl::Get(isReady ? "tDailyRewardReceivedText" : "tDailyRewardWindowTitle"));
  Write(textRewardValue, value);
  Describe(isReady ? "tDailyRewardActiveInfo" : "tDailyRewardInactiveInfo", currRewardSum);
  Show(buttonClaimReward, isReady);
}

void DailyReward::Describe(const char* key, int sum) const {
  Write(textRewardDescription, Trl::GetFormat(key, Accent(initialReward), Accent(rewardPerMission), Accent(sum)));
}

void DailyReward::OnClaimDailyReward() {
  if (currRewardSum <= 0) return;
  // Lives until the method returns, so it spans the claim date, the credits and the player's save.
  const Store::Together dateAndCredits;
  SaveCurrRewardDate();
  // Emptied before paying, so a second tap ends at the check above. The date had to be saved
  // first, as it is cleared further down.
  const int sum = std::exchange(currRewardSum, 0);
  GoldManager::Add(sum);
  MUI_Sound::Play(UiSound::reward);
  DevLog::Log("Game: OnClaimDailyReward->Save");
  Player::Save();
  currRewardDate = {};
  Show(buttonClaimReward, false);
  Describe("tDailyRewardReceivedReward", sum);
  updateAfterCloseWindow = true;
}

void DailyReward::OnCloseDailyRewardWindow() {
  // Updating right after the claim would overwrite the message about the received sum, so it waits
  // until the window closes, and happens only after a claim.
  if (std::exchange(updateAfterCloseWindow, false)) UpdateReward();
}

}  // namespace game
