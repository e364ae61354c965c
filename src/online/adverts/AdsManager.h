// Adverts: videos that pay the player, full-screen adverts between scenes, and an offer wall. One manager lives as long
// as the process. With the master switch of AdsConfig off, every question is answered with no and no service is
// started.
//
// Two services deliver, the mediation first and the second one where that has nothing. Their reports only set flags;
// the next frame stores times, calls the game back and drops units. Neither gets a request before the player has had
// their say about consent.
//
// AdsManager.cpp decides what is shown, AdsManagerServices.cpp starts the services, loads and listens, and
// AdsManagerConsent.cpp asks the player.
#pragma once

#include <array>

#include "adverts/AdUnit.h"
#include "online/adverts/AdTimer.h"
#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;

NAMED_ENUM(eVideoRewardType, normal, doubleReward)

class AdsManager : public Behaviour {
  BEHAVIOUR(AdsManager, Behaviour)

 public:
  // The names are part of stored keys and of the keys of texts.
  NAMED_ENUM_IN(AdsManager, eMediationNetwork, Main, Partner1, Partner2, Partner3, Partner4, Partner5, Second)

  static constexpr const char* kOfferWallCredits = "OfferWallCredits";  // protected value: earned, not yet paid out
  static constexpr const char* kPrivacyPolicyUrl = "PrivacyPolicyUrl";  // in the configuration

  // Watched to its end or not, and what it was shown for. A video that cannot be shown never calls back.
  using VideoFinished = Callback<bool, eVideoRewardType, int, int>;
  static bool CanShowRewardedVideo(eVideoRewardType type) { return instance && instance->CanShowRewarded(type); }
  static bool IsRewardedVideoLoaded() { return instance && instance->IsRewardedLoaded(); }
  static int GetWatchRewardedVideoRemainingTimeSec(eVideoRewardType type);  // -1 without adverts
  static void ShowRewardedVideo(eVideoRewardType type, int param1, int param2, const VideoFinished& finished);
  static void ShowRewardedVideoWithConfirmMessage(const std::string& msg, eVideoRewardType type, int param1, int param2,
                                                  const VideoFinished& finished);
  static void DevTestResetVideoRewardTimer();

  static void ShowFullScreenAd();                                                            // if one is due and loaded
  static bool IsFullScreenAdVisible() { return instance && instance->fullScreenAdVisible; }  // of any kind

  static bool IsOfferWallAvailable();
  static void ShowOfferWall();
  static void Player_AddOfferWallCredits(int credits);

  static void ShowMessage(const std::string& msg, const Callback<bool>& result);  // answers false
  static void ShowQuestionMessage(const std::string& msg, const Callback<bool>& result);

  static bool IsWaitingForAdsConsentEdit();
  static void InitAdsConsentWindow(const Callback<>& closeCallback);  // only while that is true
  static void EditAdsConsentWindow(const Callback<>& closeCallback);
  static bool GetMediationNetworkConsent(eMediationNetwork network);  // given until it is refused
  static bool HasAllConsents();

  void OnRewardWindowYes();
  void OnRewardWindowNo();
  void OnRewardWindowClose();
  void OnClickAdsProviderConsent(CloudSave_Checkbox* checkbox);
  void OnCloseAdsConsentWindow();
  void OnCloseiOSATTPermisionInfo();

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnDestroy() override;

  static inline Ref<AdsManager> instance;

  Ref<SceneObject> rewardWindow, rewardWindowButtonYes, rewardWindowButtonNo, rewardWindowButtonClose;
  Ref<Text3D> rewardWindowText;
  Ref<SceneObject> adsConsentScreen, adsConsentButtonPrivacyPolicy, iOSATTPermissionInfo;
  // The one for all networks, then one for each with its name as the parameter.
  std::vector<Ref<CloudSave_Checkbox>> adsConsentCheckboxes;
  bool waitingForiOSATTPermission = false;  // for a port whose system demands it to set; nothing here does

 private:
  struct VideoRequest {
    eVideoRewardType showReward = eVideoRewardType::normal;
    int showRewardParam1 = 0, showRewardParam2 = 0;
    VideoFinished finishedRewardCallback = {};
  };

  static void Log(std::string_view msg);             // in test mode only
  static bool Open(const Ref<SceneObject>& window);  // before the interface's camera; false without one
  AdTimer& TimerOf(eVideoRewardType type) { return type == eVideoRewardType::normal ? reward : doubleReward; }
  bool CanShowRewarded(eVideoRewardType type);
  bool IsRewardedLoaded() const;
  bool IsMediationRewardedLoaded() const;
  bool IsMediationInterstitialLoaded() const;
  bool CanShowNextFullScreenAd() const;
  bool ShowInterstitial();
  void Expect(VideoRequest request, Callback<bool> answer);
  void ShowRewardedVideo();
  void FinishRewardedVideo();
  void CallBack(bool completed);
  void ShowRewardWindow(const std::string& text, bool yesno);

  void Initialize();
  void StartMediation();
  void InitSecondService();
  void InitFromConfig();
  void OnGameConfigUpdated() { InitFromConfig(); }
  bool SecondServiceServes(engine::AdKind kind) const { return secondServiceEnabled[size_t(kind)]; }
  void CreateMediationUnits();
  void DropClosedUnits();
  void DestroyMediationUnits();
  void StepLoadAds();
  static void Load(engine::AdUnit* unit, bool& isRequested);
  static engine::AdRequest CreateAdRequest();
  void OnMediationInterstitial(const engine::AdReport& report);
  void OnMediationRewarded(const engine::AdReport& report);
  void OnSecondInterstitial(const engine::AdReport& report);
  void OnSecondRewarded(const engine::AdReport& report);
  void OnOfferWall(const engine::AdReport& report);
  void OnShowFullScreen(bool show) { fullScreenAdVisible = show; }
  void EndVideo(bool isEarned);

  bool IsConsentPending() const;
  void BeginConsent();
  Routine CheckAdsConsentRequired();
  void ApplyConsents();
  void SetMediationNetworkConsent(eMediationNetwork network, bool consent);
  void SetAllMediationNetworkConsent(bool consent);
  void HandConsentOn(eMediationNetwork network) const;
  static void HandConsentRequiredOn();
  void ShowAdsConsentWindow2(const Callback<>& closeCallback);
  void ShowConsents() const;
  void ShowiOSATTPermissionInfo(const Callback<>& closeCallback);
  void OniOSATTRequestDone(int status);

  bool isSupported = false;  // the master switch, from the first frame on
  bool fullScreenAdVisible = false;

  AdTimer reward{600, "RewardedVideoLastTime"}, doubleReward{240, "DoubleRewardedVideoLastTime"};
  AdTimer interstitial{480};  // a delay of 0 or less: no full-screen adverts

  VideoRequest video;
  Callback<bool> questionResultCallback;
  bool rewardedVideoClosed = false, rewardedVideoCompleted = false;

  bool mediationInitialized = false;
  std::unique_ptr<engine::AdUnit> mediationRewarded, mediationInterstitial;
  bool rewardedVideoRequested = false, destroyRewardedAfterClose = false;
  bool interstitialRequested = false, destroyInterstitialAfterClose = false;
  bool interstitialLoadFailed = false, interstitialCanShowLogged = false;

  bool waitingForSecondServiceInit = false, secondServiceInitialized = false;
  std::array<bool, 3> secondServiceEnabled{};  // by AdKind; none before it is started
  bool secondServiceRewardedReady = false;
  bool secondServiceInterstitialRequested = false, secondServiceInterstitialReady = false;

  bool mediationConsentApplied = false;
  bool isWaitingForConsentRequired = false, waitingForConsentEdit = false, consentWindowIsOpen = false;
  bool waitingForiOSATTRequestDone = false;
  Callback<> closeConsentWindowCallback;
};

}  // namespace game
