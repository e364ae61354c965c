/*
 * Turns each report of a device into an InputEvent and appends it to one queue, which Input can
 * reach as a friend. Events keep the order of the calls, so a move before a press stays before it.
 * Nothing takes effect here: the queue only holds what was reported.
 */
#include "input/InputFeed.h"

namespace engine {

using Type = InputEvent::Type;

std::deque<InputEvent>& InputFeed::Queue() {
  static std::deque<InputEvent> queue;
  return queue;
}

// A repeat adds no second keyDown, yet Backspace and Return still add text, so holding Backspace
// goes on deleting in a text field.
void InputFeed::KeyDown(Key key, bool repeated) {
  if (!repeated) Queue().push_back({Type::keyDown, int64_t(key)});
  if (key == Key::backspace) Text("\b");
  if (key == Key::enter || key == Key::padEnter) Text("\n");
}
void InputFeed::KeyUp(Key key) {
  Queue().push_back({Type::keyUp, int64_t(key)});
}
void InputFeed::Text(std::string_view text) {
  Queue().push_back({.type = Type::text, .text = std::string(text)});
}

void InputFeed::MouseTo(Vec2 position) {
  Queue().push_back({Type::mouseTo, 0, position});
}
void InputFeed::MouseDown(int button) {
  Queue().push_back({Type::mouseDown, button});
}
void InputFeed::MouseUp(int button) {
  Queue().push_back({Type::mouseUp, button});
}
void InputFeed::Wheel(float notches) {
  Queue().push_back({.type = Type::wheel, .value = notches});
}

void InputFeed::FingerDown(int64_t touch, Vec2 position) {
  Queue().push_back({Type::fingerDown, touch, position});
}
void InputFeed::FingerTo(int64_t touch, Vec2 position) {
  Queue().push_back({Type::fingerTo, touch, position});
}
void InputFeed::FingerUp(int64_t touch) {
  Queue().push_back({Type::fingerUp, touch});
}
void InputFeed::FingerCancelled(int64_t touch) {
  Queue().push_back({Type::fingerCancelled, touch});
}
// Changes the waiting events in place, so each finger keeps its position in the order. Releases
// that have already left the queue are not touched.
void InputFeed::CancelReleases() {
  for (InputEvent& event : Queue())
    if (event.type == Type::fingerUp) event.type = Type::fingerCancelled;
}

void InputFeed::Pad(int pad, PadElement element, float value) {
  Queue().push_back({.type = Type::pad, .id = pad, .value = value, .element = element});
}

}  // namespace engine
