// Adverts with the switch off, and with it on and services that do as the test says.
#include <gmock/gmock.h>

#include "PadWalk.h"
#include "ScreenLook.h"
#include "adverts/AdTracking.h"
#include "adverts/MediationService.h"
#include "adverts/SecondAdService.h"
#include "base/Clock.h"
#include "core/screens/Scenes.h"
#include "core/services/GameConfig.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "data/Store.h"
#include "device/Device.h"
#include "economy/trade/GoldIncentive.h"
#include "economy/trade/GoldManager.h"
#include "mission/dialogue/Dialogue.h"
#include "net/Http.h"
#include "online/adverts/AdsConfig.h"
#include "online/adverts/AdsManager.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {
namespace {

using engine::AdEvent;
using engine::AdKind;
using engine::Store;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Not;
using enum eVideoRewardType;
using AdCalls = std::vector<std::string>;

// Writes what the game asks of it into the shared list of calls, and stays silent afterwards until
// the test speaks for it through Report. Two things come unasked: Start completes at once, with no
// partner states, and Show reports opened.
class ScriptedMediation : public engine::MediationService {
 public:
  explicit ScriptedMediation(AdCalls& calls) : calls_(calls) {}

  void Start(const Callback<const std::vector<PartnerState>&>& complete) override {
    calls_.push_back("start");
    complete({});
  }
  // The caller owns the unit, and the map keeps a plain pointer to it. Report may therefore be
  // used for a kind only after the game has created its unit, and while the game still holds it.
  std::unique_ptr<engine::AdUnit> CreateUnit(AdKind kind, const std::string&) override {
    auto unit = std::make_unique<Unit>(calls_, kind);
    units_[kind] = unit.get();
    return unit;
  }
  void SetPartnerConsent(int partner, const Consent& consent) override { consents[partner] = consent; }

  // The loaded flag is set before the listener runs, so a listener that asks IsLoaded straight
  // away gets true. A kind without a unit makes at() throw, which shows that the game has not
  // asked for such an advert.
  void Report(AdKind kind, AdEvent event) {
    if (event == AdEvent::loaded) units_.at(kind)->isLoaded = true;
    units_.at(kind)->listener({event});
  }

  std::map<int, Consent> consents;

 private:
  struct Unit : engine::AdUnit {
    Unit(AdCalls& c, AdKind k) : calls(c), kind(k) {}
    void Load(const engine::AdRequest& request) override {
      // A request with the key "npa" is noted as "load rewardedVideo plain", one without it as
      // "load rewardedVideo". The consent tests tell by this whether the player's choice reached
      // the request.
      calls.push_back("load " + NameOf(kind) + (request.contains("npa") ? " plain" : ""));
    }
    bool IsLoaded() const override { return isLoaded; }
    void Show() override {
      calls.push_back("show " + NameOf(kind));
      // One load serves one showing. The flag falls before opened is reported, so the listener
      // already finds the unit used up.
      isLoaded = false;
      listener({AdEvent::opened});
    }
    AdCalls& calls;
    AdKind kind;
    bool isLoaded = false;
  };

  AdCalls& calls_;
  std::map<AdKind, Unit*> units_;  // the newest of each kind
};

// Shares the list of calls with the mediation, so a test can check the order across both services.
// It reports nothing by itself, not even opened: tests call the listeners kept in report, and the
// newest listener of a kind replaces the one before.
class ScriptedSecondService : public engine::SecondAdService {
 public:
  explicit ScriptedSecondService(AdCalls& calls) : calls_(calls) {}

  void Start(const std::string&, AdKind kind) override { calls_.push_back("second starts " + NameOf(kind)); }
  void Listen(AdKind kind, const engine::AdListener& listener) override { report[kind] = listener; }
  void SetConsent(bool consent) override { calls_.push_back(consent ? "second may" : "second may not"); }
  void LoadFullScreen() override { calls_.push_back("second loads"); }
  bool IsOfferWallAvailable() const override { return true; }
  void Show(AdKind kind) override { calls_.push_back("second shows " + NameOf(kind)); }

  std::map<AdKind, engine::AdListener> report;

 private:
  AdCalls& calls_;
};

// As if a newer configuration had come in an earlier run.
void ConfigureAdverts(const std::string& lines) {
  // The given lines follow the three fixed ones, with line breaks between them if there are
  // several. Tests call this before the game starts.
  Store::Protected().SetText("GameConfig",
                             "GameID=Thalvoren\nConfigVersion=2.0.0.0\nApplicationVersion=1.0.0.0\n" + lines);
}

// Puts both scripted services, the switch, the host, the clock and the network's answers in place
// before the game starts. A test then calls Start, moves time with Wait, lets a service report
// something, and compares calls, results and asked with what it expects.
class Adverts : public testing::Test {
 protected:
  Adverts() {
    engine::MediationService::instance = mediation;
    engine::SecondAdService::instance = second;
    AdsConfig::masterSwitch = true;
    AdsConfig::consentHost = "adverts.example";
    // Noon is the zero point for the times in the tests. Expected values are exact to the second,
    // such as a reward saved at 12:00:00 after more than a second of game steps, so this clock has
    // to stand still until Wait moves it.
    engine::Clock::Set(engine::DateTime({2031, 5, 9, 12}));
    // The reply is looked up when the request is handled, so a test can change regionReply during
    // the run. An empty one means that no answer has come yet.
    engine::Http::AnswerWith([this](const engine::HttpRequest& request) {
      asked.push_back(request.Url());
      return regionReply;
    });
    RegisterScenes();
  }

  void Start() {
    game.Start("menu");
    game.StepSeconds(1.2);
  }
  // The clock jumps in one go, and the two steps after it give the game a chance to notice.
  // PlusHours takes hours, hence the division: 1800 seconds become 0.5.
  void Wait(double seconds) {
    engine::Clock::Set(engine::Clock::Now().PlusHours(seconds / 3600));
    game.Step(2);
  }
  // Empties the list as well, so that what is compared next holds just the calls made from here
  // on.
  AdCalls TakeCalls() { return std::exchange(calls, {}); }
  AdsManager::VideoFinished Noted() {
    return [this](bool completed, eVideoRewardType type, int first, int other) {
      // One line for each answer, such as "true normal 7 8": whether the video was completed, its
      // kind, and the two numbers handed over with the request.
      results.push_back(fmt::format("{} {} {} {}", completed, engine::NameOf(type), first, other));
    };
  }
  // Plays one video from loaded to gone. The last event has to be one that ends the showing,
  // closed or failedToShow, or the second check of visibility fails. The steps at the end let the
  // answer arrive in results.
  void WatchVideo(eVideoRewardType type, std::initializer_list<AdEvent> events) {
    mediation->Report(AdKind::rewardedVideo, AdEvent::loaded);
    AdsManager::ShowRewardedVideo(type, 7, 8, Noted());
    EXPECT_TRUE(AdsManager::IsFullScreenAdVisible());
    for (const AdEvent event : events) mediation->Report(AdKind::rewardedVideo, event);
    EXPECT_FALSE(AdsManager::IsFullScreenAdVisible());
    game.Step(3);
  }
  // One digit for each checkbox, in the order of the window. The first belongs to the switch for
  // all networks, the third to Partner1 and the sixth to Partner4.
  static std::string Switches() {
    std::string states;
    for (const auto& box : AdsManager::instance->adsConsentCheckboxes) states += box->isChecked() ? '1' : '0';
    return states;
  }

  // The lists come before the services, which keep references to calls, and the game comes last.
  // Members are destroyed in reverse order, so the game goes while services and lists still exist.
  AdCalls calls, results, asked;
  // By default the player is outside the region, so the menu opens without the consent window and
  // adverts load straight away.
  std::optional<engine::HttpReply> regionReply = engine::HttpReply{R"({"is_request_in_eea_or_unknown":false})"};
  std::shared_ptr<ScriptedMediation> mediation = std::make_shared<ScriptedMediation>(calls);
  std::shared_ptr<ScriptedSecondService> second = std::make_shared<ScriptedSecondService>(calls);
  engine::GameDriver game;
};

TEST_F(Adverts, WithTheSwitchOffAllIsAnsweredAndNobodyAsked) {
  AdsConfig::masterSwitch = false;
  Start();
  Wait(1000);
  AdsManager::ShowRewardedVideo(normal, 0, 0, Noted());
  AdsManager::ShowFullScreenAd();
  AdsManager::ShowOfferWall();
  game.Step(3);
  EXPECT_FALSE(AdsManager::CanShowRewardedVideo(normal) || AdsManager::CanShowRewardedVideo(doubleReward) ||
               AdsManager::IsRewardedVideoLoaded() || AdsManager::IsFullScreenAdVisible() ||
               AdsManager::IsOfferWallAvailable() || AdsManager::IsWaitingForAdsConsentEdit());
  // With the switch off the answer is -1, which differs from the 0 of a wait that has run out.
  EXPECT_EQ(AdsManager::GetWatchRewardedVideoRemainingTimeSec(normal), -1);
  EXPECT_THAT(calls, IsEmpty());
  // The callback is not called at all, not even with false.
  EXPECT_THAT(results, IsEmpty());
  EXPECT_THAT(asked, IsEmpty());
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(Adverts, OnlyAVideoThatWasWatchedPays) {
  Start();
  EXPECT_FALSE(AdsManager::CanShowRewardedVideo(normal));  // asked for, but not there yet
  WatchVideo(normal, {AdEvent::closed});
  WatchVideo(normal, {AdEvent::rewarded, AdEvent::closed});
  // A video that failed to show gives no answer: three videos leave two lines in results. It saves
  // no time either, so the wait for the next doubleReward does not begin.
  WatchVideo(doubleReward, {AdEvent::failedToShow});
  EXPECT_THAT(results, ElementsAre("false normal 7 8", "true normal 7 8"));
  EXPECT_EQ(SaveWrapper::GetString("RewardedVideoLastTime"), "2031-05-09T12:00:00");
  EXPECT_FALSE(SaveWrapper::HasKey("DoubleRewardedVideoLastTime"));
}

TEST_F(Adverts, EachKindOfVideoKeepsItsOwnDistance) {
  ConfigureAdverts("DoubleRewardedVideoDelaySec=900\nInterstitialDelaySec=0");
  Start();
  WatchVideo(normal, {AdEvent::rewarded, AdEvent::closed});
  WatchVideo(doubleReward, {AdEvent::rewarded, AdEvent::closed});
  TakeCalls();
  // The wait for a normal video is 600 seconds, and the next one is loaded about a minute ahead:
  // nothing at 539 seconds, the request at 541.
  Wait(539);
  EXPECT_THAT(calls, IsEmpty());
  Wait(2);
  EXPECT_THAT(calls, ElementsAre("load rewardedVideo"));
  mediation->Report(AdKind::rewardedVideo, AdEvent::loaded);
  // Now 599.4 seconds have passed. The remaining 0.6 is cut to 0 although the video is still
  // barred, so a remaining time of 0 does not yet mean that CanShowRewardedVideo is true. For
  // doubleReward 900 - 599.4 = 300.6 gives 300.
  Wait(58.4);
  EXPECT_FALSE(AdsManager::CanShowRewardedVideo(normal));
  EXPECT_EQ(AdsManager::GetWatchRewardedVideoRemainingTimeSec(normal), 0);
  EXPECT_EQ(AdsManager::GetWatchRewardedVideoRemainingTimeSec(doubleReward), 300);
  Wait(1);
  EXPECT_TRUE(AdsManager::CanShowRewardedVideo(normal));
  EXPECT_FALSE(AdsManager::CanShowRewardedVideo(doubleReward));
  AdsManager::DevTestResetVideoRewardTimer();
  EXPECT_TRUE(AdsManager::CanShowRewardedVideo(doubleReward));
}

TEST_F(Adverts, ARestartDoesNotShortenTheWait) {
  // Two of the ten minutes passed before the start, which leaves 600 - 120 = 480 seconds. The
  // other text is no date, and counts as no wait instead of barring the video.
  SaveWrapper::SetString("RewardedVideoLastTime", "2031-05-09T11:58:00");
  SaveWrapper::SetString("DoubleRewardedVideoLastTime", "at noon");
  Start();
  EXPECT_EQ(AdsManager::GetWatchRewardedVideoRemainingTimeSec(normal), 480);
  EXPECT_EQ(AdsManager::GetWatchRewardedVideoRemainingTimeSec(doubleReward), 0);
}

TEST_F(Adverts, FullScreenAdvertsSpareNewcomersAndWhoeverDoubledAReward) {
  // Tries to show an advert and tells whether the mediation was asked to. It also empties calls,
  // so a load that a later check looks for must come after it.
  const auto shows = [this] {
    AdsManager::ShowFullScreenAd();
    return std::ranges::count(TakeCalls(), "show fullScreen") == 1;
  };
  Start();
  // A new player is spared for 240 seconds. The normal video watched at 239 does not put this off:
  // the advert is shown one second later.
  Wait(239);
  mediation->Report(AdKind::fullScreen, AdEvent::loaded);
  EXPECT_FALSE(shows());
  WatchVideo(normal, {AdEvent::rewarded, AdEvent::closed});
  Wait(1);
  EXPECT_TRUE(shows());
  mediation->Report(AdKind::fullScreen, AdEvent::closed);
  Wait(479);
  EXPECT_THAT(calls, Contains("load fullScreen"));
  mediation->Report(AdKind::fullScreen, AdEvent::loaded);
  // The doubled reward comes 719 seconds after the start, and the next advert is due 480 seconds
  // after that, at 1199. Counted from the advert shown at 240, it would have been due at 720, and
  // the check at 1198 would fail.
  WatchVideo(doubleReward, {AdEvent::rewarded, AdEvent::closed});
  Wait(479);
  EXPECT_FALSE(shows());
  Wait(1);
  EXPECT_TRUE(shows());
}

TEST_F(Adverts, TheSecondServiceStepsIn) {
  Start();
  Wait(240);
  TakeCalls();
  // After both failures the second service is told to load just the full-screen advert. For videos
  // it gets no such call, and announces by availabilityChanged with the value 1 that it has one.
  mediation->Report(AdKind::fullScreen, AdEvent::failedToLoad);
  mediation->Report(AdKind::rewardedVideo, AdEvent::failedToLoad);
  Wait(10);
  second->report[AdKind::fullScreen]({AdEvent::loaded});
  AdsManager::ShowFullScreenAd();
  second->report[AdKind::rewardedVideo]({AdEvent::availabilityChanged, 1});
  AdsManager::ShowRewardedVideo(normal, 1, 2, Noted());
  // As with the mediation, rewarded comes before closed, and the two together make a single answer
  // of true.
  second->report[AdKind::rewardedVideo]({AdEvent::rewarded});
  second->report[AdKind::rewardedVideo]({AdEvent::closed});
  game.Step();
  EXPECT_THAT(calls, ElementsAre("second loads", "second shows fullScreen", "second shows rewardedVideo"));
  EXPECT_THAT(results, ElementsAre("true normal 1 2"));
}

TEST_F(Adverts, CreditsOfTheOfferWallAddUp) {
  // This line keeps the second service from starting its videos. The offer wall of the same
  // service has to work all the same.
  ConfigureAdverts("Android_SecondRewardedVideo=0");
  Start();
  EXPECT_THAT(calls, Not(Contains("second starts rewardedVideo")));
  ASSERT_TRUE(AdsManager::IsOfferWallAvailable());
  AdsManager::ShowOfferWall();
  EXPECT_THAT(calls, Contains("second shows offerWall"));
  // Two separate credits have to add up to 50, where keeping the latest would give 20. No event
  // closes the wall before the restart, so the sum must have been saved by then.
  for (const int credits : {30, 20}) second->report[AdKind::offerWall]({AdEvent::credited, credits});
  Store::Restart();
  EXPECT_EQ(SaveWrapper::GetInt(AdsManager::kOfferWallCredits), 50);
}

TEST_F(Adverts, AVideoMakesUpForMissingCredits) {
  Start();
  mediation->Report(AdKind::rewardedVideo, AdEvent::loaded);
  const auto before = GoldManager::Get();
  GoldIncentive::Show(120);
  // Leads through the dialogue without counting its pages: a tap on Yes once it is there,
  // otherwise a tap on the screen to go on. Eight rounds are the limit, so a dialogue that leads
  // nowhere ends in a failed check and not in an endless loop.
  for (int page = 0; page < 8 && !AdsManager::IsFullScreenAdVisible(); ++page) {
    game.StepSeconds(1);
    game.Shows("Yes") ? void(game.Tap("Yes")) : game.TapAt({640, 150});
  }
  // The gold is expected after rewarded alone; the video has not been closed yet.
  mediation->Report(AdKind::rewardedVideo, AdEvent::rewarded);
  game.Step();
  EXPECT_EQ(GoldManager::Get(), before + 120);
}

TEST_F(Adverts, TheRewardWindowAnswersWhoeverAsked) {
  Start();
  mediation->Report(AdKind::rewardedVideo, AdEvent::loaded);
  game.Start("choose_steering");  // it goes along
  const Callback<bool> answer = [this](bool yes) { results.push_back(yes ? "yes" : "no"); };
  // A No to the question must still answer whoever asked for the video, with false and the same
  // kind and numbers, and without showing it. The video loaded above therefore remains for the
  // last question of this test.
  AdsManager::ShowRewardedVideoWithConfirmMessage("Watch?", doubleReward, 3, 4, Noted());
  game.StepSeconds(1.2);
  EXPECT_TRUE(game.Shows("Watch?"));
  game.Tap("No");
  AdsManager::ShowMessage("Paid.", answer);
  // Closing a plain message counts as no, so its callback gets false.
  game.Tap("tUI_Close");
  AdsManager::ShowQuestionMessage("Sure?", answer);
  game.Tap("Yes");
  EXPECT_THAT(results, ElementsAre("false doubleReward 3 4", "no", "yes"));
  EXPECT_FALSE(AdsManager::IsFullScreenAdVisible());
  AdsManager::ShowRewardedVideoWithConfirmMessage("Watch?", normal, 0, 0, Noted());
  game.Step(3);
  ASSERT_TRUE(ChooseByPad(game, "Yes"));
  EXPECT_TRUE(AdsManager::IsFullScreenAdVisible());
}

// One reply of the region service, and whether the menu has to ask for consent after it. The name
// becomes part of the test's name.
struct RegionCase {
  const char* name;
  engine::HttpReply reply;
  bool asks;
};
class AdvertsRegion : public Adverts, public testing::WithParamInterface<RegionCase> {};

TEST_P(AdvertsRegion, DecidesWhetherTheMenuAsks) {
  regionReply = GetParam().reply;
  Start();
  EXPECT_THAT(asked, ElementsAre("https://adverts.example/getconfig/pubvendors"));
  EXPECT_EQ(game.Shows("All networks"), GetParam().asks);
  EXPECT_EQ(game.Shows("Campaigns"), !GetParam().asks);
  // The default of -1 tells a stored 0 from a decision that was not stored.
  EXPECT_EQ(Store::Plain().GetInt("AdsConsent_Required", -1), int(GetParam().asks));
}

// Doubt leads to asking. Upper and lower case make no difference, a failed request counts as
// inside, and in otherTrue a "true" elsewhere in the reply is enough although the value itself is
// false.
INSTANTIATE_TEST_SUITE_P(Replies, AdvertsRegion,
                         testing::Values(RegionCase{"inside", {"IS_REQUEST_IN_EEA_OR_UNKNOWN: True"}, true},
                                         RegionCase{"outside", {"is_request_in_eea_or_unknown: false"}, false},
                                         RegionCase{
                                             "otherTrue", {"is_request_in_eea_or_unknown: false, a: true"}, true},
                                         RegionCase{"failure", {"", 500}, true}),
                         [](const auto& info) { return info.param.name; });

TEST_F(Adverts, NothingIsLoadedBeforeThePlayerHasChosen) {
  regionReply.reset();
  Start();
  EXPECT_TRUE(game.Shows("Campaigns"));  // the menu does not wait for the answer
  regionReply = engine::HttpReply{"", 404};
  game.StepSeconds(0.5);
  EXPECT_EQ(Switches(), "11111111");
  // Refusing one network also takes back the first switch, the one for all: digits one and six
  // fall to 0. Allowing it again makes the set complete, and the first switch returns by itself.
  game.Tap("tAdsNetwork_Partner4");
  EXPECT_EQ(Switches(), "01111011");
  game.Tap("tAdsNetwork_Partner4");
  EXPECT_EQ(Switches(), "11111111");
  // The switch for all turns the eight off together, then Partner1 alone is allowed again, which
  // leaves the third digit.
  game.Tap("tAdsUserConsentInfoProviderAll");
  game.Tap("tAdsNetwork_Partner1");
  EXPECT_EQ(Switches(), "00100000");
  // The mediation may start before the choice, but no advert is requested and the second service
  // is not touched.
  EXPECT_THAT(TakeCalls(), ElementsAre("start"));

  game.Tap("OK");
  game.Step(2);
  EXPECT_TRUE(game.Shows("Campaigns"));
  // The order counts here: the second service learns of the refusal after its three starts, and
  // the first request follows the choice.
  EXPECT_THAT(calls, ElementsAre("second starts rewardedVideo", "second starts fullScreen", "second starts offerWall",
                                 "second may not", "load rewardedVideo plain"));
  using Consents = decltype(mediation->consents);
  // Just Partner1 was allowed. The others learn of their refusal in different forms: false for 3,
  // the number 2 for 4, the text "0" for 5. Partner 2 is told nothing.
  EXPECT_EQ(mediation->consents, (Consents{{1, true}, {3, false}, {4, 2}, {5, std::string("0")}}));
  Store::Restart();
  EXPECT_EQ(Store::Plain().GetInt("AdsConsent_Main", -1), 0);
  EXPECT_TRUE(Store::Plain().Has("AdsConsent__Edited"));
}

TEST_F(Adverts, AnEarlierRefusalCoversNetworksThatCameLater) {
  // The choice was made in an earlier run, so the region is not asked for again. Main holds a
  // refusal and Partner1 a consent; networks without a stored value follow the refusal, where a
  // new player would find them switched on.
  Store::Plain().SetInt("AdsConsent__Edited", 1);
  Store::Plain().SetInt("AdsConsent_Main", -1);
  Store::Plain().SetInt("AdsConsent_Partner1", 2);
  Start();
  EXPECT_THAT(asked, IsEmpty());
  AdsManager::EditAdsConsentWindow({});
  EXPECT_EQ(Switches(), "00100000");
}

TEST_F(Adverts, AChangeOfMindAsksForNewAdverts) {
  Start();
  Wait(200);
  TakeCalls();
  AdsManager::EditAdsConsentWindow({});
  game.StepSeconds(0.3);
  game.Tap("tAdsUserConsentInfoProviderAll");
  game.Tap("OK");
  game.Step(2);
  // Both kinds are requested anew, now plain, so that adverts requested under the old consent are
  // not used. Order and further calls do not matter to this check.
  EXPECT_THAT(calls, IsSupersetOf({"second may not", "load rewardedVideo plain", "load fullScreen plain"}));
}

TEST_F(Adverts, TheSystemAsksAboutTrackingAfterTheConsent) {
  struct Tracking : engine::AdTracking {
    // Keeps the callback instead of answering, so the test can look at the game while the system's
    // question is still open.
    void RequestAuthorization(const Callback<int>& callback) override { answer = callback; }
    Callback<int> answer;
  };
  const auto tracking = std::make_shared<Tracking>();
  engine::AdTracking::instance = tracking;
  regionReply = engine::HttpReply{"", 404};
  Start();
  // Set by hand, so that the page with Next follows the consent window.
  AdsManager::instance->waitingForiOSATTPermission = true;
  game.Tap("OK");
  game.Tap("Next");
  game.Step(2);
  EXPECT_TRUE(game.Shows("Campaigns"));
  // The menu is already usable, but nothing is loaded until the system has answered. The answer 3
  // is stored as it came.
  EXPECT_THAT(calls, ElementsAre("start"));
  tracking->answer(3);
  game.Step(2);
  EXPECT_THAT(calls, Contains("load rewardedVideo"));
  EXPECT_EQ(Store::Plain().GetInt("AdsConsent__iOSATTStatus"), 3);
}

TEST_F(Adverts, ThePadOpensTheChoicesFromTheSettings) {
  regionReply = {"is_request_in_eea_or_unknown: false"};  // the menu does not ask
  ConfigureAdverts("PrivacyPolicyUrl=https://makers.example/privacy");
  Start();
  ASSERT_TRUE(ChooseByPad(game, "Settings"));
  ASSERT_TRUE(ChooseByPad(game, "Adverts"));
  game.StepSeconds(0.3);
  // No control of the window may be out of the pad's reach.
  EXPECT_THAT(UnreachedByPad(game), IsEmpty());
  ASSERT_TRUE(ChooseByPad(game, "tAdsNetwork_Second"));
  // The switch is stored as soon as it is turned, before the window is closed.
  EXPECT_EQ(Store::Plain().GetInt("AdsConsent_Second", -1), 0);
  ASSERT_TRUE(ChooseByPad(game, "Privacy"));
  EXPECT_EQ(engine::Device::LastLink(), "https://makers.example/privacy");
  // Escape closes just the consent window; the settings beneath it are still open.
  game.PressKey(engine::Key::escape);
  game.StepSeconds(0.3);
  EXPECT_FALSE(game.Shows("All networks"));
  EXPECT_TRUE(game.Shows("Delete saves"));
}

class AdvertsLook : public ScreenLook {};

// Goes through three windows in each language within a single run: consent, tracking and the
// question. The handlers of the buttons are called directly, so the way through does not depend on
// translated captions.
TEST_P(AdvertsLook, TextsFit) {
  ConfigureAdverts("PrivacyPolicyUrl=https://makers.example/privacy");
  Open("menu", 2.5);
  AdsManager& ads = *AdsManager::instance;
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    AdsManager::EditAdsConsentWindow({});
    game->StepSeconds(0.5);
    Look("consent");
    // Set again for each language, so that closing the consent window leads on to the page about
    // tracking.
    ads.waitingForiOSATTPermission = true;
    ads.OnCloseAdsConsentWindow();
    game->StepSeconds(0.5);
    Look("tracking");
    // The question is opened while the tracking page is still there, and is what remains once that
    // page closes. Answering No at the end clears the screen for the next language.
    AdsManager::ShowQuestionMessage(Trl::Get("tAdsUserConsentNoInfo"), {});
    ads.OnCloseiOSATTPermisionInfo();
    game->StepSeconds(0.5);
    Look("reward");
    ads.OnRewardWindowNo();
  }
}

INSTANTIATE_TEST_SUITE_P(Sizes, AdvertsLook, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
