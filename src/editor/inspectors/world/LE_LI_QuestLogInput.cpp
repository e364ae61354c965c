/*
 * Builds a text box with a save button below it and filters what is typed. A change of the text
 * runs DropSeparators(), which takes out three characters, puts the rest back and tells of the
 * loss in an error line. SetText() clears that line, so a message about an earlier text does not
 * stay.
 */
#include "editor/inspectors/world/LE_LI_QuestLogInput.h"

#include "flight/pad/ControllerSelectionWindow.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/fields/MUI_MultilineInputText.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_QuestLogInput) {}

LE_LI_QuestLogInput& LE_LI_QuestLogInput::Embed(const Area& area, const Press& save) {
  SceneObject& object = parts::Child(area, "Quest text", 0);
  object.SetTag(CUSTOM_TAG);
  auto& self = object.Add<LE_LI_QuestLogInput>();
  Area inside(object, area.Size());
  const Area button = inside.Bottom(parts::Sizes().mainButton);
  self.input = Build::TextBox(inside, "tUI_TapToWrite");
  self.input->limitTextToArea = false;
  self.input->typesAtOnce = true;
  self.input->textChanged.Add(&self, &LE_LI_QuestLogInput::DropSeparators);
  constexpr float kErrorHeight = 0.9f;
  self.signsDropped = EditorControls::Error(inside.Inside(0.1f).Bottom(kErrorHeight));
  self.btn = Build::MainButton(button, {"tUI_Save", "window/check"}, save).Object();
  ControllerSelectionWindow::StartOn(*self.input);
  return parts::Finish(self);
}

void LE_LI_QuestLogInput::SetText(const std::string& text) {
  input->SetText(text);
  signsDropped.Show("");
}

std::string LE_LI_QuestLogInput::GetText() const {
  return input->GetText();
}

void LE_LI_QuestLogInput::Toggle(bool on) {
  btn->SetActive(on);
}

void LE_LI_QuestLogInput::DropSeparators(const std::string& typed) {
  std::string kept = typed;
  const int dropped = int(std::erase_if(kept, [](char c) { return c == ';' || c == '|' || c == '@'; }));
  if (dropped == 0) return;
  const int cursor = input->GetCursorPos();
  // The cursor goes back by the number of characters dropped, but not below 0: "a;b" with the
  // cursor at 3 becomes "ab" with it at 2. Should SetText() report a change in turn, that pass
  // finds nothing to drop and returns.
  input->SetText(kept, std::max(cursor - dropped, 0), -1, true);
  signsDropped.TellDropped(*this, typed, kept);
}

}  // namespace game
