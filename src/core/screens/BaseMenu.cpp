/*
 * OnStart gives the campaign's logic a step after four frames. OnFrame looks about once a second
 * for credits waiting under a key in the save, and pays them when no fade-in, message, dialogue or
 * window is in the way. Windows report through the static counter methods, which do nothing
 * without a menu.
 */
#include "core/screens/BaseMenu.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/trade/GoldManager.h"
#include "flight/hud/Tutorial.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignData.h"
#include "logic/runtime/LogicManager.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "online/adverts/AdsManager.h"
#include "scene/Time.h"
#include "scenery/behaviours/ShowWhenScriptCondition.h"
#include "state/player/Player.h"
#include "ui/windows/MessageBox.h"

namespace game {

BEHAVIOUR_TABLE(BaseMenu) {
  table.Operation<&BaseMenu::Condition_IsTutorialFinished>("Condition_IsTutorialFinished");
}

void BaseMenu::OnCreate() {
  instance = this;
  if (buttonMenuLeaderboard) buttonMenuLeaderboard->SetActive(HasLeaderboard());
}

// Projects of the player's own have none.
bool BaseMenu::HasLeaderboard() {
  const CampaignDataPtr campaign = Campaign::GetCurrent();
  if (!campaign || !campaign->useLeaderboard) return false;
  return campaign->type == Campaign::Type::Standard || Player::IsTypeDownloadedSocialCampaignId(campaign->saveID);
}

Routine BaseMenu::StepCampaign() {
  co_await engine::Frames(4);
  LogicManager::StepLogic();
}

void BaseMenu::IncreaseOpenedBaseWindows() {
  if (instance) ++instance->openedBaseWindowsCounter;
}

void BaseMenu::DecreaseOpenedBaseWindows() {
  // The check keeps the count from falling below 0 when a window closes that this menu never
  // counted.
  if (IsOpenedAnyBaseWindow()) --instance->openedBaseWindowsCounter;
}

void BaseMenu::Condition_IsTutorialFinished(ShowWhenScriptConditionResult& result) {
  result.ret = Tutorial::IsFinished();
}

void BaseMenu::OnFrame() {
  if (engine::Time::Now() - checkOfferWallTime <= 1) return;
  // Stamped before the tests, so a busy menu too waits more than a second before it is asked
  // again.
  checkOfferWallTime = engine::Time::Now();
  const bool isBusy = Fade::IsFadingIn() || MessageBox::IsOpen() || Dialogue::IsVisible() || IsOpenedAnyBaseWindow();
  if (!isBusy && SaveWrapper::HasKey(AdsManager::kOfferWallCredits)) PayOfferWallCredits();
}

// Trades and paint are else saved when their page is closed. Behind an open question a story may stand halfway, and who
// leaves has saved already.
void BaseMenu::OnPutAway() {
  const bool isAsking = Dialogue::IsVisible() && Dialogue::yesNo;
  if (!isAsking && !MUI_click_LoadScene_Fade::IsLoading()) PlayerShipsInBase::SaveGameNow();
}

void BaseMenu::PayOfferWallCredits() {
  const int amount = SaveWrapper::GetInt(AdsManager::kOfferWallCredits);
  GoldManager::Add(amount);
  Player::SaveImmediatelyAfterImportantChange();
  // Goes after the player's save: were it deleted first, an exit in between would lose the
  // credits. Once it is gone, the next look in OnFrame finds nothing to pay.
  SaveWrapper::DeleteKey(AdsManager::kOfferWallCredits);
  SaveWrapper::Save();
  Dialogue::Show(Trl::GetFormat("tOfferWallRewardedInfo", std::to_string(amount)));
}

}  // namespace game
