/*
 * Shows and edits what the open project tells about itself: name, tagline, intro, background,
 * planet and the two switches. The campaign data is the one source: a change is written there,
 * saved, and then Repaint sets the controls from it again. Name and tagline are typed in boxes
 * above the page, and the intro has a window of its own. The information box is steered
 * separately, by ShowInfo. A project must be open for nearly all of this, which Show checks first.
 */
#include "editor/projects/LevelEditorProjectOverview.h"

#include "base/Text.h"
#include "core/services/InARow.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "editor/projects/LevelEditorIntroWindow.h"
#include "editor/projects/LevelEditorMenu.h"
#include "editor/projects/LevelEditorTestingLoader.h"
#include "editor/projects/Project.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Question.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_MultilineInputText.h"

namespace game {
namespace {

constexpr float kOverviewRow = 0.94f, kOverviewHeading = 0.42f;
constexpr std::array introBkgs = {"tIntroBkgBlack", "tIntroBkgStars", "tIntroBkgStarsPlanet"};  // by eIntroType
// The order in which the arrows step through the planets.
constexpr auto planets = [] {
  using enum eSpaceLocationIcon;
  return std::array{mercury, venus,      earth,      mars,        jupiter,      saturn,    uran,
                    neptune, giant_blue, giant_cyan, giant_green, giant_orange, giant_red, giant_violet,
                    moon,    europa,     ganymede,   callisto,    io,           titan};
}();

CampaignData& OpenCampaign() {
  return *Project::Current->campaignData;
}

size_t StepInRing(size_t place, int by, size_t count) {
  // Adding count first keeps the sum from going below zero for a step back. With 20 planets, -1
  // from place 0 gives 19 % 20 = 19, and +1 from place 19 gives 40 % 20 = 0. A step back may be at
  // most count.
  return size_t(int(place + count) + by) % count;
}

// What is not in the list counts as its first entry.
size_t PlanetIndex() {
  const eSpaceLocationIcon icon = OpenCampaign().planetIcon;
  // For an icon that is not found the distance is the size of the list, and 20 % 20 gives 0.
  return size_t(std::ranges::find(planets, icon) - planets.begin()) % planets.size();
}
size_t BackgroundIndex() {
  const auto index = size_t(eIntroType(OpenCampaign().introBkg));
  // A stored value beyond the three backgrounds counts as the first; a negative one turns into a
  // huge size_t and is caught as well.
  return index < introBkgs.size() ? index : 0;
}

// A button that shows a text of the author's, and opens its box. Returns the place of that text.
Area BuildTextButton(const Area& place, const std::string& caption, const Press& press) {
  SceneObject& button = Build::Button(place, {}, press).Object();
  button.SetName(caption);
  Area inside = Area(button, place.Size()).Inside({0.28f, 0.04f});
  // Caption and icon are cut from the two ends first, so what is left of the area is the room for
  // the text.
  Build::Label(inside.Left(1.5f), caption, {Letters::label, Tone::second});
  Build::Icon(inside.Right(0.38f), "window/edit", Tone::accent);
  return inside;
}

}  // namespace

BEHAVIOUR_TABLE(LevelEditorProjectOverview) {}

void LevelEditorProjectOverview::Furnish(const Area& page, const Area& above) {
  using Overview = LevelEditorProjectOverview;
  // Both boxes come first, because open() below copies the reference to its box. Built later, they
  // would leave an empty reference in the buttons.
  FurnishNameBox(above);
  FurnishTaglineBox(above);
  const auto open = [this](Ref<SceneObject> box) -> Press {
    return {this, [this, box] {
              // Puts the stored values into the fields before the box appears, so a rename that
              // was closed with the cross leaves nothing behind.
              Repaint();
              box->SetActive(true);
            }};
  };
  Area area = EditorControls::Page(page, "tUI_Overview");
  const Area corner = Area(page).Top(Theme::Get().sizes.windowTitle).Inside({0.45f, 0.12f}).Right(2.8f);
  deleteButton = Build::Button(corner, {.text = "tUI_Delete", .icon = "window/delete", .look = FrameLook::danger},
                               {this, &Overview::DeleteCopy})
                     .Object();
  const auto row = [&area] { return area.Top(kOverviewRow, 0.11f); };
  const auto heading = [&area](const char* text) { Build::Heading(area.Top(kOverviewHeading, 0.08f), text); };

  heading("tUI_InCampaignList");
  nameField = EditorControls::TypedLine(BuildTextButton(row(), "tUI_Name", open(nameWindow)), {.bold = true});
  const Area tagline = BuildTextButton(row(), "tUI_Tagline", open(taglineWindow));
  taglineField = EditorControls::TypedLine(tagline);
  // Lies in the same place as the tagline itself; Repaint shows it only while the tagline is
  // empty.
  taglinePlaceholder = Build::Label(tagline, "tUI_TapToWrite", {Letters::row, Tone::second}).Object();
  heading("tUI_BeforeFirstFlight");
  // The window is looked up at the press, as BuildProjectWindows sets introWindow only after
  // adding this page.
  const Area intro = BuildTextButton(row(), "tUI_Intro", {this, [this] { introWindow->Show(); }});
  introField = EditorControls::TypedLine(intro);
  introPlaceholder = Build::Label(intro, "tUI_TapToWrite", {Letters::row, Tone::second}).Object();
  const std::vector<Area> pair = row().Columns(2);
  constexpr auto kAbove = EditorControls::Caption::above;
  introBkg =
      EditorControls::Steps(pair[0], "tUI_Background", kAbove, {this, &Overview::PrevBkg}, {this, &Overview::NextBkg});
  planet = EditorControls::Steps(pair[1], "tUI_Planet", kAbove, {this, &Overview::PrevPlanet},
                                 {this, &Overview::NextPlanet});
  heading("tUI_ForOthers");
  FurnishSwitches(area);
}

void LevelEditorProjectOverview::FurnishSwitches(Area& area) {
  const std::vector<Area> pair = area.Top(kOverviewRow, 0.11f).Columns(2);
  cbLeaderboard =
      Build::CheckRow(pair[0], "tUI_UseLeaderboard", {this, &LevelEditorProjectOverview::ToggleLeaderboard});
  readyCheckbox =
      Build::CheckRow(pair[1], "tUI_ReadyToPublish", {this, &LevelEditorProjectOverview::OnSwitchReadyToPublish});

  Area info = EditorControls::Hidden(area, "Information", -0.02f);
  infoWnd = info.Object();
  Build::Frame(info, FrameKind::row, FrameLook::hint);
  EditorControls::BareButton(info.Right(0.85f, 0), "window/close", Tone::second,
                             {this, [this] { infoWnd->SetActive(false); }});
  Build::Icon(info.Left(0.8f, 0).Middle(Vec2(0.42f)), "window/info", Tone::information);
  infoText = EditorControls::Note(info.Inside({0, 0.04f}), Tone::information);
}

void LevelEditorProjectOverview::FurnishNameBox(const Area& above) {
  const Area box = EditorControls::Hidden(above, "Rename");
  nameWindow = box.Object();
  // The cross drops what was typed, unlike that of the tagline box, which stores it.
  Area area = Build::Window(box, {9, 4.6f}, "tUI_Name", {this, [this] { nameWindow->SetActive(false); }});
  Build::MainButton(area.Bottom(1.1f).Right(3.4f), {.text = "tUI_Done", .icon = "window/check"},
                    {this, &LevelEditorProjectOverview::UpdateName});
  inputName = Build::Field(area.Top(0.92f));
  inputName->typesAtOnce = true;
  inputName->onReturn = {this, &LevelEditorProjectOverview::UpdateName};
  ControllerSelectionWindow::StartOn(*inputName);
  validationLabel = EditorControls::Error(area.Top(0.62f));
}

void LevelEditorProjectOverview::FurnishTaglineBox(const Area& above) {
  const Area box = EditorControls::Hidden(above, "Tagline");
  taglineWindow = box.Object();
  const Press done{this, &LevelEditorProjectOverview::UpdateTagline};
  Area area = Build::Window(box, {10, 5.4f}, "tUI_Tagline", done);
  Build::MainButton(area.Bottom(1.1f).Right(3.4f), {.text = "tUI_Done", .icon = "window/check"}, done);
  inputTagline = Build::TextBox(area, "tUI_TapToWrite");
  ControllerSelectionWindow::StartOn(*inputTagline);
  inputTagline->typesAtOnce = true;
  inputTagline->limitTextToArea = false;  // what was typed at another size of the screen must not be cut
}

void LevelEditorProjectOverview::Show() {
  if (!Project::Current) return;
  Window::Show();
  ShowInfo(WayToPlayers());
  Repaint();
  // The flag is read only when nobody is logged in, and is cleared by that. The hint thus uses up
  // its one showing only when it applies, and it replaces the text set above.
  if (!CloudSave_UserSession::IsLoggedIn() && std::exchange(showNotLoggedInfo, false))
    ShowInfo(Trl::Get("tEditorNotLoggedToCloudSaveMessage"));
}

// An empty result means that publishing is allowed. A ban is named before a missing start place.
std::string LevelEditorProjectOverview::WhyNotToPublish() {
  const std::string& ban = CloudSave_UserSession::logged_ban_info;
  if (!ban.empty()) return Trl::GetFormat("tEditorBannedFromCloudSaveMessage", ban);
  return LevelEditorTestingLoader::HasStartPlace() ? "" : Trl::Get("tUI_StartWithoutPlace");
}

// Empty for a campaign that is not ready, which makes ShowInfo hide its box. Otherwise it asks for
// a login, or tells what leaving will do, with a note added when the player has no name.
std::string LevelEditorProjectOverview::WayToPlayers() {
  if (!OpenCampaign().ready) return "";
  if (!CloudSave_UserSession::IsLoggedIn()) return Trl::Get("tEditorNotLoggedToCloudSaveMessage");
  const bool isOnline = ProjectUtility::IsOnline(Project::Current->ID);
  const std::string state = Trl::Get(isOnline ? "tUI_OnlineChangesOnLeaving" : "tUI_GoesOnlineOnLeaving");
  const bool hasName = !CloudSave_UserSession::logged_player_name.empty();
  return hasName ? state : InARow(state, Trl::Get("tUI_NoPlayerName"));
}

void LevelEditorProjectOverview::ShowInfo(const std::string& text) {
  infoWnd->SetActive(!text.empty());
  Write(infoText, text);
}

// Brings the page and both boxes in line with the campaign data. It also overwrites what is being
// typed in the boxes, so they must be read before it is called.
void LevelEditorProjectOverview::Repaint() {
  const CampaignData& data = OpenCampaign();
  game::Show(deleteButton, ProjectUtility::IsCopy(data.name));
  // The page has one line for each text, so line breaks become spaces; the box gets the tagline
  // unchanged.
  const auto inOneLine = [](const std::string& text) { return engine::ReplaceAll(text, "\n", " "); };
  Write(nameField, data.name);
  inputName->SetText(data.name);
  validationLabel.Show("");
  Write(taglineField, inOneLine(data.tagline));
  taglinePlaceholder->SetActive(data.tagline.empty());
  inputTagline->SetText(data.tagline);
  const std::string firstPage = data.intro.empty() ? "" : data.intro.front();
  Write(introField, inOneLine(firstPage));
  // An empty first page followed by others is still an intro, so the invitation to write stays
  // away although the line is blank.
  introPlaceholder->SetActive(firstPage.empty() && data.intro.size() <= 1);

  readyCheckbox->SetChecked(data.ready);
  cbLeaderboard->SetChecked(data.useLeaderboard);
  introBkg.Show(Trl::Get(introBkgs[BackgroundIndex()]));
  const bool hasPlanet = data.introBkg == eIntroType::StarsWithPlanet;
  // The key comes from the icon's own name: "earth" gives "tEarth". The planet matters only for
  // the background with a planet; for the others its value is kept but shown faded.
  planet.Show(Trl::Get("t" + engine::UpperFirst(engine::NameOf(planets[PlanetIndex()]))), hasPlanet, hasPlanet);
  planet.value->Object().SetOpacity(hasPlanet ? 1 : Theme::Get().motion.disabledOpacity);
}

void LevelEditorProjectOverview::Store() {
  Project::Current->Save();
  Repaint();
}

// Waits for the answer without blocking, and ends without a change if the author declines.
Routine LevelEditorProjectOverview::DeleteCopy() {
  const bool agreed = co_await Question("tDeleteCopyQuestion", Question::destructive);
  if (!agreed) co_return;
  Project::DeleteCurrent();
  // The page and the menu still refer to the deleted project, so the editor's scene is loaded
  // anew.
  engine::Scenes::Load(SceneName::editor);
}

bool LevelEditorProjectOverview::Validate(const std::string& name) {
  std::string error;
  // The present name passes without a check, so Done closes the box when nothing was changed.
  const bool isValid = name == Project::Current->GetName() || ProjectUtility::IsValidName(name, error);
  validationLabel.Show(error);
  return isValid;
}

void LevelEditorProjectOverview::UpdateName() {
  const std::string name(engine::Trim(inputName->GetText()));
  if (!Validate(name)) return;
  nameWindow->SetActive(false);
  LevelEditorMenu::ShowMain();
  // An unchanged name needs neither a rename nor a save.
  if (name == Project::Current->GetName()) return;
  Project::Current->SetName(name);
  Store();
}

void LevelEditorProjectOverview::UpdateTagline() {
  taglineWindow->SetActive(false);
  StoreTagline();
  Repaint();
}

void LevelEditorProjectOverview::OnPutAway() {
  // Keeps a tagline that is still being typed. An unfinished name is not kept, since it would have
  // to pass Validate first.
  if (taglineWindow->IsActive()) StoreTagline();
}

void LevelEditorProjectOverview::StoreTagline() {
  const std::string tagline(engine::Trim(inputTagline->GetText()));
  // The exchange returns the former tagline, so the project is saved only if the trimmed text
  // differs.
  if (std::exchange(OpenCampaign().tagline, tagline) != tagline) Project::Current->Save();
}

void LevelEditorProjectOverview::ToggleLeaderboard(bool toggle) {
  OpenCampaign().useLeaderboard = toggle;
  Store();
}

void LevelEditorProjectOverview::StepBackground(int by) {
  // The list of backgrounds follows eIntroType, so a place in it can be turned straight back into
  // the type. From the last, 2, one step on gives (2 + 3 + 1) % 3 = 0.
  OpenCampaign().introBkg = eIntroType(StepInRing(BackgroundIndex(), by, introBkgs.size()));
  Store();
}

void LevelEditorProjectOverview::StepPlanet(int by) {
  // An icon that is not in the list counts as mercury, so the next is venus and the previous
  // titan.
  OpenCampaign().planetIcon = planets[StepInRing(PlanetIndex(), by, planets.size())];
  Store();
}

void LevelEditorProjectOverview::OnSwitchReadyToPublish(bool on) {
  const std::string refusal = on ? WhyNotToPublish() : "";
  // Set before WayToPlayers is called, as that reads it. After a refusal it stays false, and the
  // Repaint in Store takes the tick out of the checkbox again. Repaint leaves the information box
  // alone, so the reason remains to be read.
  OpenCampaign().ready = on && refusal.empty();
  ShowInfo(refusal.empty() ? WayToPlayers() : refusal);
  Store();
}

}  // namespace game
