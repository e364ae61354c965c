/*
 * Shows rewarded videos, full-screen adverts and the offer wall through a mediation service or a
 * second service, and puts messages and questions in one shared window. Expect stores who is
 * waiting before a video or the window opens; the window's buttons and FinishRewardedVideo answer
 * from there. Since there is one place for this, a new request replaces the one before. Timers
 * keep the adverts apart and restart when one has been shown or watched to its end.
 */
#include "online/adverts/AdsManager.h"

#include "adverts/SecondAdService.h"
#include "core/services/Platform.h"
#include "core/services/SaveWrapper.h"
#include "graphics/Camera.h"
#include "online/adverts/AdsConfig.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

using engine::AdKind;
using engine::SecondAdService;

BEHAVIOUR_TABLE(AdsManager) {
  table.Operation<&AdsManager::OnClickAdsProviderConsent>("OnClickAdsProviderConsent");
}

void AdsManager::Log(std::string_view msg) {
  if (AdsConfig::testMode) engine::Log::Info(fmt::format("Ads: ({:.1f}) {}", engine::Time::Unscaled(), msg));
}

// --- Rewarded videos. In the engine's editor there always is one, and it is watched at once.

bool AdsManager::IsMediationRewardedLoaded() const {
  // A loaded video counts only while rewardedVideoRequested is set, so clearing that flag retires
  // it.
  return rewardedVideoRequested && mediationRewarded && mediationRewarded->IsLoaded();
}

bool AdsManager::IsRewardedLoaded() const {
  // Without support there is no video, not even in the editor.
  return isSupported && (Platform::editor || IsMediationRewardedLoaded() || secondServiceRewardedReady);
}

bool AdsManager::CanShowRewarded(eVideoRewardType type) {
  return IsRewardedLoaded() && TimerOf(type).IsDue();
}

int AdsManager::GetWatchRewardedVideoRemainingTimeSec(eVideoRewardType type) {
  // -1 means no adverts at all, while 0 means that the wait is over.
  if (!instance || !instance->isSupported) return -1;
  // The clamp comes before the cast, because a double beyond the range of int must not be
  // converted. Fractions are cut off: 59.9 s gives 59.
  return int(std::clamp(instance->TimerOf(type).RemainingSec(), 0.0, double(INT_MAX)));
}

void AdsManager::Expect(VideoRequest request, Callback<bool> answer) {
  // Both are replaced together, so a question leaves no video behind and a video no question. The
  // window's buttons tell the two apart by which callback is set.
  video = std::move(request);
  questionResultCallback = std::move(answer);
}

void AdsManager::ShowRewardedVideo(eVideoRewardType type, int param1, int param2, const VideoFinished& finished) {
  if (!instance) return;
  instance->Expect({type, param1, param2, finished}, {});
  instance->ShowRewardedVideo();
}

void AdsManager::ShowRewardedVideoWithConfirmMessage(const std::string& msg, eVideoRewardType type, int param1,
                                                     int param2, const VideoFinished& finished) {
  if (!instance) return;
  instance->Expect({type, param1, param2, finished}, {});
  instance->ShowRewardWindow(msg, true);
}

void AdsManager::ShowRewardedVideo() {
  if (!CanShowRewarded(video.showReward)) return Log("ShowRewardedVideo -> none");
  Log("ShowRewardedVideo " + engine::NameOf(video.showReward));
  if (Platform::editor) {
    rewardedVideoRequested = false;
    EndVideo(true);
  } else if (IsMediationRewardedLoaded()) {
    // Mediation goes first. If it has nothing, CanShowRewarded has already made sure that the
    // second service is ready.
    mediationRewarded->Show();
  } else {
    SecondAdService::instance->Show(AdKind::rewardedVideo);
  }
}

void AdsManager::FinishRewardedVideo() {
  rewardedVideoClosed = false;
  // The flags are cleared before the callback runs, since that may ask for the next video.
  const bool completed = std::exchange(rewardedVideoCompleted, false);
  if (completed) {
    // The timers come before CallBack for the same reason: a new request would replace video and
    // its reward type.
    TimerOf(video.showReward).Restart();
    TimerOf(video.showReward).Store();
    // A watched double reward also puts off the next full-screen advert.
    if (video.showReward == eVideoRewardType::doubleReward) interstitial.Restart();
  }
  CallBack(completed);
}

void AdsManager::CallBack(bool completed) {
  // The callback is taken out before it is called, so it answers once, and a request made inside
  // it is not wiped afterwards.
  std::exchange(video.finishedRewardCallback, {})(completed, video.showReward, video.showRewardParam1,
                                                  video.showRewardParam2);
}

void AdsManager::DevTestResetVideoRewardTimer() {
  if (!instance) return;
  // All three expire in memory, but only the two reward timers are written to the save.
  for (AdTimer* timer : {&instance->reward, &instance->doubleReward, &instance->interstitial}) timer->Expire();
  instance->reward.Store();
  instance->doubleReward.Store();
}

// --- Full-screen adverts.

void AdsManager::ShowFullScreenAd() {
  Log(instance ? "ShowFullScreenAd" : "ShowFullScreenAd -> !instance");
  if (instance) instance->ShowInterstitial();
}

bool AdsManager::IsMediationInterstitialLoaded() const {
  return interstitialRequested && mediationInterstitial && mediationInterstitial->IsLoaded();
}

bool AdsManager::CanShowNextFullScreenAd() const {
  // A delay of 0 or less turns full-screen adverts off altogether.
  if (!isSupported || interstitial.delaySec <= 0 || !interstitial.IsDue()) return false;
  return Platform::editor || IsMediationInterstitialLoaded() || secondServiceInterstitialReady;
}

bool AdsManager::ShowInterstitial() {
  if (!isSupported) Log("ShowInterstitial -> noAds");
  if (!CanShowNextFullScreenAd()) return false;
  if (IsMediationInterstitialLoaded()) {
    mediationInterstitial->Show();
  } else if (secondServiceInterstitialReady) {
    SecondAdService::instance->Show(AdKind::fullScreen);
  }
  // The wait counts from the showing, not from the closing. In the editor nothing appears, but the
  // timer runs just the same.
  interstitial.Restart();
  interstitialCanShowLogged = false;
  return true;
}

// --- The offer wall.

bool AdsManager::IsOfferWallAvailable() {
  if (Platform::editor && Platform::android) return true;
  return instance && instance->SecondServiceServes(AdKind::offerWall) &&
         SecondAdService::instance->IsOfferWallAvailable();
}

void AdsManager::ShowOfferWall() {
  Log("ShowOfferWall");
  if (instance && instance->SecondServiceServes(AdKind::offerWall)) SecondAdService::instance->Show(AdKind::offerWall);
}

void AdsManager::Player_AddOfferWallCredits(int credits) {
  // Added in 64 bits, as the sum may not fit an int: 2,147,483,000 and 1,000 more would overflow,
  // and INT_MAX is stored instead.
  const int64_t sum = int64_t(credits) + SaveWrapper::GetInt(kOfferWallCredits);
  SaveWrapper::SetInt(kOfferWallCredits, int(std::clamp<int64_t>(sum, INT_MIN, INT_MAX)));
  SaveWrapper::Save();
}

// --- The reward window.

bool AdsManager::Open(const Ref<SceneObject>& window) {
  const Camera* const camera = MUI_Input::GetCamera();
  if (!window || !camera) {
    Log("no window, or no camera to show it");
    return false;
  }
  // Placed one unit from the camera along z before it is switched on, so it does not appear first
  // at its old place.
  window->Place().SetPosition(camera->Place().Position() + Vec3(0, 0, 1));
  window->SetActive(true);
  return true;
}

void AdsManager::ShowMessage(const std::string& msg, const Callback<bool>& result) {
  if (!instance) return;
  instance->Expect({}, result);
  instance->ShowRewardWindow(msg, false);
}

void AdsManager::ShowQuestionMessage(const std::string& msg, const Callback<bool>& result) {
  if (!instance) return;
  instance->Expect({}, result);
  instance->ShowRewardWindow(msg, true);
}

void AdsManager::ShowRewardWindow(const std::string& text, bool yesno) {
  if (!Open(rewardWindow)) return;
  Show(rewardWindowButtonYes, yesno);
  Show(rewardWindowButtonNo, yesno);
  Show(rewardWindowButtonClose, !yesno);
  Write(rewardWindowText, text);
}

void AdsManager::OnRewardWindowYes() {
  // Hidden before the callback runs, because that may open the window again with the next message.
  Show(rewardWindow, false);
  // A question is answered here and ends; otherwise the yes was meant for the video waiting in
  // Expect's other slot.
  if (questionResultCallback) return std::exchange(questionResultCallback, {})(true);
  if (video.finishedRewardCallback) ShowRewardedVideo();  // else whoever asked is gone, and nobody would pay
}

void AdsManager::OnRewardWindowNo() {
  // Refusing a video reports it as not completed to whoever wanted the reward. For a plain
  // question, closing the window already means no.
  if (!video.finishedRewardCallback) return OnRewardWindowClose();
  Show(rewardWindow, false);
  CallBack(false);
}

void AdsManager::OnRewardWindowClose() {
  Show(rewardWindow, false);
  // Closing a message answers false as well, so the caller cannot tell it from a no.
  std::exchange(questionResultCallback, {})(false);
}

}  // namespace game
