/*
 * Builds the rows of the settings window by cutting areas off the top of the space that is left,
 * so the order of the calls is the order on the screen. The display and account groups also add
 * the behaviour that serves them to the window's object, and hand it the controls that it later
 * reads, shows or hides. Presses and switches are bound to those behaviours or to the window
 * itself.
 */
#include "core/screens/settings/SettingsRows.h"

#include "core/screens/settings/DisplaySettings.h"
#include "core/screens/settings/PlayerNameSettings.h"
#include "core/screens/settings/WindowSettings.h"
#include "graphics/Text3D.h"
#include "logic/screens/CampaignList.h"
#include "net/DataPrivacy.h"
#include "online/adverts/AdsConfig.h"
#include "physics/BoxCollider.h"
#include "scenery/behaviours/ShowWhenScriptCondition.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/fields/MUI_InputText.h"

namespace game {

Area SettingsRows::Heading(const std::string& text) {
  // The area goes back to the caller so that more can be laid over the heading, as AddMissionCode
  // does.
  const Area heading = left_.Top(0.42f, 0.05f);
  Build::Heading(heading, text);
  return heading;
}

void SettingsRows::Switches(eCheck first, eCheck second) {
  const std::vector<Area> pair = Pair();
  // The text key is "t" and the setting's own name, as in "tautoFire" for autoFire, so renaming a
  // setting also changes the key it asks for.
  Build::Switch(pair[0], "t" + engine::NameOf(first), first);
  Build::Switch(pair[1], "t" + engine::NameOf(second), second);
}

void SettingsRows::Slider(const Area& area, eSlider setting) {
  Build::Slider(area, "t" + engine::NameOf(setting), setting);
}

// The condition serves twice, as the name of the new object and as the function that the window is
// asked for. The returned area belongs to that object, so controls must be built in it, not in the
// area passed in, to come and go with the answer.
Area SettingsRows::OnlyWhen(const Area& area, const std::string& condition) {
  SceneObject& object = Build::Spot(area, condition);
  auto& answer = object.Add<ShowWhenScriptCondition>();
  answer.callbackObject = window_.Object();
  answer.callbackFunction = condition;
  return {object, area.Size()};
}

namespace {

using DisplayStep = void (DisplaySettings::*)();

// A value between two arrows, each with a greyed twin for when there is no way on.
DisplaySettings::Row AddStepper(const Area& area, const std::string& text, DisplaySettings& display,
                                DisplayStep previous, DisplayStep next) {
  Build::Frame(area, FrameKind::row);
  Area inside = area.Inside({0.06f, 0.04f});
  inside.Left(0.24f, 0);
  // Builds both twins on the same place, the greyed one without a press; ShowRow later shows one
  // of them. Each call cuts its place off the right end of what is left.
  const auto arrows = [&](const std::string& icon, DisplayStep step) {
    const Area place = inside.Right(0.8f, 0.05f).Middle({0.8f, 0.8f});
    MUI_click_Effect& greyed = Build::IconButton(place, icon, {});
    greyed.Disable();
    return std::pair(Ref<SceneObject>(Build::IconButton(place, icon, {&display, step}).Object()),
                     Ref<SceneObject>(greyed.Object()));
  };
  DisplaySettings::Row row;
  // Pieces are taken from the right, so next comes first, then the value, then previous. On the
  // screen the row reads label, previous, value, next.
  std::tie(row.next, row.next_off) = arrows("window/next", next);
  row.value = Build::Label(inside.Right(1.9f, 0.05f), "", {Letters::row, Tone::accent, false, Build::kMiddle});
  std::tie(row.prev, row.prev_off) = arrows("window/previous", previous);
  Build::Label(inside, text);
  return row;
}

}  // namespace

void AddDisplayRows(SettingsRows& rows, WindowSettings& window) {
  auto& display = window.Object().Add<DisplaySettings>();
  // The two pairs are taken in the order they are declared, so quality and monitor stand above
  // size and full screen.
  const std::vector<Area> first = rows.Pair(), pair = rows.Pair();
  display.quality =
      AddStepper(first[0], "tUI_Quality", display, &DisplaySettings::OnPrevQuality, &DisplaySettings::OnNextQuality);
  display.monitor =
      AddStepper(first[1], "tUI_Monitor", display, &DisplaySettings::OnPrevMonitor, &DisplaySettings::OnNextMonitor);
  display.resolution = AddStepper(pair[0], "tUI_ScreenSize", display, &DisplaySettings::OnPrevResolution,
                                  &DisplaySettings::OnNextResolution);

  Area right = pair[1];
  // The button takes its width off the right end first, and the box gets the rest. Refill hides
  // the button while nothing has changed.
  display.buttonApplyResolution = Build::Button(right.Right(2.4f), {.text = "tUI_Apply", .look = FrameLook::accent},
                                                {&display, &DisplaySettings::OnApplyResolutionChanges})
                                      .Object();
  CloudSave_Checkbox& box = Build::Check(right.Inside({0.3f, 0}), "tUI_FullScreen");
  box.onSwitched.Add(&display, &DisplaySettings::OnSwitchFullscreen);
  display.checkboxFullScreen = box;
}

namespace {

void AddPlayerName(SettingsRows& rows, PlayerNameSettings& name) {
  Area row = rows.Whole(0.92f);
  // The button is cut off before the field is built, because the field fills all that remains of
  // the row.
  Build::Button(row.Right(3), {"tUI_Save"}, {&name, &PlayerNameSettings::OnChangePlayerName});
  name.inputPlayerName = Build::Field(row, "tUI_PlayerName");
  const Area info = rows.Whole(0.34f), status = rows.Whole(0.34f);
  const Writing small{Letters::label, Tone::second};
  // Both texts share one area; PlayerNameSettings::OnEnable shows the one that fits showSocial and
  // hides the other.
  name.playerNameInfoDisabledSocial = Build::Label(info, "tUI_PlayerNameInfo", small).Object();
  name.playerNameInfoEnabledSocial = Build::Label(info, "tUI_PlayerNameInfoSocial", small).Object();
  name.playerNameChangeStatus = Build::Label(status, "", {Letters::label, Tone::success});
  name.playerNameChangeErrorColor = Build::ColourOf(Tone::danger);
}

void AddNewsletter(SettingsRows& rows, PlayerNameSettings& name) {
  Area row = rows.Whole(0.9f);
  Build::Frame(row, FrameKind::row);
  row = row.Inside({0.3f, 0.04f});
  const Area info = row.Right(row.Width() * 0.6f);
  const Writing small{Letters::label, Tone::second, false, Build::kRight};
  // These two share an area as well: the first is shown to a player who is logged in, the second
  // after a try to sign up without a login.
  name.newsletterInfo = Build::Label(info, "tUI_NewsletterInfo", small).Object();
  name.newsletterDisabled = Build::Label(info, "tUI_NewsletterDisabled", small).Object();
  CloudSave_Checkbox& box = Build::Check(row, "tUI_Newsletter");
  box.onSwitched.Add(&name, &PlayerNameSettings::OnChangedSignToNewsletterCheckbox);
  name.newsletterCheckbox = box;
}

}  // namespace

void AddAccountRows(SettingsRows& rows, WindowSettings& window, const Press& deleteSaves) {
  rows.Heading("tUI_SetAccount");
  auto& name = window.Object().Add<PlayerNameSettings>();
  AddPlayerName(rows, name);
  AddNewsletter(rows, name);
  if (CampaignList::showSocial)
    Build::Switch(rows.Pair()[0], "ttranslateCommunityTexts", eCheck::translateCommunityTexts);
  // Deleting saves takes the left half. The right half goes to adverts, or to the data page when
  // there are no adverts. With both, the data page moves to the right half of a further row, which
  // is taken only in that case.
  const std::vector<Area> pair = rows.Pair();
  const bool hasAdverts = AdsConfig::masterSwitch;
  if (hasAdverts)
    Build::Button(pair[1], {"tUI_Adverts", "window/show"}, {&window, &WindowSettings::OnShowAdsConsentEdit});
  if (engine::DataPrivacy::HasPage())
    Build::Button(hasAdverts ? rows.Pair()[1] : pair[1], {"tUI_MyData", "window/help"},
                  {&window, &WindowSettings::OnManageDataPrivacy});
  Build::Button(pair[0], {.text = "tUI_DeleteSaves", .icon = "window/delete", .look = FrameLook::danger}, deleteSaves);
}

void AddMissionCode(const Area& heading, WindowSettings& window) {
  // The spot lies over the heading and only catches the taps; the code's label starts empty and is
  // kept in missionTestCode for the window to fill.
  SceneObject& taps = Build::Spot(heading, "Mission code");
  taps.Add<BoxCollider>().SetSize({heading.Size(), 0});  // no higher: there are settings above and below
  Press(&window, &WindowSettings::OnClickMissionCode).AddTo(taps);
  window.missionTestCode = Build::Label(heading, "", {Letters::label, Tone::accent, false, Build::kRight});
}

void AddTesterRows(SettingsRows& rows, WindowSettings& window) {
  // Gives each box an object of its own and lists that in testButtons, so that the window can
  // reach the whole control and not just its tick. The box is returned for the window to keep.
  const auto check = [&window](const Area& area, const char* text, void (WindowSettings::*change)(bool)) -> auto& {
    SceneObject& object = Build::Spot(area, text);
    window.testButtons.emplace_back(object);
    CloudSave_Checkbox& box = Build::Check(Area(object, area.Size()), text);
    box.onSwitched.Add(&window, change);
    return box;
  };
  std::vector<Area> pair = rows.Pair();
  window.testCheckboxImmortal = check(pair[0], "Immortal", &WindowSettings::OnSwitchTestImmortal);
  window.testCheckboxSuperStrong = check(pair[1], "Super strong", &WindowSettings::OnSwitchTestSuperStrong);
  pair = rows.Pair();
  window.testCheckboxFPS = check(pair[0], "Frame rate", &WindowSettings::OnSwitchTestFPS);
  window.testCheckboxDisableColorSetup = check(pair[1], "No colour set-up", &WindowSettings::OnSwitchTestColorSetup);

  // Buttons are listed in testButtons like the boxes, but no separate reference is kept, as they
  // have no state to show.
  const auto button = [&window](const Area& area, const char* text, auto press) {
    window.testButtons.emplace_back(Build::Button(area, {text}, {&window, press}).Object());
  };
  const std::vector<Area> buttons = rows.Whole(0.9f).Columns(3);
  button(buttons[0], "Kill all enemies", &WindowSettings::OnClickTestKillAllEnemies);
  button(buttons[1], "Reload all", &WindowSettings::OnClickTestReloadAll);
  button(buttons[2], "Reset all", &WindowSettings::OnClickTestResetAll);
  const Area autoFire = rows.Pair()[0];
  // A switch from Build is bound to its setting and not to the window, so it is wrapped in a spot
  // here to be listed with the other tester controls.
  SceneObject& object = Build::Spot(autoFire, "Auto fire");
  window.testButtons.emplace_back(object);
  Build::Switch(Area(object, autoFire.Size()), "tautoFire", eCheck::autoFire);
}

}  // namespace game
