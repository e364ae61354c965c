/*
 * Builds a window with a row for each nation, and turns what is pressed there into changes of
 * Nations and LogicEditorNationConfig. Furnish makes the controls, and Build writes the current
 * state into them when the window opens and after a switch or a new name. Two small windows open
 * over it, one to rename a nation and one that says it is still in use; currentIdx and lastNation
 * hold the nation each is about. RecordChange notes a change, and OnDisable saves it.
 */
#include "editor/graph/windows/LogicEditorNationSetupWindow.h"

#include "core/services/Trl.h"
#include "editor/EditorControls.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNationConfig.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/windows/LogicEditorNodeNationsLinker.h"
#include "editor/graph/windows/NationRelationWindow.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "editor/map/LevelEditorManager.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/fields/MUI_InputText.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNationSetupWindow) {}

void LogicEditorNationSetupWindow::Furnish(const Area& page, const Area& screen) {
  Area list = EditorControls::Page(page, "tUI_Nations");
  const Ref<Window> relations = NationRelationWindow::Create(screen);
  const Area button = list.Bottom(Theme::Get().sizes.button).Right(3.6f);
  game::Build::Button(button, {"tUI_Relations", "editor/nations"}, {this, [relations] { relations->Show(); }});
  Area content = game::Build::ScrollList(list).content;
  // The place of a row is the number of its nation. Build relies on that, so the order must stay
  // and no nation may be left out.
  for (int n = 0; n < Nations::Count; ++n) FurnishRow(content.Top(Theme::Get().sizes.row), eNation(n));
  FurnishRenaming(screen);
  FurnishUsageInfo(screen);
  CloseQuestions();
}

void LogicEditorNationSetupWindow::FurnishRow(const Area& place, eNation nation) {
  const Theme::Sizes& sizes = Theme::Get().sizes;
  const std::string& id = engine::NameOf(nation);
  Area plate = place;
  // Taken off even where no button is made, so that the plates of all rows are equally wide.
  const Area button = plate.Right(sizes.row);
  Row& row = rows.emplace_back();
  if (Nations::CanChangeName(nation)) {
    row.rename =
        game::Build::IconButton(button, "window/edit", {this, &LogicEditorNationSetupWindow::Select, int(nation)});
    row.rename->Object().SetName("Rename " + id);
  }
  if (Nations::CanDisable(nation)) {
    row.exists = game::Build::Check(plate, "", CheckForm::toggle);
    row.exists->Object().SetName("Switch " + id);
    // The press brings just the number of the nation. The new state comes through this call, which
    // has to run first, for ToggleNation reads prefetchedBool.
    row.exists->onSwitched.Add(this, &LogicEditorNationSetupWindow::PrefetchNation);
    Press(this, &LogicEditorNationSetupWindow::ToggleNation, int(nation)).AddTo(row.exists->Object());
  } else {
    game::Build::Frame(plate, FrameKind::row);
  }

  Area inside = plate.Inside({0.3f, 0.04f});
  const Area state = inside.Right(sizes.switchWidth);
  // A lock stands where the other rows have their switch.
  if (!row.exists) game::Build::Icon(state.Middle(Vec2(sizes.rowIcon)), "window/lock", Tone::second);
  NationRelationWindowRow::BuildEmblem(inside.Left(sizes.buttonIcon, 0.24f), nation);
  row.name = game::Build::Label(inside, "");
}

void LogicEditorNationSetupWindow::FurnishRenaming(const Area& screen) {
  const Theme::Sizes& sizes = Theme::Get().sizes;
  Area window =
      game::Build::Window(screen, {7.5f, 4.3f}, "tUI_Name", {this, &LogicEditorNationSetupWindow::CloseQuestions});
  wndName = window.Object();
  input = game::Build::Field(window.Top(sizes.row));
  input->Object().SetName("Nation's name");
  input->typesAtOnce = true;
  // Return and the OK button lead to the same method, so the name is checked either way.
  input->onReturn = {this, &LogicEditorNationSetupWindow::ApplyName};
  game::Build::MainButton(window.Bottom(sizes.button).Right(2.6f), {"tUI_OK"},
                          {this, &LogicEditorNationSetupWindow::ApplyName});
  validationLabel = game::Build::Label(window, "", {Letters::label, Tone::danger});
}

void LogicEditorNationSetupWindow::FurnishUsageInfo(const Area& screen) {
  Area window =
      game::Build::Window(screen, {8, 4.6f}, "tUI_Nations", {this, &LogicEditorNationSetupWindow::CloseQuestions});
  wndNationUsageInfo = window.Object();
  game::Build::MainButton(window.Bottom(Theme::Get().sizes.button).Right(4.6f), {"tUI_ShowNodes"},
                          {this, &LogicEditorNationSetupWindow::SelectNation});
  game::Build::Paragraph(window, "tUI_NationInUse");
}

void LogicEditorNationSetupWindow::CloseQuestions() {
  // With -1, ApplyName does nothing until Select names a nation again.
  currentIdx = -1;
  // The test lets this run before Furnish has made the windows.
  for (const Ref<SceneObject>& question : {wndName, wndNationUsageInfo})
    if (question) question->SetActive(false);
}

// Without rows it does nothing, as when the window is enabled before Furnish. A nation that takes
// no part is shown in the second tone and cannot be renamed.
void LogicEditorNationSetupWindow::Build() {
  for (int n = 0; n < int(rows.size()); ++n) {
    const Row& row = rows[size_t(n)];
    const bool exists = Nations::Exist(eNation(n));
    BuildPanel::Write(*row.name, Nations::GetName(eNation(n)));
    row.name->SetColor(game::Build::ColourOf(exists ? Tone::text : Tone::second));
    if (row.exists) row.exists->SetChecked(exists);
    if (row.rename) row.rename->SetEnabled(exists);
  }
}

// Only switching off can be refused: a nation that is still used stays as it is, and the window
// that says so opens instead.
void LogicEditorNationSetupWindow::ToggleNation(int idx) {
  const auto nation = eNation(idx);
  if (!prefetchedBool && LogicEditorNodeNationsLinker::IsUsed(nation)) {
    lastNation = nation;
    wndNationUsageInfo->SetActive(true);
  } else {
    Nations::SetExist(nation, prefetchedBool);
    prefetchedBool ? LogicEditorNationConfig::RegisterNation(nation) : LogicEditorNationConfig::RemoveNation(nation);
    RecordChange();
  }
  // Needed after a refusal, too: the switch has already moved to off while the nation still
  // exists, and this sets it back.
  Build();
}

void LogicEditorNationSetupWindow::SelectNation() {
  LevelEditorManager::SwitchUI(LevelEditorManager::Mode::Logic);
  LogicEditorNodeNationsLinker::MarkNodes(lastNation);
}

void LogicEditorNationSetupWindow::Select(int idx) {
  currentIdx = idx;
  wndName->SetActive(true);
  // Starts from the present name, which Validate accepts at any length, and without the message of
  // an earlier try.
  input->SetText(Nations::GetName(eNation(idx)));
  validationLabel->text = "";
}

void LogicEditorNationSetupWindow::ApplyName() {
  if (currentIdx == -1 || !Nations::CanChangeName(eNation(currentIdx))) return;
  // Trimming comes last, so that spaces which a separator kept from the edge go as well. Length
  // and sameness are judged by the cleaned name.
  const std::string name(engine::Trim(WithoutSeparators(input->GetText())));
  // On failure the window stays open and shows the message that Validate wrote.
  if (!Validate(name)) return;
  // The usual name stays one that is translated.
  if (name != Nations::GetName(eNation(currentIdx))) {
    LogicEditorNationConfig::SetName(eNation(currentIdx), name);
    RecordChange();
  }
  CloseQuestions();
  Build();
}

// Needs a nation in currentIdx. The name it already has passes at any length. Another needs 3 to
// 15 characters, both included, so 2 give the message for short names and 16 the one for long
// names. A valid name clears the message.
bool LogicEditorNationSetupWindow::Validate(const std::string& name) {
  constexpr int kShortest = 3, kLongest = 15;
  const int length = int(engine::CountCharacters(name));
  const bool isValid = name == Nations::GetName(eNation(currentIdx)) || (length >= kShortest && length <= kLongest);
  BuildPanel::Write(*validationLabel, isValid ? "" : Trl::Get(length < kShortest ? "tNameTooShort" : "tNameTooLong"));
  return isValid;
}

// At once, so that leaving the editor from here asks for it to be saved.
void LogicEditorNationSetupWindow::RecordChange() {
  // OnDisable saves only when this is set.
  dirty = true;
  for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes())
    EntityRegistry::UpdateIdentifiable(*node, true);
  LogicEditorManager::AlterChange();
}

void LogicEditorNationSetupWindow::OnDisable() {
  CloseQuestions();
  // The mark is cleared even if one of the later tests stops the save. Those tests run only after
  // a change.
  if (!std::exchange(dirty, false) || !LogicEditorManager::IsValid() ||
      LevelEditorInspector::GoesWithTheScene(Object()))
    return;
  LogicEditorManager::SaveAll();
  LogicEditorNationConfig::Setup();
}

}  // namespace game
