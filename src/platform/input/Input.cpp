/*
 * Turns queued events into the state of keys, mouse, touches and typed text for one frame.
 * Input::Advance clears what belonged to the last frame, applies the events and leaves those in
 * the queue that would hide an earlier change. Then it advances the pads and at last the actions,
 * which read the result. The first finger also acts as the left mouse button, and the left mouse
 * button also appears as a touch, so either can be read both ways. All functions share the one
 * State behind The().
 */
#include "input/Input.h"

#include <bitset>

#include "graphics/Screen.h"
#include "input/Actions.h"
#include "input/InputFeed.h"
#include "input/Pads.h"
#include "scene/Time.h"

namespace engine {
namespace {

using Phase = Input::Phase;
using Type = InputEvent::Type;

constexpr int kMouseButtons = 8;
constexpr int64_t kMouseTouch = INT64_MIN;  // the mouse among the fingers
constexpr float kWheelNotch = 0.11f;
// Parts of the screen's height. A finger that comes down trembles by so much, and slips by so much in a quick tap.
constexpr float kTremble = 0.01f, kSlip = 0.05f;

template <size_t Count>
struct Buttons {
  // Only held outlasts the frame. A repeated down or an up without a down changes nothing, so a
  // key that repeats while held gives a single wentDown.
  std::bitset<Count> held, wentDown, wentUp;

  void Begin() {
    wentDown.reset();
    wentUp.reset();
  }
  void Down(size_t button) {
    if (button >= Count || held[button]) return;
    held.set(button);
    wentDown.set(button);
  }
  void Up(size_t button) {
    if (button >= Count || !held[button]) return;
    held.reset(button);
    wentUp.set(button);
  }
  // A key can go down and up within one frame; it is no longer held then, but still counts as
  // down.
  bool IsDown(size_t button) const { return held[button] || wentDown[button]; }
};

struct State {
  Buttons<size_t(Key::count)> keys;
  Buttons<kMouseButtons> mouse;
  Vec2 mousePosition{0};
  Vec2 mouseMoved{0};  // since the frame began, or since a button changed in it
  float wheel = 0;

  std::vector<Input::Touch> touches;  // the mouse, if it is there, stands last
  // Runs parallel to touches: both must be inserted into and erased from at the same place.
  std::vector<int64_t> ids;           // the device's number for each of them
  int64_t mouseDriver = kMouseTouch;  // the finger that is the left mouse button

  std::string typed;
  const void* typingField = nullptr;
  uint32_t typingSince = 0, typingFrame = 0;  // the frames in which it asked first and last
};

State& The() {
  static State state;
  return state;
}

// Touches that ended stay in the list until the next frame begins. They are passed over here,
// since a device may use their number again.
int Find(int64_t id) {
  const State& state = The();
  for (size_t i = 0; i < state.ids.size(); ++i)
    if (state.ids[i] == id && state.touches[i].phase < Phase::ended) return int(i);
  return -1;
}

// The lowest number that no listed touch has: with 0 and 2 taken it is 1. A touch that has ended
// keeps its number until it is removed.
int FreeFinger() {
  int finger = 0;
  while (std::ranges::any_of(The().touches, [&](const Input::Touch& touch) { return touch.finger == finger; }))
    ++finger;
  return finger;
}

bool MouseIsAmongTouches() {
  const State& state = The();
  return !state.touches.empty() && state.touches.back().isMouse;
}

void BeginTouch(int64_t id, Vec2 position) {
  State& state = The();
  if (Find(id) >= 0) return;
  const bool isMouse = id == kMouseTouch;
  // Fingers are put in before the mouse, since ScreenTouches leaves the mouse out by cutting off
  // the last entry.
  const size_t place = state.touches.size() - (!isMouse && MouseIsAmongTouches() ? 1 : 0);
  // The touch belongs to the frame that is about to start. MustWait compares this number with
  // Time::Frame() to find out whether the finger came down in the last frame.
  state.touches.insert(state.touches.begin() + ptrdiff_t(place),
                       {FreeFinger(), isMouse, Phase::began, position, Vec2(0), position, Time::Frame() + 1});
  state.ids.insert(state.ids.begin() + ptrdiff_t(place), id);
}

void MoveTouch(int64_t id, Vec2 position) {
  const int found = Find(id);
  if (found < 0) return;
  Input::Touch& touch = The().touches[size_t(found)];
  // A touch that began in this frame keeps that phase even if it moves, so its beginning can still
  // be seen.
  if (touch.phase != Phase::began && touch.position != position) touch.phase = Phase::moved;
  touch.moved += position - touch.position;
  touch.position = position;
}

void MoveMouse(Vec2 position) {
  State& state = The();
  state.mouseMoved += position - state.mousePosition;
  state.mousePosition = position;
  MoveTouch(kMouseTouch, position);
}

void EndTouch(int64_t id, Phase phase) {
  const int found = Find(id);
  if (found >= 0) The().touches[size_t(found)].phase = phase;
}

void BeginFrame() {
  State& state = The();
  state.keys.Begin();
  state.mouse.Begin();
  state.mouseMoved = Vec2(0);
  state.wheel = 0;
  state.typed.clear();
  // Touches that ended have been visible for one frame and go now. The loop runs backwards, so
  // erasing shifts only entries it has already passed.
  for (size_t i = state.touches.size(); i-- > 0;) {
    if (state.touches[i].phase < Phase::ended) {
      state.touches[i].phase = Phase::stationary;
      state.touches[i].moved = Vec2(0);
    } else {
      state.touches.erase(state.touches.begin() + ptrdiff_t(i));
      state.ids.erase(state.ids.begin() + ptrdiff_t(i));
    }
  }
}

// On a screen 1000 high, a tremble may reach 10 and a slip 50.
bool IsFar(Vec2 way, float allowed = kTremble) {
  return glm::length(way) > allowed * float(Screen::Height());
}

// Where a finger or mouse button goes down, how it moves and where it is lifted are read in frames of their own: nobody
// misses a quick tap, and a quick swipe is none.
bool MustWait(const InputEvent& event) {
  const State& state = The();
  const size_t button = size_t(event.id);
  const int finger = Find(event.id);
  const Input::Touch* const touch = finger < 0 ? nullptr : &state.touches[size_t(finger)];
  switch (event.type) {
    case Type::mouseTo:
      // The way the mouse would have gone since the button changed if this event were applied.
      // Small trembling passes at once, a real move waits for the next frame.
      return (state.mouse.wentDown.any() || state.mouse.wentUp.any()) &&
             IsFar(state.mouseMoved + event.position - state.mousePosition);
    case Type::mouseDown:
      return button < kMouseButtons && state.mouse.wentUp[button];
    case Type::mouseUp:
      // The press must have been visible for a frame, and so must a longer move, before the
      // release is applied.
      return button < kMouseButtons && (state.mouse.wentDown[button] || IsFar(state.mouseMoved));
    case Type::fingerTo:
      return touch && touch->phase == Phase::began && IsFar(touch->moved + event.position - touch->position);
    case Type::fingerUp:
    case Type::fingerCancelled: {
      const bool isQuick = touch && touch->since == Time::Frame();  // it came down in the last frame
      // On a screen 1000 high, a finger that moved 30 in this frame is lifted at once if it came
      // down in the last one, but otherwise waits.
      return touch && (touch->phase == Phase::began || IsFar(touch->moved, isQuick ? kSlip : kTremble));
    }
    case Type::fingerDown:  // the one before it has just left
      // The left button's release must be seen before a finger can press it again, and a number
      // whose touch has ended must leave the list first.
      return state.mouse.wentUp[0] || (std::ranges::find(state.ids, event.id) != state.ids.end() && Find(event.id) < 0);
    case Type::text:  // it is for the field to which Tab leads
      return state.keys.wentDown[size_t(Key::tab)];
    case Type::pad:
      return Pads::MustWait(int(event.id), event.element, event.value);
    default:
      return false;
  }
}

bool IsOfFinger(const InputEvent& event) {
  return event.type >= Type::fingerDown && event.type <= Type::fingerCancelled;
}

// No thumb waits for the other, but taps that came one after another must not look like two fingers.
bool MustWaitFor(const InputEvent& earlier, const InputEvent& event) {
  // Events keep their order behind one that waits, but those of different fingers may overtake
  // each other. Only a new finger stays behind another's coming down or lifting; it may pass a
  // mere move.
  if (!IsOfFinger(earlier) || !IsOfFinger(event) || earlier.id == event.id) return true;
  return event.type == Type::fingerDown && earlier.type != Type::fingerTo;
}

void FingerDown(int64_t id, Vec2 position) {
  State& state = The();
  const auto isDown = [](const Input::Touch& touch) { return touch.phase < Phase::ended; };
  // Asked before BeginTouch adds the new finger, which would otherwise find itself. Further
  // fingers leave the mouse button alone.
  if (std::ranges::none_of(Input::ScreenTouches(), isDown)) {
    state.mouseDriver = id;
    state.mouse.Down(0);
  }
  BeginTouch(id, position);
}

void FingerUp(int64_t id, Phase phase) {
  State& state = The();
  EndTouch(id, phase);
  // Only the finger that pressed the mouse button may release it.
  if (state.mouseDriver != id) return;
  state.mouseDriver = kMouseTouch;
  if (phase == Phase::ended) {
    state.mouse.Up(0);
  } else {
    state.mouse.held.reset(0);  // no release: a press that the system took away must not click
  }
}

void Apply(const InputEvent& event) {
  State& state = The();
  switch (event.type) {
    case Type::keyDown:
      return state.keys.Down(size_t(event.id));
    case Type::keyUp:
      return state.keys.Up(size_t(event.id));
    case Type::text:
      state.typed += event.text;
      return;
    case Type::mouseTo:
      return MoveMouse(event.position);
    case Type::mouseDown:
      // The way is counted anew from each change of a button, as MustWait measures moves from
      // there.
      state.mouseMoved = Vec2(0);
      state.mouse.Down(size_t(event.id));
      if (event.id == 0) BeginTouch(kMouseTouch, state.mousePosition);
      return;
    case Type::mouseUp:
      state.mouseMoved = Vec2(0);
      state.mouse.Up(size_t(event.id));
      if (event.id == 0) EndTouch(kMouseTouch, Phase::ended);
      return;
    case Type::wheel:
      state.wheel += event.value * kWheelNotch;
      return;
    case Type::fingerDown:
      return FingerDown(event.id, event.position);
    case Type::fingerTo:
      return MoveTouch(event.id, event.position);
    case Type::fingerUp:
      return FingerUp(event.id, Phase::ended);
    case Type::fingerCancelled:
      return FingerUp(event.id, Phase::cancelled);
    case Type::pad:
      return Pads::Take(int(event.id), event.element, event.value);
  }
}

}  // namespace

void Input::Advance() {
  BeginFrame();
  std::deque<InputEvent>& queue = InputFeed::Queue();
  // The queue is packed in place. If the first event is taken and the second waits, the second is
  // swapped into the first slot and this moves on to the next, so the waiting ones keep their
  // order and the applied ones gather behind them.
  auto waiting = queue.begin();  // behind the last one that waits
  for (InputEvent& event : queue) {
    const auto holdsBack = [&event](const InputEvent& earlier) { return MustWaitFor(earlier, event); };
    if (std::any_of(queue.begin(), waiting, holdsBack) || MustWait(event)) {
      std::swap(*waiting++, event);
    } else {
      Apply(event);
    }
  }
  queue.erase(waiting, queue.end());
  // The mouse follows the first finger in the list. mouseMoved stays as it is, so a jump to a new
  // finger does not count as a move of the mouse.
  if (!ScreenTouches().empty()) The().mousePosition = ScreenTouches().front().position;
  Pads::Advance();
  Actions::Advance();
}

std::span<const Input::Touch> Input::Touches() {
  return The().touches;
}
std::span<const Input::Touch> Input::ScreenTouches() {
  return Touches().first(The().touches.size() - (MouseIsAmongTouches() ? 1 : 0));
}

Vec2 Input::MousePosition() {
  return The().mousePosition;
}
bool Input::MouseWentDown(int button) {
  return button >= 0 && button < kMouseButtons && The().mouse.wentDown[size_t(button)];
}
bool Input::IsMouseDown(int button) {
  return button >= 0 && button < kMouseButtons && The().mouse.IsDown(size_t(button));
}
bool Input::MouseWentUp(int button) {
  return button >= 0 && button < kMouseButtons && The().mouse.wentUp[size_t(button)];
}
float Input::Wheel() {
  return The().wheel;
}

bool Input::WentDown(Key key) {
  return key < Key::count && The().keys.wentDown[size_t(key)];
}
bool Input::IsDown(Key key) {
  return key < Key::count && The().keys.IsDown(size_t(key));
}

std::string_view Input::Typed(const void* field) {
  State& state = The();
  const uint32_t frame = Time::Frame();
  // The field has to ask in every frame. After a gap, or when another field asked last, it starts
  // anew and gets nothing in that frame, so text that came in as it opened does not land in it:
  // first asked in frame 10, it gets text from frame 11 on.
  if (state.typingField != field || frame - state.typingFrame > 1) state.typingSince = frame;
  state.typingField = field;
  state.typingFrame = frame;
  return state.typingSince < frame ? std::string_view(state.typed) : std::string_view();
}
bool Input::IsTyping() {
  // A request from the last frame still counts, since the field may not have asked yet in this
  // one.
  return The().typingField && Time::Frame() - The().typingFrame <= 1;
}

}  // namespace engine
