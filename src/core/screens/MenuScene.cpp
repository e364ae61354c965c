/*
 * Builds the menu scene. BuildMenuScene creates the MainMenu and the empty screens first; the
 * builders then fill one screen each and store the objects that MainMenu changes later in its
 * public fields. Buttons move between screens through callbacks that hide one and show another, so
 * the scene need not be loaded again. At the end all screens of `Screens` but the main one are
 * hidden, and the boxes that lie over everything are added.
 */
#include "core/screens/MenuScene.h"

#include "core/screens/GameSummary.h"
#include "core/screens/MainMenu.h"
#include "core/screens/SceneFrame.h"
#include "core/screens/StartContinue.h"
#include "core/screens/settings/LanguageName.h"
#include "core/screens/settings/LanguageSelButton.h"
#include "core/screens/settings/LanguageSelWindow.h"
#include "core/screens/settings/SettingsScreen.h"
#include "core/services/GameConfig.h"
#include "editor/projects/Project.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "logic/screens/BuildCampaignWindows.h"
#include "logic/screens/CampaignList.h"
#include "online/cloud/CloudSave_StatusLine.h"
#include "online/screens/BuildAdverts.h"
#include "online/screens/BuildPromotion.h"
#include "online/screens/CloudScene.h"
#include "physics/BoxCollider.h"
#include "scenery/places/PlacePictures.h"
#include "scenery/space/SpaceBackdrop.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_CallFunction_String.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/MUI_click_OpenUrl.h"
#include "ui/common/MUI_Sound.h"
#include "ui/windows/Window.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

// The buttons and the cloud row share this width; the version panel at the right gets what is left
// of the screen.
constexpr float kColumnWidth = 5.58f;

// The screens of the menu; one of them is seen.
struct Screens {
  explicit Screens(Camera& camera)
      : main(Build::Screen(camera, "MENU")),
        settings(Build::Screen(camera, "Settings")),
        languages(Build::Screen(camera, "Languages")),
        credits(Build::Screen(camera, "Credits")),
        newLanguage(Build::Screen(camera, "New language")),
        question(Build::Screen(camera, "Question")) {
    // OpenLanguages takes the Window of the languages and of the screen it is called from, so
    // these three need one. A further screen that opens the languages must be added here.
    for (const Area* screen : {&main, &settings, &languages}) screen->Object().Add<Window>();
  }
  // Both go between the main screen and `other`; neither fits a screen that was opened from
  // somewhere else.
  Press Open(const Area& other) const { return {&main.Object(), SwitchScreens(main.Object(), other.Object())}; }
  Press Back(const Area& other) const { return {&other.Object(), SwitchScreens(other.Object(), main.Object())}; }
  // The languages lead back to the screen from which they were opened.
  Callback<> OpenLanguages(const Area& from) const {
    // The callback holds references to the windows and not to `this` or `from`: the Screens object
    // is a local of BuildMenuScene and is gone when the button is pressed.
    return {&from.Object(), [caller = Ref<Window>(from.Object().Get<Window>()),
                             window = Ref<Window>(languages.Object().Get<Window>())] {
              caller->Object().SetActive(false);
              window->Show({}, caller.Get());
            }};
  }

  // Members are initialised in the order of this line, so it is also the order in which the
  // screens are made.
  Area main, settings, languages, credits, newLanguage, question;
};

// Starts or continues the game, and says which one.
void AddStartButton(const Area& area, MainMenu& menu) {
  // The button gets no text of its own, as StartContinue writes the caption when it is enabled.
  MUI_click_Effect& button = Build::MainButton(area, {.text = {}, .isWayOn = true}, {&menu, &MainMenu::OnStartGame});
  button.Object().SetName("Start");
  // Left and Bottom each take a strip off `inside`; the caption gets the rest, so it must come
  // last.
  Area inside = Area(button.Object(), area.Size()).Inside({0.32f, 0.12f});
  Build::Icon(inside.Left(0.42f, 0.2f), "window/play", Tone::onAccent);
  Build::Label(inside.Bottom(0.42f, 0), "", {Letters::label, Tone::onAccent}).Object().Add<GameSummary>();
  // StartContinue writes to the text of its own object, so it has to sit on the label and not on
  // the button.
  Build::Label(inside, "", {Letters::mainButton, Tone::onAccent, true}).Object().Add<StartContinue>();
}

// Each call of Top takes the next strip off the column, so the order of the calls is the order on
// the screen. With their gaps the four rows need 1.42 + 3 * 1.08 = 4.66 of height.
void AddButtons(Area column, MainMenu& menu, const Screens& screens, CampaignList& list) {
  AddStartButton(column.Top(1.28f, 0.14f), menu);
  // Both lambdas return a reference, since their callers go on to change the button itself and not
  // a copy.
  const auto button =
      [](const Area& area, const std::string& text, const std::string& icon, const Press& press) -> auto& {
    return Build::Button(area, {.text = text, .icon = icon, .atLeft = true}, press);
  };
  // For buttons that open something: they differ from the others in their sound. Exit uses the
  // plain one.
  const auto opener = [&button](const Area& area, const std::string& text, const std::string& icon,
                                const Press& press) -> auto& {
    MUI_click_Effect& made = button(area, text, icon, press);
    made.SoundNumClick = int(UiSound::open);
    return made;
  };
  // The list is captured by reference, so it must last as long as this button.
  opener(column.Top(0.96f, 0.12f), "tUI_Campaigns", "window/campaigns",
         {&menu, [&list, main = Ref<SceneObject>(screens.main.Object())] {
            main->SetActive(false);
            list.Show();
          }});
  std::vector<Area> pair = column.Top(0.96f, 0.12f).Columns(2);
  opener(pair[0], "tUI_Settings", "window/settings", screens.Open(screens.settings));
  SceneObject& language =
      opener(pair[1], "English", "window/language", {&menu, screens.OpenLanguages(screens.main)}).Object();
  language.GetBelow<Text3D>(engine::Search::all)->Object().Add<LanguageName>();
  pair = column.Top(0.96f, 0.12f).Columns(2);
  MUI_click_Effect& credits = opener(pair[0], "tUI_Credits", "window/credits", screens.Open(screens.credits));
  // A second action on the same button: the credits are written at each press, and so in the
  // language of that moment.
  Press(&menu, &MainMenu::UpdateCreditsText).AddTo(credits.Object());
  button(pair[1], "tUI_Exit", "window/exit", {&menu, &MainMenu::OnExit});
}

// The cloud's code looks for the line by its path.
void AddCloudState(const Area& area, MainMenu& menu) {
  // This name and that of the status text are parts of the path, so they must not change alone.
  SceneObject& corner = Build::Spot(area, "Anchor lower left");
  Area row(corner, area.Size());
  const Area button = row.Left(0.96f, 0.25f);
  MUI_click_Effect& cloud = Build::Button(button, {}, {&menu, &MainMenu::OnCloud});
  cloud.Object().SetName("Cloud");
  const Area icon(cloud.Object(), Vec2(0.5f));
  // Both icons take the same place; MainMenu::ShowCloudState shows one and hides the other.
  menu.cloudLoggedOn = Build::Icon(icon, "window/cloud", Tone::success).Object();
  menu.cloudLoggedOff = Build::Icon(icon, "window/cloud_off", Tone::second).Object();
  Text3D& status = Build::Note(row, "", {.size = Letters::label, .overScene = true});
  // The status is shown as it comes, without reading tags in it as formatting.
  status.format.richText = false;
  status.Object().SetName("Cloud_Status_Text");
  status.Object().Add<CloudSave_StatusLine>();
}

// MainMenu::OnStart hides the offer. MainMenu::OfferUpdate shows it again and sends "SetUrl" to
// this very object, so the part that opens the link sits on it and not below it.
void AddUpdateOffer(const Area& area, MainMenu& menu) {
  SceneObject& offer = Build::Spot(area, "Update");
  const Area inside(offer, area.Size());
  Build::Frame(inside, FrameKind::row, FrameLook::hint);
  parts::Touchable(offer, area.Size());
  offer.Add<MUI_click_Effect>();
  offer.Add<MUI_click_OpenUrl>();
  menu.updateOffer = offer;
  menu.updateAvailableInfo = Build::Label(inside.Inside({0.2f, 0.04f}), "", {Letters::label, Tone::information});
}

void AddVersion(Area area, MainMenu& menu) {
  Area inside = Build::Panel(area.Bottom(2.25f));
  // The panel has already taken the lowest 2.25, so this strip lies above it.
  AddUpdateOffer(area.Bottom(0.9f), menu);
  Area title = inside.Top(0.42f, 0.1f);
  Build::Label(title.Right(2.4f), "tUI_WhatIsNew", {Letters::label, Tone::second, false, Build::kRight});
  // `versionUnderscores` stays empty here, so ShowVersion draws no underscores; the frame below is
  // the underline, with a fixed width.
  menu.versionTexts = {Build::Label(title, "", {Letters::row, Tone::text, true})};
  // Its cut ends are hardly seen: the line looks as long as the words.
  Build::Frame(title.At({-1, -1}, {1.93f, 0.03f}).Moved({-0.085f, -0.03f}), FrameKind::chip, FrameLook::accent);
  menu.versionInfo = Build::Paragraph(inside, "", {Letters::label});
}

void BuildMain(MainMenu& menu, const Screens& screens, CampaignList& list) {
  menu.mainScreen = screens.main.Object();
  Area area = screens.main.Inside({0.5f, 0.1f});
  BuildDrawing(area.Top(1.8f, 0.5f).At({-1, -1}, {8.96f, 1.54f}), "logo");
  AddButtons(area.At({-1, 1}, {kColumnWidth, area.Height()}), menu, screens, list);
  AddCloudState(area.At({-1, -1}, {kColumnWidth, 0.96f}), menu);
  // The panel is at most 6.7 wide and shrinks on a narrow screen. An area 13 wide leaves 7.27,
  // which is cut to 6.7; an area 12 wide leaves 6.27, and all of it is used.
  const float besideButtons = area.Width() - kColumnWidth - 0.15f;
  AddVersion(area.At({1, -1}, {std::min(6.7f, besideButtons), area.Height()}), menu);
}

void BuildSettingsWindow(MainMenu& menu, const Screens& screens) {
  SceneObject& settings = screens.settings.Object();
  menu.openSettingsOnStart = settings;
  // The settings close before the first warning. Whatever the answer, MainMenu returns to the main
  // screen afterwards and not to the settings.
  const Callback<> deleteSaves(&menu, [&menu, &settings] {
    settings.SetActive(false);
    menu.OnDeleteSave();
  });
  BuildSettings(screens.settings, SettingsPlace::menu,
                {SwitchScreens(settings, screens.main.Object()), screens.OpenLanguages(screens.settings), deleteSaves});
}

void BuildLanguages(const Screens& screens) {
  // Three languages stand in a row, and adding 2 rounds up: 7 languages give 9 / 3 = 3 rows.
  const size_t rows = (GameConfig::GetLocalizationsInfo(true).size() + 2) / 3;
  // A row counts 1.1, its height of 0.96 and the gap of 0.14 used below. Three rows make a window
  // 4.9 high; from seven rows on the limit of 8.8 holds and the list scrolls.
  const Vec2 windowSize(12.4f, std::min(1.6f + 1.1f * float(rows), 8.8f));
  const Area area = Build::ScrollList(Build::Window(screens.languages, windowSize, "tUI_Language",
                                                    {screens.languages.Object().Get<Window>(), &Window::Hide}))
                        .content;
  auto& window = screens.languages.Object().Add<LanguageSelWindow>();
  window.colorSelected = Build::ColourOf(Tone::accent);
  // Three columns have two gaps of 0.2 between them. "Next column" below must use the same gap, or
  // the last column no longer fits the width.
  const Vec2 size((area.Width() - 2 * 0.2f) / 3, 0.96f);
  const Area first = area.At({-1, 1}, size);

  auto& sender = *Build::Row(first, {""}, {window, "SetLanguage", ""}).Object().Get<MUI_click_CallFunction_String>();
  SceneObject& object = sender.Object();
  auto& button = object.Add<LanguageSelButton>();
  button.click = object;
  const Area row(object, size);
  button.selected = Build::Frame(row, FrameKind::row, FrameLook::selected).Object();
  Area inside = row.Inside({0.3f, 0.04f});
  button.flag = Build::Picture(inside.Left(0.68f, 0.24f).Middle({0.68f, 0.45f}), "LanguageFlags/UI_languages_flags_EN");
  button.text = Build::Label(inside, "", {Letters::row, Tone::text, true});
  // The window gets one finished button and two marks, one column to the right and one row down.
  // The distances between buttons can be read from these places.
  window.langButtonPrefab = object;
  window.langButtonPrefabDx = Build::Spot(first.Moved({size.x + 0.2f, 0}), "Next column");
  window.langButtonPrefabDy = Build::Spot(first.Moved({0, -size.y - 0.14f}), "Next row");
}

void BuildCredits(MainMenu& menu, const Screens& screens) {
  const Area area = Build::Window(screens.credits, {11.6f, 7}, "tUI_Credits", screens.Back(screens.credits));
  menu.creditsText = Build::Paragraph(area, "", {.side = Build::kMiddle});
}

void BuildNewLanguage(MainMenu& menu, const Screens& screens) {
  Area area = Build::Window(screens.newLanguage, {8, 4.2f}, "tUI_Language");
  menu.newLanguageChangeScreen = screens.newLanguage.Object();
  const std::vector<Area> answers = area.Bottom(0.96f, 0.3f).Columns(2);
  const Press back = screens.Back(screens.newLanguage);
  Build::Button(answers[0], {"tUI_Keep"}, back).Object().Add<MUI_backButton>();
  MUI_click_Effect& take = Build::Button(answers[1], {.text = "tUI_Switch", .look = FrameLook::accent},
                                         {&menu, &MainMenu::OnApplyNewLanguageChange});
  // This button has two actions: it applies the new language and, like the other one, leads back
  // to the main screen.
  back.AddTo(take.Object());
  menu.newLanguageChangeText = Build::Paragraph(area, "");
}

void BuildQuestion(MainMenu& menu, const Screens& screens) {
  Build::Veil(screens.question);
  Area area = Build::Panel(screens.question.Middle({8.4f, 4.2f}), FrameLook::dense).Inside(0.1f);
  menu.messageBoxWindow = screens.question.Object();
  // The closing button lies over the same strip as the pair. MainMenu::ShowMessageBox shows either
  // the pair or the single button, so they do not cover each other.
  const Area buttons = area.Bottom(0.96f, 0.3f);
  const std::vector<Area> answers = buttons.Columns(2);
  MUI_click_Effect& no = Build::Button(answers[0], {"tUI_No"}, {&menu, &MainMenu::OnMessageBoxNo});
  ControllerSelectionWindow::StartOn(no);  // yes deletes all saved games
  menu.messageBoxButtonNo = no.Object();
  menu.messageBoxButtonYes =
      Build::Button(answers[1], {.text = "tUI_Yes", .look = FrameLook::danger}, {&menu, &MainMenu::OnMessageBoxYes})
          .Object();
  menu.messageBoxButtonClose = Build::Button(buttons.Middle({3, 0.96f}), {.text = "tUI_OK", .isWayOn = true},
                                             {&menu, &MainMenu::OnMessageBoxClose})
                                   .Object();
  // Going back answers no to a question. A notice shows only its closing button, and going back
  // there counts as closing it, which gives the callback true.
  menu.messageBoxButtonNo->Add<MUI_backButton>();
  menu.messageBoxButtonClose->Add<MUI_backButton>();
  menu.messageBoxText = Build::Paragraph(area, "");
}

}  // namespace

void BuildMenuScene() {
  Project::IsTesting = false;  // a test may also end with its campaign
  // Done before BeginScene creates the Player, so the player's state begins with the played
  // campaign as the current one.
  if (Campaign::GetCurrentId() != Campaign::GetPlayedId()) Campaign::SetCurrent(Campaign::GetPlayedId());
  PlacePictures::ForgetOtherThan(eLocation::space);
  Camera& camera = BeginScene(eMusic::menu);
  BuildSpaceBackdrop();
  // Created before the screens are filled, because the builders write into its fields and bind
  // buttons to its methods.
  MainMenu& menu = SceneObject::Create("MainMenu").Add<MainMenu>();
  const Screens screens(camera);
  // The campaign windows are an argument, so they are complete before BuildMain starts; its
  // campaign button needs the list.
  BuildMain(menu, screens, BuildCampaignWindows(camera, screens.main.Object()));
  BuildSettingsWindow(menu, screens);
  BuildLanguages(screens);
  BuildCredits(menu, screens);
  BuildNewLanguage(menu, screens);
  BuildQuestion(menu, screens);
  BuildPromotion(camera, screens.main);
  BuildAdverts(camera);
  BuildCloudConflictMessage(camera, screens.main.Object(), {&menu, &MainMenu::OnCloud});

  // The main screen is left out, as it is the one seen first. A new member of Screens must be
  // added here, or it would lie over the menu from the start.
  for (const Area* screen :
       {&screens.settings, &screens.languages, &screens.credits, &screens.newLanguage, &screens.question})
    screen->Object().SetActive(false);
  EndScene(camera);
}

}  // namespace game
