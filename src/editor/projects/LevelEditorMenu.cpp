/*
 * Runs the editor's menu: a choice in the radio group arrives at ShowWindow, which either swaps
 * the page at the right or goes through a door to another part of the editor. A loaded project
 * enables the entries that need one and opens its overview. Steps that would drop unsaved work
 * pass through LeaveProject, which may hold them back until its question is answered. Furnish and
 * FurnishQuestion must have run before OnCreate and LeaveProject use what they build.
 */
#include "editor/projects/LevelEditorMenu.h"

#include "editor/EditorControls.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/projects/Project.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/elements/RadioGroup.h"

namespace game {
namespace {

constexpr float kEntryWidth = 3.3f, kEntryHeight = 0.96f, kMenuPageWidth = 9;

}  // namespace

BEHAVIOUR_TABLE(LevelEditorMenu) {}

Area LevelEditorMenu::Furnish(Area screen) {
  Area column = screen.Left(kEntryWidth, 0.22f);
  Area top = column.Top(kEntryHeight, 0.24f);
  Build::IconButton(top.Left(kEntryHeight, 0.2f), "window/back", {this, &LevelEditorMenu::Exit})
      .Object()
      .Add<MUI_backButton>();
  Build::Label(top.Top(0.45f, 0), "tUI_Workshop", {Letters::label, Tone::second});
  projectLabel = EditorControls::TypedLine(top, {Letters::row, Tone::text, true});

  SceneObject& group = Build::Spot(column, "Entries");
  column = Area(group, column.Size());
  const auto next = [&column] { return column.Top(kEntryHeight); };
  // Places are cut from top to bottom as they appear on the screen, while the entries are added
  // below in another order, that of their index. Load is the lowest entry, yet it is added third
  // and so has index 2, as in WindowType.
  const Area overview = next(), logic = next(), map = next(), nations = next(), test = next();
  Build::Heading(column.Top(0.42f), "tUI_Projects");
  const Area create = next(), load = next();
  const auto add = [](const Area& area, const char* text, const char* icon, FrameLook look = FrameLook::normal) {
    MUI_click_Effect& entry = Build::Button(area, {.text = text, .icon = icon, .look = look, .atLeft = true}, {});
    entry.Object().Add<UI::RadioItem>();
    return Ref(entry);
  };
  firstEntry = add(overview, "tUI_Overview", "window/list");  // in the order of WindowType
  add(create, "tUI_NewProject", "window/plus");
  add(load, "tUI_LoadProject", "editor/browse");
  add(test, "tUI_Test", "editor/test", FrameLook::accent);
  add(logic, "tUI_Logic", "editor/move_chain");
  add(map, "tUI_Map", "hud/map");
  add(nations, "tUI_Nations", "editor/nations");
  btnGroup = group.Add<UI::RadioGroup>();
  btnGroup->Init();
  return screen.Left(std::min(screen.Width(), kMenuPageWidth));
}

void LevelEditorMenu::FurnishQuestion(const Area& screen) {
  const Area box = EditorControls::Hidden(screen, "Save first?");
  saveQuestion = box.Object();
  Area area = Build::Window(box, {8.4f, 4.2f}, "tUI_NotSaved", {this, [this] { saveQuestion->SetActive(false); }});
  const std::vector<Area> answers = area.Bottom(kEntryHeight).Columns(2);
  Build::Button(answers[0], {.text = "tUI_DontSave", .look = FrameLook::danger}, {this, [this] { Answer(false); }});
  Build::MainButton(answers[1], {"tUI_Save"}, {this, [this] { Answer(true); }});
  Build::Paragraph(area, "tUI_SaveQuestion");
}

void LevelEditorMenu::OnCreate() {
  instance = this;
  // Kept because OnDisable sets the camera's layers to 0, and OnEnable has to bring them back.
  backdropLayers = backdrop->layers;
  btnGroup->itemChanged = {this, &LevelEditorMenu::ShowWindow};
  Project::OnProjectLoaded.Add(this, &LevelEditorMenu::SetupProject);
  ToggleItems(false);
  // With no stored project there is nothing to load, so the page for a new one comes first.
  OpenWindow(Project::GetList().empty() ? WindowType::New : WindowType::Load);
}

// Map and canvas cover all of the backdrop, and their panels may have closed the menu's page.
void LevelEditorMenu::OnEnable() {
  if (backdrop) backdrop->layers = backdropLayers;
  if (currentIdx >= 0 && windows[size_t(currentIdx)]) windows[size_t(currentIdx)]->Show();
}
void LevelEditorMenu::OnDisable() {
  if (backdrop) backdrop->layers = 0;
}

void LevelEditorMenu::OpenWindow(WindowType type) {
  if (!instance) return;
  instance->btnGroup->SetActiveItem(int(type));
  // The page is opened here directly, without relying on the group to report a choice made by
  // code. Showing the same page twice only hides and shows it again.
  instance->ShowWindow(int(type));
}

void LevelEditorMenu::ShowMain() {
  if (instance) instance->Object().SetActive(true);
}

void LevelEditorMenu::ShowWindow(int idx) {
  const auto isEntry = [](int index) { return index >= 0 && index < int(kEntries); };
  // For Map, index 5, this first opens Overview, index 0, and then calls door 5. Overview has no
  // door, so the nested call ends there, and the menu has a page of its own on return.
  if (isEntry(idx) && doors[size_t(idx)]) {
    OpenWindow(WindowType::Overview);  // to come back to
    return doors[size_t(idx)]();
  }
  // The former page is hidden before currentIdx changes. An index outside the entries hides it and
  // shows none in its place.
  if (isEntry(currentIdx) && windows[size_t(currentIdx)]) windows[size_t(currentIdx)]->Hide();
  currentIdx = idx;
  ControllerSelectionWindow::StartOn(*firstEntry);  // not on what deletes a copy
  if (isEntry(idx) && windows[size_t(idx)]) windows[size_t(idx)]->Show();
}

void LevelEditorMenu::SetupProject(const Project& p) {
  Project::Current->nameChanged.Add(this, &LevelEditorMenu::UpdateName);
  UpdateName(p.GetName());
  ToggleItems(true);
  OpenWindow(WindowType::Overview);
}

void LevelEditorMenu::UpdateName(const std::string& name) {
  Write(projectLabel, name);
}

void LevelEditorMenu::ToggleItems(bool toggle) {
  using enum WindowType;
  // New and Load are left out, as they work without a project.
  for (const WindowType entry : {Overview, NationConfig, Test, Logic, Map}) btnGroup->DisableItem(int(entry), !toggle);
}

void LevelEditorMenu::Exit() {
  if (const Ref<LogicEditorManager> editor = LogicEditorManager::instance)
    LeaveProject({editor.Get(), &LogicEditorManager::Exit});
}

void LevelEditorMenu::LeaveProject(const Callback<>& then) {
  if (!instance || LogicEditorManager::saved) return then();
  // There is one place for the waiting step, so a later request replaces it. Closing the question
  // with its cross leaves the step undone.
  instance->afterQuestion = then;
  instance->saveQuestion->SetActive(true);
}

void LevelEditorMenu::Answer(bool save) {
  saveQuestion->SetActive(false);
  if (save) LogicEditorManager::SaveAll();
  // If the work is still unsaved after SaveAll, the step does not run and the author stays in the
  // project.
  if (!save || LogicEditorManager::saved) afterQuestion();
}

}  // namespace game
