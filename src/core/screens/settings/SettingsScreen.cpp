/*
 * Builds the settings window from top to bottom: BuildSettings adds a WindowSettings to the
 * screen, lays a scrolled list into the window and lets one helper after another append its rows.
 * Plain switches and sliders are tied to their setting by an eCheck or eSlider value, while
 * presses that need more go to methods of WindowSettings. The helpers also hand that object the
 * texts, flags and boxes it must update later. Rows that depend on attached devices name a
 * condition, which WindowSettings answers.
 */
#include "core/screens/settings/SettingsScreen.h"

#include "core/screens/settings/ChoiceOfSteering.h"
#include "core/screens/settings/SettingsRows.h"
#include "core/screens/settings/SteeringCard.h"
#include "core/screens/settings/WindowSettings.h"
#include "core/services/Platform.h"
#include "device/Tilt.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "mission/sound/Radio.h"
#include "scenery/behaviours/presenting/Cap_FPS.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/controls/MUI_Checkbox.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

// What the device cannot do stays in its place, and says so.
void BuildUnavailable(const Area& area, const Face& face, WindowSettings& window) {
  // The button still takes presses although it is faded: it passes the text key to
  // ShowOptionUnavailableInfo, which puts the translated words in a dialogue.
  Build::Button(area, face, {&window, &WindowSettings::ShowOptionUnavailableInfo, "tUI_OptionUnavailable"})
      .Object()
      .SetOpacity(Theme::Get().motion.disabledOpacity);
}

// Lays out two columns, joystick left and tilt right, each card above its slider. Without a tilt
// sensor the right column gets faded buttons, and the early return leaves accelerometerCheckbox
// and choice.tilt unset; WindowSettings::ShowSteering passes over a box that is not there.
void AddSteering(SettingsRows& rows, WindowSettings& window) {
  rows.Heading("tUI_SetSteering");
  const std::vector<Area> cards = rows.Pair(1.48f);
  const std::vector<Area> values = rows.Pair();
  const SteeringCard stick = BuildSteeringCard(cards[0], Steering::joystick);
  window.virtualJoystickCheckbox = stick.choice;
  // The new state is not passed on, because OnClickVirtualJoystick reads it from the box itself.
  stick.choice->onSwitched.Add(&window, [&window](bool) { window.OnClickVirtualJoystick(); });
  // The slider gets an object of its own, so that ChoiceOfSteering can be given it together with
  // the card's two frames.
  SceneObject& stickSize = Build::Spot(values[0], "Joystick size");
  SettingsRows::Slider(Area(stickSize, values[0].Size()), eSlider::virtualJoystickSize);
  auto& choice = window.Object().Add<ChoiceOfSteering>();
  choice.joystick = {stick.on, stick.off, stickSize};
  if (!engine::Tilt::IsThere()) {
    BuildUnavailable(cards[1], {"tUI_Tilt", "window/tilt"}, window);
    BuildUnavailable(values[1], {"taccelerometerSensitivity"}, window);
    return;
  }
  const SteeringCard tilt = BuildSteeringCard(cards[1], Steering::tilt);
  window.accelerometerCheckbox = tilt.choice;
  tilt.choice->onSwitched.Add(&window, [&window](bool) { window.OnClickAccelerometer(); });
  SceneObject& tiltSpeed = Build::Spot(values[1], "Tilt speed");
  SettingsRows::Slider(Area(tiltSpeed, values[1].Size()), eSlider::accelerometerSensitivity);
  choice.tilt = {tilt.on, tilt.off, tiltSpeed};
}

void AddSound(SettingsRows& rows) {
  rows.Heading("tUI_SetSound");
  std::vector<Area> pair = rows.Pair();
  SettingsRows::Slider(pair[0], eSlider::volumeMusic);
  SettingsRows::Slider(pair[1], eSlider::volumeBattle);
  pair = rows.Pair();
  // It is the buttons' volume, too.
  Build::Slider(pair[0], Radio::HasVoices() ? "tvolumeInterface" : "tUI_VolumeButtons", eSlider::volumeInterface);
  // Without voices the right half of this row stays empty.
  if (Radio::HasVoices()) Build::Switch(pair[1], "tshowSubtitles", eCheck::showSubtitles);
}

// What WindowSettings needs of a row to show another language in it later.
struct LanguageRow {
  Text3D* text;
  SceneObject* flag;
};
// Left and Right cut their strips off the inside area, so the flag and the arrow are placed before
// the label, which takes what remains. The words start empty and the flag as English;
// WindowSettings::FillLanguageLines puts in the current ones.
LanguageRow AddLanguageRow(const Area& area, const Press& press) {
  const Area row(Build::Row(area, {""}, press).Object(), area.Size());
  Area inside = row.Inside({0.3f, 0.04f});
  const Area flag = inside.Left(0.68f, 0.24f).Middle({0.68f, 0.45f});
  if (!press.IsNothing()) Build::Icon(inside.Right(0.36f), "window/next", Tone::accent);
  return {&Build::Label(inside, ""), &Build::Picture(flag, "LanguageFlags/UI_languages_flags_EN").Object()};
}

void AddLanguages(SettingsRows& rows, WindowSettings& window, const Press& chooseLanguage) {
  rows.Heading(Radio::HasVoices() ? "tUI_SetLanguage" : "tUI_Language");
  const std::vector<Area> pair = rows.Pair();
  const LanguageRow language = AddLanguageRow(pair[0], chooseLanguage);
  window.currentLanguageText = language.text;
  window.currentLanguageFlag = language.flag;
  // The text and flag of the voice row stay unset then, and FillLanguageLines passes over them.
  if (!Radio::HasVoices()) return;
  const LanguageRow voice = AddLanguageRow(pair[1], {&window, &WindowSettings::OnClickSwitchVoiceOvers});
  window.currentVoiceOversText = voice.text;
  window.currentVoiceOversFlag = voice.flag;
}

void AddFlight(SettingsRows& rows, WindowSettings& window) {
  AddMissionCode(rows.Heading("tUI_SetFlight"), window);
  rows.Switches(eCheck::autoAvoidObstacles, eCheck::friendsOnRadar);
  std::vector<Area> pair = rows.Pair();
  Build::Switch(pair[0], "tinvertAxisY", eCheck::invertAxisY);
  const Face calibrate{.text = "tUI_Calibrate", .icon = "window/phone"};
  if (engine::Tilt::IsThere()) {
    SceneObject& button =
        Build::Button(pair[1], calibrate, {&window, &WindowSettings::CallibrateAccelerometer}).Object();
    // Kept so that ShowCalibrated can change the button's words and colour for a moment.
    window.calibrateText = button.GetBelow<Text3D>(engine::Search::all);
  } else {
    BuildUnavailable(pair[1], calibrate, window);
  }
  pair = rows.Pair();
  Build::Switch(pair[0], "toptimizedMode", eCheck::optimizedMode);
  SceneObject& frameRate = Build::Switch(pair[1], "tcap30FPS", eCheck::cap30FPS).Object();
  // Gives the switch a second action: a press also calls CapFPS on the Cap_FPS placed on the same
  // object.
  Press(&frameRate.Add<Cap_FPS>(), &Cap_FPS::CapFPS).AddTo(frameRate);
  pair = rows.Pair();
  SettingsRows::Slider(pair[0], eSlider::UItransparency);
  // Set aside, since pair is overwritten before this cell is filled.
  const Area signs = pair[1];

  // These need a game pad; without one their buttons say so.
  pair = rows.Pair();
  const Face controls{.text = "tUI_Controls", .icon = "window/gamepad"};
  // Two buttons share this cell under opposite conditions, so one of them is there at a time. The
  // names must match those in the BEHAVIOUR_TABLE of WindowSettings.
  Build::Button(rows.OnlyWhen(pair[0], "Condition_CanShowControllerSetupButton"), controls,
                {&window, &WindowSettings::OnShowControlsSetup});
  const Area noControls = rows.OnlyWhen(pair[0], "Condition_CanNotShowControllerSetupButton");
  BuildUnavailable(noControls, controls, window);
  Build::Switch(rows.OnlyWhen(pair[1], "Condition_CanShowVibrationCheckbox"), "tuseJoystickVibration",
                eCheck::useJoystickVibration);
  const Area noVibration = rows.OnlyWhen(pair[1], "Condition_CanNotShowVibrationCheckbox");
  BuildUnavailable(noVibration, {.text = "tuseJoystickVibration", .icon = "window/vibration"}, window);
  // The helpers condition gives the same answer as the one for the setup button, so the negated
  // setup condition below is its exact opposite.
  Build::Switch(rows.OnlyWhen(signs, "Condition_CanShowControlsHelpersCheckbox"), "tUI_ButtonSigns", eCheck::_unused3);
  BuildUnavailable(rows.OnlyWhen(signs, "Condition_CanNotShowControllerSetupButton"), {"tUI_ButtonSigns"}, window);
  // No other build ever hides the cursor.
  if (Platform::PC) Build::Switch(rows.Pair()[0], "tshowCursor", eCheck::showCursor);
}

}  // namespace

WindowSettings& BuildSettings(const Area& screen, SettingsPlace place, const SettingsExits& exits) {
  auto& window = screen.Object().Add<WindowSettings>();
  // The exit is copied into the press, because exits is a reference and the press is used after
  // this call has ended.
  const Press close(&window, [close = exits.close] {
    MUI_data::Save();
    close();
  });
  const Area area = Build::Window(screen, {13.1f, 9.15f}, "tUI_Settings", close);
  SettingsRows rows(Build::ScrollList(area.Inside({0, -0.12f})).content, window);
  AddSteering(rows, window);
  AddSound(rows);
  // Without a way to the languages the row gets an empty Press, and so no arrow.
  AddLanguages(rows, window, exits.language ? Press(&window, exits.language) : Press());
  AddFlight(rows, window);
  if (place == SettingsPlace::menu && !engine::Screen::Modes().empty()) AddDisplayRows(rows, window);
  if (place == SettingsPlace::menu) AddAccountRows(rows, window, {&window, exits.deleteSaves});
  AddTesterRows(rows, window);
  return window;
}

}  // namespace game
