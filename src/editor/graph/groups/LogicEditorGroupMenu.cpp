/*
 * Takes the name typed for a group over into it, and hands the group to NodeGroupUtility or
 * NodeGroup when it is dissolved or collapsed. Accept, Hide and OnPutAway all end in TakeName,
 * which cleans the text and refuses a short one. Show has to come first, as it sets the group that
 * the other methods work on. That group may be given up while the panel still refers to it, so
 * they test alive before they touch it.
 */
#include "editor/graph/groups/LogicEditorGroupMenu.h"

#include "base/Text.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "graphics/Text3D.h"
#include "ui/fields/MUI_InputText.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorGroupMenu) {}

namespace {

constexpr size_t kShortestGroupName = 3;

}  // namespace

void LogicEditorGroupMenu::Furnish(const Area& room) {
  const float button = Theme::Get().sizes.button;
  Area area = BuildPanel::Frame(room, *this, head);
  Build::Label(area.Top(0.36f, 0.04f), "tUI_Name", {Letters::label, Tone::second});
  input = Build::Field(area.Top(Theme::Get().sizes.row));
  Build::Button(area.Top(button), {"tUI_Apply", "window/check"}, {this, &LogicEditorGroupMenu::Accept});
  validationError = Build::Paragraph(area.Top(0.9f), "tNameTooShort", {Letters::label, Tone::danger}).Object();
  Build::Button(area.Bottom(button), {.text = "tUI_Ungroup", .icon = "editor/ungroup", .look = FrameLook::danger},
                {this, &LogicEditorGroupMenu::Remove});
  Build::Button(area.Bottom(button), {"tUI_Collapse", "editor/collapse"}, {this, &LogicEditorGroupMenu::Collapse});
}

void LogicEditorGroupMenu::Show(NodeGroup& shown) {
  group = shown;
  LogicEditorManager::CurrentNode = nullptr;
  Show();
  input->SetText(shown.groupName);
  SetTitle(shown.groupName);
  validationError->SetActive(false);
}

void LogicEditorGroupMenu::SetTitle(const std::string& title) {
  head.Show(title);
}

void LogicEditorGroupMenu::Accept() {
  // A group that was disposed of stays in the pool as an object, so the reference alone does not
  // tell whether it is still in use.
  if (!group || !group->alive) return;
  // Showing the group again puts the cleaned name into the field and the title, and hides the
  // warning.
  TakeName() ? Show(*group) : validationError->SetActive(true);
}

void LogicEditorGroupMenu::Hide() {
  if (IsVisible()) KeepName();
  LevelEditorInspector::Hide();
}

void LogicEditorGroupMenu::OnPutAway() {
  if (KeepName()) LogicEditorManager::SaveAll();
}

bool LogicEditorGroupMenu::KeepName() {
  // The result is also true when the cleaned text turns out to equal the old name.
  return group && group->alive && input->GetText() != group->groupName && TakeName();
}

bool LogicEditorGroupMenu::TakeName() {
  std::string typed = input->GetText();
  std::erase_if(typed, [](const char& c) { return !LogicHelper::IsValidName({&c, 1}); });  // some separate the records
  // Trimmed after the erasure, so that blanks which a removed character had kept from the ends do
  // not count towards the length.
  const std::string name(engine::Trim(typed));
  if (engine::CountCharacters(name) < kShortestGroupName) return false;
  // An unchanged name is accepted, but records no change.
  if (name == group->groupName) return true;
  group->SetTitle(name);
  LogicEditorManager::AlterChange();
  return true;
}

void LogicEditorGroupMenu::Remove() {
  Hide();
  if (!group || !group->alive) return;
  NodeGroupUtility::RemoveGroup(*group);
  LogicEditorManager::AlterChange();
}

void LogicEditorGroupMenu::Collapse() {
  // Hiding comes first: it stores a typed name, and the group node takes its title from that name.
  Hide();
  if (group && group->alive) group->DoCollapse();
}

}  // namespace game
