/*
 * Builds the settings window: a scrolling list of headings and controls, filled from the top by
 * one function for each section. The sections take their areas from a shared SettingsRows, so the
 * order of the calls is the order on the screen. Controls that the logic must reach later are
 * handed to WindowSettings or to a helper component on the same object, and presses name the
 * method to call there. Display and account settings appear only when the window is opened from
 * the menu.
 */
#include "core/SettingsScreen.h"

#include "core/ChoiceOfSteering.h"
#include "core/DisplaySettings.h"
#include "core/PlayerNameSettings.h"
#include "core/SteeringCard.h"
#include "core/WindowSettings.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "scenery/ShowWhenScriptCondition.h"
#include "ui/CloudSave_Checkbox.h"
#include "ui/MUI_ClippedScroll.h"
#include "ui/MUI_InputText.h"
#include "ui/MUI_click_Effect.h"
#include "ui/WindowItem.h"

namespace game {
namespace {

// Fills the list from its top, two controls beside each other.
class SettingsRows {
 public:
  SettingsRows(const Area& content, WindowSettings& window) : left_(content), window_(window) {}

  void Heading(const std::string& text) { Build::Heading(left_.Top(0.42f, 0.05f), text); }
  // Each call takes a strip off the top of what is left, so it must be called once for each row
  // and its result kept.
  std::vector<Area> Pair(float height = 0.9f) { return left_.Top(height, 0.14f).Columns(2, 0.24f); }
  Area Whole(float height) { return left_.Top(height, 0.14f); }

  void Switches(eCheck first, eCheck second) {
    const std::vector<Area> pair = Pair();
    // The text key is "t" and the name of the setting: showCursor gives "tshowCursor". Renaming a
    // setting therefore also needs a new key in the translations.
    Build::Switch(pair[0], "t" + engine::NameOf(first), first);
    Build::Switch(pair[1], "t" + engine::NameOf(second), second);
  }
  static void Slider(const Area& area, eSlider setting) { Build::Slider(area, "t" + engine::NameOf(setting), setting); }
  // What the area gets is only there while the window answers yes.
  Area OnlyWhen(const Area& area, const std::string& condition) {
    // The spot is an object of its own, so that a whole control can be shown or hidden with it.
    // Its name is the condition, which is also the name of the function asked on the window; a
    // misspelt one is not noticed when compiling.
    SceneObject& object = Build::Spot(area, condition);
    auto& answer = object.Add<ShowWhenScriptCondition>();
    answer.callbackObject = window_.Object();
    answer.callbackFunction = condition;
    // Same size as before but on the new object, so what is built in it belongs to the spot.
    return {object, area.Size()};
  }

 private:
  Area left_;
  WindowSettings& window_;
};

void AddSteering(SettingsRows& rows, WindowSettings& window) {
  rows.Heading("tUI_SetSteering");
  // Cards and values are two rows with the same columns, which puts each slider under the card of
  // its own steering.
  const std::vector<Area> cards = rows.Pair(1.48f);
  const std::vector<Area> values = rows.Pair();
  const SteeringCard stick = BuildSteeringCard(cards[0], Steering::joystick);
  const SteeringCard tilt = BuildSteeringCard(cards[1], Steering::tilt);
  window.virtualJoystickCheckbox = stick.choice;
  window.accelerometerCheckbox = tilt.choice;
  Press(window, "OnClickVirtualJoystick").Bind(*stick.choice);
  Press(window, "OnClickAccelerometer").Bind(*tilt.choice);

  // Each slider gets an object of its own, because ChoiceOfSteering needs a single object for it
  // beside the two of the card.
  SceneObject& stickSize = Build::Spot(values[0], "Joystick size");
  SceneObject& tiltSpeed = Build::Spot(values[1], "Tilt speed");
  SettingsRows::Slider(Area(stickSize, values[0].Size()), eSlider::virtualJoystickSize);
  SettingsRows::Slider(Area(tiltSpeed, values[1].Size()), eSlider::accelerometerSensitivity);
  auto& choice = window.Object().Add<ChoiceOfSteering>();
  // Both choices list their parts in the same order: the card's on part, its off part, then the
  // slider's spot.
  choice.joystick = {stick.on, stick.off, stickSize};
  choice.tilt = {tilt.on, tilt.off, tiltSpeed};
}

void AddSound(SettingsRows& rows) {
  rows.Heading("tUI_SetSound");
  std::vector<Area> pair = rows.Pair();
  SettingsRows::Slider(pair[0], eSlider::volumeMusic);
  SettingsRows::Slider(pair[1], eSlider::volumeBattle);
  pair = rows.Pair();
  SettingsRows::Slider(pair[0], eSlider::volumeInterface);
  Build::Switch(pair[1], "tshowSubtitles", eCheck::showSubtitles);
}

// The parts of a row that the window keeps in order to show the current language.
struct LanguageRow {
  Text3D* text;
  SceneObject* flag;
};
LanguageRow AddLanguageRow(const Area& area, const Press& press) {
  // The row's own text is empty; the label made below takes its place, because it must leave room
  // for the flag and be returned.
  const Area row(Build::Row(area, {""}, press).Object(), area.Size());
  Area inside = row.Inside({0.3f, 0.04f});
  // Left and Right cut their piece off `inside`, so flag and arrow come first and the label gets
  // the rest.
  const Area flag = inside.Left(0.68f, 0.24f).Middle({0.68f, 0.45f});
  // The arrow promises that a press leads on, so a row without an action has none.
  if (!press.IsNothing()) Build::Icon(inside.Right(0.36f), "window/next", Tone::accent);
  return {&Build::Label(inside, ""), &Build::Picture(flag, "LanguageFlags/UI_languages_flags_EN").Object()};
}

void AddLanguages(SettingsRows& rows, WindowSettings& window, const Press& chooseLanguage) {
  rows.Heading("tUI_SetLanguage");
  const std::vector<Area> pair = rows.Pair();
  const LanguageRow language = AddLanguageRow(pair[0], chooseLanguage);
  // The voice row always has an action, while the language row has one only if the caller gave it.
  const LanguageRow voice = AddLanguageRow(pair[1], {window, "OnClickSwitchVoiceOvers"});
  window.currentLanguageText = language.text;
  window.currentLanguageFlag = language.flag;
  window.currentVoiceOversText = voice.text;
  window.currentVoiceOversFlag = voice.flag;
}

void AddFlight(SettingsRows& rows, WindowSettings& window) {
  rows.Heading("tUI_SetFlight");
  rows.Switches(eCheck::autoAvoidObstacles, eCheck::friendsOnRadar);
  rows.Switches(eCheck::invertAxisY, eCheck::showCursor);
  rows.Switches(eCheck::optimizedMode, eCheck::cap30FPS);
  std::vector<Area> pair = rows.Pair();
  SettingsRows::Slider(pair[0], eSlider::UItransparency);
  Build::Button(pair[1], {.text = "tUI_Calibrate", .icon = "window/phone"}, {window, "CallibrateAccelerometer"});

  // Both need a game pad; without one their buttons say so.
  pair = rows.Pair();
  // One press serves both missing options, with the key of the text as its argument.
  const Press unavailable(window, "ShowOptionUnavailableInfo", "tUI_OptionUnavailable");
  const Face controls{.text = "tUI_Controls", .icon = "window/gamepad"};
  // Two buttons share this place under opposite conditions, so one shows at a time and the column
  // never stands empty. The vibration setting beside it works the same way.
  Build::Button(rows.OnlyWhen(pair[0], "Condition_CanShowControllerSetupButton"), controls,
                {window, "OnShowControlsSetup"});
  const Area noControls = rows.OnlyWhen(pair[0], "Condition_CanNotShowControllerSetupButton");
  // Only looks disabled: it can still be pressed, and that press brings the explanation.
  Build::Button(noControls, controls, unavailable).Object().SetOpacity(Theme::Get().motion.disabledOpacity);
  Build::Switch(rows.OnlyWhen(pair[1], "Condition_CanShowVibrationCheckbox"), "tuseJoystickVibration",
                eCheck::useJoystickVibration);
  const Area noVibration = rows.OnlyWhen(pair[1], "Condition_CanNotShowVibrationCheckbox");
  Build::Button(noVibration, {.text = "tuseJoystickVibration", .icon = "window/vibration"}, unavailable)
      .Object()
      .SetOpacity(Theme::Get().motion.disabledOpacity);
}

// Only on a desk: a phone's picture has one size.
void AddDisplay(SettingsRows& rows, WindowSettings& window) {
  // The component sits on the window's object and is the target of every press in this section.
  auto& display = window.Object().Add<DisplaySettings>();
  const std::vector<Area> pair = rows.Pair();
  Build::Frame(pair[0], FrameKind::row);
  Area size = pair[0].Inside({0.3f, 0.04f});
  DisplaySettings::Row& row = display.resolution;
  const auto arrow = [&display](const Area& area, const std::string& icon,
                                const std::string& operation) -> SceneObject& {
    return Build::IconButton(area, icon, {display, operation}).Object();
  };
  // Pieces come off the right end, so they are made in reverse: next arrow, value, previous arrow.
  // From left to right the row reads label, previous, value, next.
  row.next = arrow(size.Right(0.8f).Middle({0.8f, 0.8f}), "window/next", "OnNextResolution");
  row.value = Build::Label(size.Right(2), "", {Letters::row, Tone::accent, false, Build::kMiddle});
  row.prev = arrow(size.Right(0.8f).Middle({0.8f, 0.8f}), "window/previous", "OnPrevResolution");
  Build::Label(size, "tUI_ScreenSize");

  Area right = pair[1];
  // The button takes its 2.4 first, and the check box gets what remains of the column.
  display.buttonApplyResolution = Build::Button(right.Right(2.4f), {.text = "tUI_Apply", .look = FrameLook::accent},
                                                {display, "OnApplyResolutionChanges"})
                                      .Object();
  CloudSave_Checkbox& box = Build::Check(right.Inside({0.3f, 0}), "tUI_FullScreen");
  Press(display, "OnSwitchFullscreen").Bind(box);
  display.checkboxFullScreen = box;
}

void AddPlayerName(SettingsRows& rows, PlayerNameSettings& name) {
  Area row = rows.Whole(0.92f);
  // The button is cut off before the field is made, so the field fills the remaining width.
  Build::Button(row.Right(3), {"tUI_Save"}, {name, "OnChangePlayerName"});
  name.inputPlayerName = Build::Field(row, "tUI_PlayerName");
  Area notes = rows.Whole(0.42f);
  // The note takes 56 percent of the line, and the status of a name change gets the rest, set to
  // the right.
  name.playerNameInfoDisabledSocial =
      Build::Label(notes.Left(notes.Width() * 0.56f), "tUI_PlayerNameInfo", {Letters::label, Tone::second}).Object();
  name.playerNameChangeStatus = Build::Label(notes, "", {Letters::label, Tone::success, false, Build::kRight});
  // The status label starts in the colour of success; the colour for errors is kept here for the
  // component to use.
  name.playerNameChangeErrorColor = Build::ColourOf(Tone::danger);
}

void AddNewsletter(const Area& area, PlayerNameSettings& name) {
  Build::Frame(area, FrameKind::row);
  const Area inside = area.Inside({0.3f, 0.04f});
  CloudSave_Checkbox& box = Build::Check(inside, "tUI_Newsletter");
  Press(name, "OnChangedSignToNewsletterCheckbox").Bind(box);
  name.newsletterCheckbox = box;
  // Lies over the check box in the same area, so the two are meant to take turns.
  name.newsletterDisabled = Build::Label(inside, "tUI_NewsletterDisabled", {Letters::label, Tone::second}).Object();
}

void AddAccount(SettingsRows& rows, WindowSettings& window, const Press& deleteSaves) {
  rows.Heading("tUI_SetAccount");
  // One component serves both the name and the newsletter, so it is made here and passed to both.
  auto& name = window.Object().Add<PlayerNameSettings>();
  AddPlayerName(rows, name);
  const std::vector<Area> pair = rows.Pair();
  AddNewsletter(pair[0], name);
  Build::Button(pair[1], {.text = "tUI_DeleteSaves", .icon = "window/delete", .look = FrameLook::danger}, deleteSaves);
}

}  // namespace

WindowSettings& BuildSettings(const Area& screen, SettingsPlace place, const SettingsExits& exits) {
  auto& window = screen.Object().Add<WindowSettings>();
  // Saves before closing, so that changes are stored by the time the caller's exit runs.
  const Press close(&window, [close = exits.close] {
    MUI_data::Save();
    close();
  });
  const Area area = Build::Window(screen, {13.1f, 9.15f}, "tUI_Settings", close);
  SettingsRows rows(Build::ScrollList(area.Inside({0, -0.12f})).content, window);
  AddSteering(rows, window);
  AddSound(rows);
  // Without a language exit the press is empty, and the row shows the language without an arrow.
  AddLanguages(rows, window, exits.language ? Press(&window, exits.language) : Press());
  AddFlight(rows, window);
  // With a single screen mode there is nothing to choose, so the section is left out.
  if (place == SettingsPlace::menu && engine::Screen::Modes().size() > 1) AddDisplay(rows, window);
  if (place == SettingsPlace::menu) AddAccount(rows, window, {&window, exits.deleteSaves});
  return window;
}

}  // namespace game
