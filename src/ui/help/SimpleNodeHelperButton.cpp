/*
 * A click toggles a help window that is created on the first show and reused after that. With an
 * empty helpText, showing it also asks GetCurrentNode for the selected node and refreshes the text
 * if that node has changed. Disabling the button hides the window too.
 */
#include "ui/help/SimpleNodeHelperButton.h"

namespace game {

BEHAVIOUR_TABLE(SimpleNodeHelperButton) {
  table.Fields<&SimpleNodeHelperButton::windowBackground, &SimpleNodeHelperButton::helpText>();
  table.Operation<&SimpleNodeHelperButton::Show>("Show");
  table.Operation<&SimpleNodeHelperButton::Hide>("Hide");
}

void SimpleNodeHelperButton::Click() {
  UI::Button::Click();
  if (helper && helper->IsVisible()) {
    Hide();
  } else {
    Show();
  }
}

void SimpleNodeHelperButton::Show() {
  if (!windowBackground) return;
  if (!helper) helper = SimpleNodeHelper::Create(helpText, *windowBackground);
  static_cast<Window&>(*helper).Show();
  if (helpText.empty()) UpdateNewNode();
}

void SimpleNodeHelperButton::UpdateNewNode() {
  const SimpleNodeHelper::Node now =
      SimpleNodeHelper::GetCurrentNode ? SimpleNodeHelper::GetCurrentNode() : SimpleNodeHelper::Node();
  // Without a selection, or with the node already described, the window keeps its text.
  if (!now.node || now.node == node) return;
  node = now.node;
  helper->UpdateDescription("");
}

void SimpleNodeHelperButton::Hide() {
  if (helper && helper->IsVisible()) helper->Hide();
}

void SimpleNodeHelperButton::OnDisable() {
  Hide();
}

}  // namespace game
