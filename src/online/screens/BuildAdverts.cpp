/*
 * Creates the advert manager and its three windows, for rewards, consent and tracking. KeptScreen
 * hangs each window below the manager in an inactive holder. The builders store the objects that
 * the manager has to change or show in its fields, and bind the buttons to its methods. Areas are
 * cut up as the controls are placed, so the order of the calls decides the layout.
 */
#include "online/screens/BuildAdverts.h"

#include "graphics/Text3D.h"
#include "online/adverts/AdsManager.h"
#include "online/promotion/SetUrlFromGameConfig.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/MUI_click_OpenUrl.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {
namespace {

// A screen that goes from scene to scene with the manager, which puts `holder` before the camera and shows it.
Area KeptScreen(Camera& camera, AdsManager& ads, const char* name, Ref<SceneObject>& holder) {
  constexpr float kRoomForControls = 3;  // they stand nearer than their screen
  const Area screen = Build::Screen(camera, name);
  // The holder is inactive, so what is built below it stays hidden until the holder is shown.
  holder = SceneObject::CreateInactive(name, &ads.Object());
  screen.Object().SetParent(holder.Get(), engine::KeepPlace::local);
  // Moves the screen 3 away from its holder, which leaves the controls room in front of it.
  screen.Object().Place().SetLocalPosition({0, 0, kRoomForControls});
  return screen;
}

void BuildRewardWindow(Camera& camera, AdsManager& ads) {
  Area area = Build::Window(KeptScreen(camera, ads, "Reward", ads.rewardWindow), {8.4f, 4.8f}, "tUI_Adverts");
  const Area buttons = area.Bottom(0.96f, 0.3f);
  const std::vector<Area> answers = buttons.Columns(2);
  ads.rewardWindowButtonNo = Build::Button(answers[0], {"tUI_No"}, {&ads, &AdsManager::OnRewardWindowNo}).Object();
  ads.rewardWindowButtonYes =
      Build::Button(answers[1], {.text = "tUI_Yes", .look = FrameLook::accent}, {&ads, &AdsManager::OnRewardWindowYes})
          .Object();
  // Close lies in the middle of the same strip and overlaps both answers, so it cannot be shown
  // together with them.
  ads.rewardWindowButtonClose = Build::Button(buttons.Middle({3, 0.96f}), {.text = "tUI_Close", .isWayOn = true},
                                              {&ads, &AdsManager::OnRewardWindowClose})
                                    .Object();
  ads.rewardWindowButtonNo->Add<MUI_backButton>();
  ads.rewardWindowButtonClose->Add<MUI_backButton>();
  // Empty here; the manager has the label and can set its text.
  ads.rewardWindowText = Build::Paragraph(area, "");
}

void AddConsentRow(const Area& area, AdsManager& ads, const std::string& text, const std::string& network) {
  CloudSave_Checkbox& row = Build::Check(area, text, CheckForm::toggle);
  // The rows share one callback, so the custom parameter is what tells the network of a row. They
  // are kept in the order in which they are built, with the row for all providers first.
  Press(ads, "OnClickAdsProviderConsent").Bind(row);
  row.SetCallbackWithObject(true);
  row.SetCustomParam(network);
  ads.adsConsentCheckboxes.push_back(row);
}

SceneObject& AddPrivacyPolicy(const Area& area) {
  SceneObject& button = Build::Button(area, {"tUI_PrivacyPolicy", "window/link"}, {}).Object();
  // The address reaches this button through the SetUrl message, which SetUrlFromGameConfig sends
  // to its own object. Both must therefore sit on the same one, and the key must be set before
  // OnStart asks for it.
  button.Add<MUI_click_OpenUrl>();
  button.Add<SetUrlFromGameConfig>().key = AdsManager::kPrivacyPolicyUrl;
  return button;
}

void BuildConsentWindow(Camera& camera, AdsManager& ads) {
  constexpr float kRow = 0.9f, kGap = 0.07f;
  // The window's own close control and the OK button share this, so both ways out do the same.
  const Press close(&ads, &AdsManager::OnCloseAdsConsentWindow);
  Area area =
      Build::Window(KeptScreen(camera, ads, "Consent", ads.adsConsentScreen), {12.5f, 9.2f}, "tUI_Adverts", close);
  Area buttons = area.Bottom(0.96f);
  // Cut from the right: OK stands outermost, the privacy policy beside it, and the note gets the
  // rest.
  Build::MainButton(buttons.Right(2.6f), {.text = "tUI_OK", .isWayOn = true}, close);
  ads.adsConsentButtonPrivacyPolicy = AddPrivacyPolicy(buttons.Right(3.6f));
  Build::Paragraph(buttons.Inside({0, 0.06f}), "tAdsUserConsentNoInfo", {Letters::label, Tone::second});

  // Five rows and four gaps, 4.78 high: one row for all providers and four with two networks each.
  // A ninth network needs another row.
  Area rows = area.Bottom(5 * kRow + 4 * kGap, kGap);
  AddConsentRow(rows.Top(kRow, kGap), ads, "tAdsUserConsentInfoProviderAll", "");
  std::vector<Area> pair;
  for (const auto network : engine::ValuesOf<AdsManager::eMediationNetwork>()) {
    // Counts on values that start at 0 without gaps. Network 0 opens a row and takes its left
    // half, 1 the right half, 2 opens the next. An odd first value would find no pair.
    const size_t column = size_t(network) % 2;
    if (column == 0) pair = rows.Top(kRow, kGap).Columns(2);
    AddConsentRow(pair[column], ads, "tAdsNetwork_" + engine::NameOf(network), engine::NameOf(network));
  }
  Build::Heading(area.Bottom(0.4f, 0), "tAdsUserConsentInfoProvidersText");
  Build::Paragraph(area, "tAdsUserConsentInfoText", {Letters::label});
}

void BuildTrackingInfo(Camera& camera, AdsManager& ads) {
  Area area = Build::Window(KeptScreen(camera, ads, "Tracking", ads.iOSATTPermissionInfo), {8.4f, 5.2f}, "tUI_Adverts");
  Build::MainButton(area.Bottom(1.28f).Right(3), {.text = "tUI_Next", .isWayOn = true},
                    {&ads, &AdsManager::OnCloseiOSATTPermisionInfo});
  Build::Paragraph(area, "tAdsTrackingInfo");
}

}  // namespace

void BuildAdverts(Camera& camera) {
  if (AdsManager::instance) return;
  // Comes first, because the holders become its children and the buttons call its methods.
  AdsManager& ads = SceneObject::Create("AdsManager").Add<AdsManager>();
  BuildRewardWindow(camera, ads);
  BuildConsentWindow(camera, ads);
  BuildTrackingInfo(camera, ads);
}

}  // namespace game
