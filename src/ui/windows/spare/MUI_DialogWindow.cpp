/*
 * Changes a dialog's texts, buttons and picture through operations that can be called by name.
 * SetText0 to SetText3 fix the index so that such a call needs only the text, and the two button
 * operations share ToggleButton.
 */
#include "ui/windows/spare/MUI_DialogWindow.h"

#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(MUI_DialogWindow) {
  table.Fields<&MUI_DialogWindow::textMesh, &MUI_DialogWindow::button, &MUI_DialogWindow::picture>();
  table.Operation<&MUI_DialogWindow::SetText0>("SetText0");
  table.Operation<&MUI_DialogWindow::SetText1>("SetText1");
  table.Operation<&MUI_DialogWindow::SetText2>("SetText2");
  table.Operation<&MUI_DialogWindow::SetText3>("SetText3");
  table.Operation<&MUI_DialogWindow::ShowButton>("ShowButton");
  table.Operation<&MUI_DialogWindow::HideButton>("HideButton");
  table.Operation<&MUI_DialogWindow::SetPictureMaterial>("SetPictureMaterial");
}

// An index out of range or an empty entry is ignored, so a dialog may have fewer texts than there
// are operations.
void MUI_DialogWindow::SetText(int index, const std::string& text) {
  if (index < 0 || index >= int(textMesh.size()) || !textMesh[size_t(index)]) return;
  Text3D& shown = *textMesh[size_t(index)];
  shown.text = text;
  // Sent after the text is stored, so whoever handles it works on the new text.
  shown.Object().Send(UiMessage::BreakNow);
}

void MUI_DialogWindow::ShowButton(int index) {
  ToggleButton(index, true);
}

void MUI_DialogWindow::HideButton(int index) {
  ToggleButton(index, false);
}

void MUI_DialogWindow::ToggleButton(int index, bool isShown) {
  if (index >= 0 && index < int(button.size()) && button[size_t(index)]) button[size_t(index)]->SetActive(isShown);
}

// Does nothing without a picture or when the picture has no Renderer.
void MUI_DialogWindow::SetPictureMaterial(MaterialPtr mat) {
  Renderer* const renderer = picture ? picture->Get<Renderer>() : nullptr;
  if (renderer) renderer->SetMaterial(std::move(mat));
}

}  // namespace game
