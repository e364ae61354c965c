/*
 * Drives one shared message box through static calls: both kinds of message go to Open, which
 * resets the answer, picks the buttons, activates the box and sets its text. Unless Yes is called,
 * the answer stays no.
 */
#include "ui/windows/MessageBox.h"

#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "input/TapGuard.h"

namespace game {

BEHAVIOUR_TABLE(MessageBox) {
  table.Fields<&MessageBox::tm, &MessageBox::buttons>();
}

void MessageBox::OnCreate() {
  instance = this;
  Object().SetActive(false);
}

// Raises the guard only after a real opening, so the SetActive(false) in OnCreate cannot raise it.
void MessageBox::OnDisable() {
  if (std::exchange(isShown, false)) engine::TapGuard::Raise();
}

void MessageBox::Show(const std::string& t) {
  Open(t, false);
}

void MessageBox::ShowYesNo(const std::string& t) {
  Open(t, true);
}

bool MessageBox::IsOpen() {
  return instance && instance->Object().IsActive();
}

void MessageBox::Open(const std::string& t, bool question) {
  // Reset before the instance check, so without a box the answer is no instead of the previous
  // one.
  yes = false;
  if (!instance) return;
  MessageBox& box = *instance;
  for (size_t i = 0; i < box.buttons.size(); ++i) {
    const bool isAnswer = i == 2 || i == 3;
    if (box.buttons[i]) box.buttons[i]->SetActive(question ? isAnswer : i == 0);
  }
  box.Object().SetActive(true);
  box.isShown = true;
  engine::TapGuard::Raise();
  if (box.tm) {
    box.tm->text = t;
    box.tm->Object().Send(UiMessage::TextChanged, {}, Receiver::required);
  }
  ControllerSelectionWindow* const navigation = box.Object().Get<ControllerSelectionWindow>();
  if (navigation) navigation->SelectObject(question && box.buttons.size() > 2 ? box.buttons[2].Get() : nullptr);
}

}  // namespace game
