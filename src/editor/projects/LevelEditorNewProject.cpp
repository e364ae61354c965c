/*
 * Takes a name from the field, by button or by Return, and creates the project once the name is
 * valid and the menu lets the present project go.
 */
#include "editor/projects/LevelEditorNewProject.h"

#include "base/Text.h"
#include "editor/projects/LevelEditorMenu.h"
#include "editor/projects/Project.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "ui/fields/MUI_InputText.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorNewProject) {}

void LevelEditorNewProject::Furnish(const Area& page) {
  Area area = EditorControls::Page(page.At({0, 1}, {page.Width(), 6}), "tUI_NewCampaign");
  Build::MainButton(area.Bottom(1.28f).Right(4), {.text = "tUI_Create", .icon = "window/plus"},
                    {this, &LevelEditorNewProject::Create});
  Build::Paragraph(area.Top(1.15f), "tUI_NewCampaignInfo", {Letters::row, Tone::second});
  inputName = Build::Field(area.Top(0.92f), "tUI_Name");
  inputName->typesAtOnce = true;
  inputName->onReturn = {this, &LevelEditorNewProject::Create};
  validationLabel = EditorControls::Error(area.Top(0.62f));
}

void LevelEditorNewProject::Show() {
  Window::Show();
  ControllerSelectionWindow::StartOn(*inputName);
  validationLabel.Show("");
}

void LevelEditorNewProject::Create() {
  // Trimmed before the check, so that the name checked is the one created: " Nova " becomes
  // "Nova".
  const std::string name(engine::Trim(inputName->GetText()));
  if (!Validate(name)) return;
  // This may run long after Create has returned, when the question about saving is answered, so it
  // holds its own copy of the name. The field is emptied only then; an author who stays finds the
  // name still there.
  LevelEditorMenu::LeaveProject({this, [this, name] {
                                   inputName->SetText("");
                                   Project::Create(name);
                                 }});
}

bool LevelEditorNewProject::Validate(const std::string& name) {
  std::string error;
  const bool isValid = ProjectUtility::IsValidName(name, error);
  // Written for a valid name too, so that an earlier refusal does not linger.
  validationLabel.Show(error);
  return isValid;
}

}  // namespace game
