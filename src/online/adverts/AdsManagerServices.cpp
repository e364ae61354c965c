// Starts the advert services, has adverts loaded in time, and turns what the services report into flags.
#include "adverts/AdTracking.h"
#include "adverts/MediationService.h"
#include "adverts/SecondAdService.h"
#include "base/Clock.h"
#include "core/services/GameConfig.h"
#include "core/services/Platform.h"
#include "device/Device.h"
#include "online/adverts/AdsConfig.h"
#include "online/adverts/AdsManager.h"

namespace game {

using engine::AdEvent;
using engine::AdKind;
using engine::AdReport;
using engine::MediationService;
using engine::SecondAdService;

namespace {

int ConfiguredOr(std::string_view key, int otherwise) {
  return GameConfig::HaveConfigValue(key) ? GameConfig::GetConfigValueAsInt(key) : otherwise;
}

// On where the target has it, unless the configuration says no: "Android_SecondOfferWall=0".
bool IsSecondServiceWanted(AdKind kind) {
  // The offer wall is left out on iOS whatever the configuration says. Elsewhere a switch can turn
  // a service off but cannot add one that the target lacks.
  const bool hasIt = Platform::google || Platform::udp || (Platform::iOS && kind != AdKind::offerWall);
  // Indexed by AdKind, so the order must stay that of the enum: rewarded video, full screen, offer
  // wall.
  constexpr const char* kSwitches[] = {"SecondRewardedVideo", "SecondInterstitial", "SecondOfferWall"};
  return hasIt && ConfiguredOr(fmt::format("{}_{}", Platform::iOS ? "iOS" : "Android", kSwitches[size_t(kind)]), 1);
}

std::unique_ptr<engine::AdUnit> CreateAdUnit(AdKind kind, const std::string& id, engine::AdListener listener) {
  MediationService& service = *MediationService::instance;
  std::unique_ptr<engine::AdUnit> unit =
      service.CreateUnit(kind, AdsConfig::testAdUnits ? service.SampleUnitId(kind) : id);
  unit->listener = std::move(listener);
  return unit;
}

std::string LogLineOf(std::string_view source, const AdReport& report) {
  return fmt::format("{} {} {} {}", source, engine::NameOf(report.event), report.value, report.details);
}

}  // namespace

void AdsManager::OnCreate() {
  Object().KeepAcrossScenes();
  instance = this;
  reward.Expire();
  doubleReward.Expire();
  // Starts with half of the delay already behind it: for 480 seconds this is -0.5 * 480 / 3600 =
  // -0.067 hours, or four minutes ago. Unlike the two video timers this one has no stored key, so
  // InitFromConfig does not restore it.
  interstitial.Set(engine::Clock::Now().PlusHours(-0.5 * interstitial.delaySec / 3600));
}

void AdsManager::OnStart() {
  Initialize();
  // A later download goes to InitFromConfig alone and changes delays. The switches of the second
  // service are read once, when it starts.
  GameConfig::RegisterConfigValuesDownloadedCallback({this, &AdsManager::OnGameConfigUpdated});
}

void AdsManager::OnDestroy() {
  if (instance == this) instance = nullptr;
  GameConfig::UnregisterConfigValuesDownloadedCallback({this, &AdsManager::OnGameConfigUpdated});
  // The listeners point to this object, so they are replaced by empty ones for the kinds that were
  // started; a late report would otherwise reach a destroyed manager.
  for (const AdKind kind : engine::ValuesOf<AdKind>())
    if (SecondServiceServes(kind)) SecondAdService::instance->Listen(kind, {});
}

void AdsManager::Initialize() {
  isSupported = AdsConfig::masterSwitch;
  Log(fmt::format("Initialize isSupported={} testMode={}", isSupported, AdsConfig::testMode));
  // In the editor no service is started, but the timers are still set up below.
  if (isSupported && !Platform::editor) {
    StartMediation();
    // Asked after StartMediation, because BeginConsent in there may be what makes consent pending.
    // If it is, OnFrame starts the second service later.
    waitingForSecondServiceInit = IsConsentPending();
    if (!waitingForSecondServiceInit) InitSecondService();
  }
  InitFromConfig();
}

void AdsManager::StartMediation() {
  if (Platform::iOS) engine::AdTracking::instance->RegisterForAttribution();
  MediationService& service = *MediationService::instance;
  service.Start({this, [this](const std::vector<MediationService::PartnerState>& partners) {
                   for (const auto& [name, state, description] : partners)
                     Log(fmt::format("Initialization status {} = {} - {}", name, state, description));
                   // The rest waits for OnFrame, which hands on the consents and then creates the
                   // units.
                   mediationInitialized = true;
                 }});
  BeginConsent();
  if (AdsConfig::testMode) service.SetTestDevices(AdsConfig::testDeviceIds);
  service.StartPartner(int(eMediationNetwork::Partner1));
  if (!Platform::iOS) service.SetPartnerUser(int(eMediationNetwork::Partner5), engine::Device::Id());
}

void AdsManager::InitSecondService() {
  std::vector<AdKind> kinds;
  std::ranges::copy_if(engine::ValuesOf<AdKind>(), std::back_inserter(kinds), IsSecondServiceWanted);
  // With nothing wanted the service is left untouched, and SecondServiceServes goes on answering
  // false.
  if (kinds.empty()) return;
  SecondAdService& service = *SecondAdService::instance;
  service.EnableClientSideCallbacks();
  if (!Platform::iOS) service.SetUser(engine::Device::Id());
  for (const AdKind kind : kinds) {
    Log(fmt::format("InitSecondService {} user={}", engine::NameOf(kind), engine::Device::Id()));
    service.Start(Platform::iOS ? AdsConfig::secondServiceKeyIOS : AdsConfig::secondServiceKeyAndroid, kind);
  }
  if (AdsConfig::testMode) service.ValidateIntegration();

  // Indexed by AdKind like kSwitches, so both must follow the order of the enum.
  constexpr std::array kHandlers = {&AdsManager::OnSecondRewarded, &AdsManager::OnSecondInterstitial,
                                    &AdsManager::OnOfferWall};
  for (const AdKind kind : kinds) {
    secondServiceEnabled[size_t(kind)] = true;
    service.Listen(kind, {this, kHandlers[size_t(kind)]});
  }
  // Must be set before the next line, since HandConsentOn skips the second service while this is
  // false.
  secondServiceInitialized = true;
  HandConsentOn(eMediationNetwork::Second);
}

void AdsManager::InitFromConfig() {
  constexpr int kTestDelaySec = 60;
  // A key that is missing keeps the current delay, which may come from an earlier download and not
  // from the header. In test mode the configuration is ignored and each of the three waits 60
  // seconds, so full-screen adverts are on even where it sets 0.
  for (const auto& [timer, key] :
       {std::pair(&reward, "RewardedVideoDelaySec"), std::pair(&doubleReward, "DoubleRewardedVideoDelaySec"),
        std::pair(&interstitial, "InterstitialDelaySec")})
    timer->delaySec = AdsConfig::testMode ? kTestDelaySec : ConfiguredOr(key, timer->delaySec);
  reward.Restore();
  doubleReward.Restore();
}

// --- Each frame.

void AdsManager::OnFrame() {
  if (!isSupported) return;
  if (mediationInitialized) {
    // Consents are handed on as soon as the mediation is ready, even while the player is still
    // being asked; it is the units that wait for the answer.
    if (!mediationConsentApplied) ApplyConsents();
    if (!IsConsentPending() && !consentWindowIsOpen) CreateMediationUnits();
  }
  if (waitingForSecondServiceInit && !IsConsentPending()) {
    waitingForSecondServiceInit = false;
    InitSecondService();
  }
  // Comes before StepLoadAds, so a request flag cleared here allows a new load in the same frame.
  // Where the unit itself was dropped, Load finds none and waits until CreateMediationUnits has
  // made another in the next frame.
  DropClosedUnits();
  if (rewardedVideoClosed) FinishRewardedVideo();
  StepLoadAds();
}

void AdsManager::CreateMediationUnits() {
  // Runs in each frame once consent is settled, and replaces what DropClosedUnits has removed.
  // Creating a unit does not load it; StepLoadAds does that when a timer wants it.
  if (!mediationInterstitial) {
    mediationInterstitial = CreateAdUnit(
        AdKind::fullScreen, Platform::iOS ? AdsConfig::interstitialUnitIOS : AdsConfig::interstitialUnitAndroid,
        {this, &AdsManager::OnMediationInterstitial});
  }
  if (!mediationRewarded) {
    mediationRewarded =
        CreateAdUnit(AdKind::rewardedVideo, Platform::iOS ? AdsConfig::rewardedUnitIOS : AdsConfig::rewardedUnitAndroid,
                     {this, &AdsManager::OnMediationRewarded});
  }
}

void AdsManager::DropClosedUnits() {
  // Units are dropped here and not in their handlers, because a handler is run by the listener
  // inside the very unit that would be deleted. A failed load sets these flags too, which is how
  // its request flag is cleared for another try.
  if (std::exchange(destroyInterstitialAfterClose, false)) {
    interstitialRequested = false;
    if (Platform::iOS) mediationInterstitial.reset();  // elsewhere a unit can be loaded again
  }
  if (std::exchange(destroyRewardedAfterClose, false)) {
    rewardedVideoRequested = false;
    mediationRewarded.reset();
  }
}

// What is loaded was asked for under other consents.
void AdsManager::DestroyMediationUnits() {
  mediationInterstitial.reset();
  interstitialRequested = rewardedVideoRequested = false;
}

void AdsManager::StepLoadAds() {
  // Both kinds of reward share one video unit, so it is loaded as soon as either timer wants it.
  if (reward.WantsLoading() || doubleReward.WantsLoading()) Load(mediationRewarded.get(), rewardedVideoRequested);
  if (interstitial.delaySec <= 0) return;
  if (interstitial.WantsLoading()) Load(mediationInterstitial.get(), interstitialRequested);
  // The second service is asked when the mediation's last load has failed and the advert is nearly
  // due. Its request flag stays set until an advert has closed, so this does not ask again in each
  // frame.
  if (interstitialLoadFailed && SecondServiceServes(AdKind::fullScreen) && !secondServiceInterstitialRequested &&
      interstitial.IsNearlyDue()) {
    secondServiceInterstitialRequested = true;
    SecondAdService::instance->LoadFullScreen();
  }
  if (!interstitialCanShowLogged && CanShowNextFullScreenAd()) {
    interstitialCanShowLogged = true;
    Log("CanShowNextFullScreenAd");
  }
}

void AdsManager::Load(engine::AdUnit* unit, bool& isRequested) {
  // A missing unit is not marked as requested, so the load follows once the unit exists.
  if (!unit || isRequested) return;
  isRequested = true;
  unit->Load(CreateAdRequest());
}

engine::AdRequest AdsManager::CreateAdRequest() {
  // Read for each request, so a changed choice counts from the next load on.
  if (GetMediationNetworkConsent(eMediationNetwork::Main)) return {};
  return {{"npa", "1"}};  // non-personalised adverts
}

// --- What the services report.

// A reward that was reported stays when the video closes after it.
void AdsManager::EndVideo(bool isEarned) {
  rewardedVideoClosed = true;
  if (isEarned) rewardedVideoCompleted = true;
}

void AdsManager::OnMediationInterstitial(const AdReport& report) {
  Log(LogLineOf("Mediation interstitial", report));
  switch (report.event) {
    case AdEvent::loaded:
      interstitialLoadFailed = false;
      return;
    case AdEvent::failedToLoad:
      // The first flag opens the way for the second service in StepLoadAds, and the other lets
      // DropClosedUnits clear the request. Without the postponement below, the load would be tried
      // again at once.
      interstitialLoadFailed = destroyInterstitialAfterClose = true;
      return interstitial.PostponeLoading();
    case AdEvent::opened:
      return OnShowFullScreen(true);
    case AdEvent::closed:
      destroyInterstitialAfterClose = true;
      return OnShowFullScreen(false);
    default:
      return;
  }
}

void AdsManager::OnMediationRewarded(const AdReport& report) {
  Log(LogLineOf("Mediation video", report));
  switch (report.event) {
    case AdEvent::failedToShow:
      OnShowFullScreen(false);
      [[fallthrough]];
    case AdEvent::failedToLoad:
      // A video that fails does not go through EndVideo, so OnFrame has nothing to finish and no
      // reward can come of it.
      destroyRewardedAfterClose = true;
      // Both timers are put off, since StepLoadAds would otherwise load the shared unit again for
      // the other one.
      reward.PostponeLoading();
      return doubleReward.PostponeLoading();
    case AdEvent::opened:
      return OnShowFullScreen(true);
    case AdEvent::rewarded:
      return EndVideo(true);
    case AdEvent::closed:
      OnShowFullScreen(false);
      destroyRewardedAfterClose = true;
      return EndVideo(false);
    case AdEvent::paid:
      return OnShowFullScreen(false);
    default:
      return;
  }
}

void AdsManager::OnSecondInterstitial(const AdReport& report) {
  Log(LogLineOf("Second interstitial", report));
  switch (report.event) {
    case AdEvent::loaded:
      secondServiceInterstitialReady = true;
      return;
    case AdEvent::opened:
      return OnShowFullScreen(true);
    case AdEvent::closed:
      // With both cleared, StepLoadAds may ask this service for another advert.
      secondServiceInterstitialRequested = secondServiceInterstitialReady = false;
      [[fallthrough]];
    case AdEvent::failedToShow:
      return OnShowFullScreen(false);
    default:
      return;
  }
}

void AdsManager::OnSecondRewarded(const AdReport& report) {
  Log(LogLineOf("Second video", report));
  switch (report.event) {
    case AdEvent::availabilityChanged:
      // StepLoadAds requests no videos from this service. The flag just follows its reports, in
      // both directions.
      secondServiceRewardedReady = report.value != 0;
      return;
    case AdEvent::opened:
      return OnShowFullScreen(true);
    case AdEvent::rewarded:
      return EndVideo(true);
    case AdEvent::closed:
      OnShowFullScreen(false);
      return EndVideo(false);
    default:
      return;
  }
}

void AdsManager::OnOfferWall(const AdReport& report) {
  Log(LogLineOf("Offer wall", report));
  if (report.event == AdEvent::opened) OnShowFullScreen(true);
  if (report.event == AdEvent::closed) OnShowFullScreen(false);
  if (report.event == AdEvent::credited) Player_AddOfferWallCredits(report.value);
}

}  // namespace game
