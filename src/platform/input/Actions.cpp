/*
 * Turns the state of keys, mouse and pads into named actions with a value from -1 to 1. Advance
 * works out all actions from their bindings, and the queries only read what it stored, so their
 * answers hold until the next Advance. Input::Advance calls it last, when the devices are up to
 * date.
 */
#include "input/Actions.h"

#include "input/Input.h"
#include "input/Pads.h"

namespace engine {
namespace {

constexpr float kPressed = 0.5f;

struct Action {
  std::vector<Binding> bindings;
  Actions::Texts texts;
  float value = 0;
  bool isDown = false, wentDown = false;
  InputSource source = InputSource::keyboard;
};

std::unordered_map<Name, Action>& All() {
  static std::unordered_map<Name, Action> all;
  return all;
}
std::array<bool, 3> enabledSources = {true, true, true};

// An unknown name gets one shared action at rest, without bindings or texts, so the queries need
// no check of their own.
const Action& Get(Name name) {
  static const Action none;
  const auto found = All().find(name);
  return found == All().end() ? none : found->second;
}

float MouseValue(MouseElement element) {
  switch (element) {
    case MouseElement::leftButton:
    case MouseElement::rightButton:
    case MouseElement::middleButton:
      return Input::IsMouseDown(int(element)) ? 1 : 0;
    case MouseElement::wheel:
      return std::clamp(Input::Wheel(), -1.0f, 1.0f);
    default:
      return 0;
  }
}

// With keys at 1 and -1 and a stick at 0.3, the keyboard adds up to 0 and the pad wins with 0.3.
void Update(Action& action) {
  // Keys for both sides of an axis cancel each other out; of several devices the one pushed furthest counts.
  std::array<float, 3> values{};
  for (const Binding& binding : action.bindings)
    if (binding.isEnabled && Actions::IsEnabled(binding.source)) values[size_t(binding.source)] += binding.Value();
  action.value = 0;
  for (size_t source = 0; source < values.size(); ++source) {
    // A tie goes to the device listed first. When nothing moves, the source stays as it was, which
    // is how IsFromPad remembers the last device.
    if (std::abs(values[source]) <= std::abs(action.value)) continue;
    action.value = std::clamp(values[source], -1.0f, 1.0f);
    action.source = InputSource(source);
  }
  // Only the positive side counts as down. The old isDown is needed for wentDown and may be
  // replaced only after it.
  const bool isDown = action.value >= kPressed;
  action.wentDown = isDown && !action.isDown;
  action.isDown = isDown;
}

}  // namespace

Binding Binding::Of(Key key, int direction) {
  return {InputSource::keyboard, int(key), false, direction};
}
Binding Binding::Of(MouseElement element, int direction) {
  // Relies on the order of the enumerators: the wheel and all that follow it are axes.
  return {InputSource::mouse, int(element), element >= MouseElement::wheel, direction};
}
Binding Binding::Of(PadElement element, int direction) {
  return {InputSource::pad, int(element), element <= PadElement::rightStickY, direction};
}

std::string_view Binding::ElementName() const {
  static constexpr std::string_view kMouse[] = {"Left Mouse Button", "Right Mouse Button", "Mouse Button 3",
                                                "Mouse Wheel",       "Mouse Horizontal",   "Mouse Vertical"};
  switch (source) {
    case InputSource::keyboard:
      return KeyName(Key(element));
    case InputSource::mouse:
      return size_t(element) < std::size(kMouse) ? kMouse[element] : std::string_view();
    default:
      return PadElementName(PadElement(element));
  }
}

float Binding::Value() const {
  float value = 0;
  switch (source) {
    case InputSource::keyboard:
      // While a text field is in use, keys write and move no action.
      value = Input::IsDown(Key(element)) && !Input::IsTyping() ? 1 : 0;
      break;
    case InputSource::mouse:
      value = MouseValue(MouseElement(element));
      break;
    case InputSource::pad:
      value = Pads::Value(PadElement(element));
      break;
  }
  return value * float(direction);
}

// Replaces the whole action, with its state. A button that is held meanwhile counts as newly
// pressed at the next Advance, whereas Bind keeps the state and the texts.
void Actions::Define(Name action, std::vector<Binding> bindings, Texts texts) {
  All()[action] = {.bindings = std::move(bindings), .texts = std::move(texts)};
}
bool Actions::Has(Name action) {
  return All().contains(action);
}

float Actions::Value(Name action) {
  return Get(action).value;
}
bool Actions::IsDown(Name action) {
  return Get(action).isDown;
}
bool Actions::WentDown(Name action) {
  return Get(action).wentDown;
}
bool Actions::IsFromPad(Name action) {
  return Get(action).source == InputSource::pad;
}

// The span looks into the action's own list, so it must not be used after Bind or Define has
// replaced that list.
std::span<const Binding> Actions::Bindings(Name action) {
  return Get(action).bindings;
}
void Actions::Bind(Name action, std::vector<Binding> bindings) {
  // Asked first because [] would add an action under an unknown name.
  if (Has(action)) All()[action].bindings = std::move(bindings);
}
const Actions::Texts& Actions::GetTexts(Name action) {
  return Get(action).texts;
}
void Actions::SetTexts(Name action, Texts texts) {
  if (Has(action)) All()[action].texts = std::move(texts);
}

void Actions::SetEnabled(InputSource source, bool isEnabled) {
  enabledSources[size_t(source)] = isEnabled;
}
bool Actions::IsEnabled(InputSource source) {
  return enabledSources[size_t(source)];
}

void Actions::Advance() {
  for (auto& [name, action] : All()) Update(action);
}

}  // namespace engine
