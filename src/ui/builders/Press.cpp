/*
 * Turns a Press into a click component on a button. A function goes into MUI_click_Action; a named
 * operation gets the sender that fits its parameter (number, text or none), and Bind then points
 * it at its target.
 */
#include "ui/builders/Press.h"

#include <algorithm>

#include "ui/buttons/MUI_click_Action.h"
#include "ui/buttons/MUI_click_CallFunction.h"
#include "ui/buttons/MUI_click_CallFunction_Int.h"
#include "ui/buttons/MUI_click_CallFunction_String.h"

namespace game {

void Press::AddTo(SceneObject& button) const {
  if (callback_) {
    button.Add<MUI_click_Action>().onClick.Add(callback_);
    return;
  }
  // An empty Press adds nothing, so the button has no action from here.
  if (!target_) return;
  ConfiguredCall* call = nullptr;
  if (const int* number = std::get_if<int>(&parameter_)) {
    auto& sender = button.Add<MUI_click_CallFunction_Int>();
    sender.param = *number;
    call = &sender;
  } else if (const std::string* text = std::get_if<std::string>(&parameter_)) {
    auto& sender = button.Add<MUI_click_CallFunction_String>();
    sender.param = *text;
    call = &sender;
  } else {
    call = &button.Add<MUI_click_CallFunction>();
  }
  Bind(*call);
}

void Press::Bind(ConfiguredCall& control) const {
  const auto isKnownTo = [this](const Component* component) { return component->GetKind().HasOperation(operation_); };
  // A missing target counts as lacking the operation. The error is only logged, and the control is
  // bound all the same.
  if (!target_ || std::ranges::none_of(target_->Components(), isKnownTo))
    engine::Log::Error(fmt::format("A control calls \"{}\", which its target lacks", operation_));
  control.objectToCall = target_;
  control.functionToCall = operation_;
}

}  // namespace game
