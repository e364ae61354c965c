/*
 * Merges all attached pads and the keyboard into one set of values a frame. Attach(), Detach() and
 * Take() change what each pad last reported; Advance() then builds the values and presses that
 * Value(), IsDown() and WentDown() answer with until the next frame. The keyboard goes through the
 * same path as a pad with an id of its own. Rumble is kept by motor, not by pad, and is sent to
 * every attached device that SDL knows.
 */
#include "input/Pads.h"

#include <SDL2/SDL.h>

#include "input/Input.h"
#include "scene/Time.h"

namespace engine {
namespace {

constexpr size_t kElements = size_t(PadElement::count);
// Advance() also relies on their order: 0 and 1 are x and y of the left stick, 2 and 3 of the
// right one.
constexpr size_t kSticks = 4;        // values of the two sticks, which come first
constexpr float kStickRest = 0.12f;  // worn sticks never quite come back to the middle
constexpr float kPadPressed = 0.5f;
// Negative, so that it cannot meet an id of SDL's, which count from 0.
constexpr int kKeyboardId = -1;

using Values = std::array<float, kElements>;

// `reported` holds the raw state of each pad and lasts over frames; `values`, `isDown` and
// `wentDown` are worked out from it in Advance(). `inUse` may name a pad that is gone, which
// InUse() allows for.
struct PadsState {
  std::vector<Pads::Pad> pads;
  std::map<int, Values> reported;  // by pad
  Values values{};
  std::array<bool, kElements> isDown{}, wentDown{};
  std::array<float, 2> rumble{};
  std::array<double, 2> rumbleUntil{};
  int inUse = 0;  // its id
  bool keyboardIsPad = true;
};

PadsState& ThePads() {
  static PadsState state;
  return state;
}

// The keyboard as a pad. Keys lie as the thumbs and fingers do: left hand steers and holds, right hand chooses.
struct PadKey {
  Key key;
  PadElement element;
  float value = 1;
  bool isPressed = false;
};
// A stick's axis takes two rows with opposite signs. KeyOf() reads this table as well, so a key
// changed here changes there, too.
std::array padKeys = {
    PadKey{Key::a, PadElement::leftStickX, -1},
    PadKey{Key::d, PadElement::leftStickX},
    PadKey{Key::s, PadElement::leftStickY, -1},
    PadKey{Key::w, PadElement::leftStickY},
    PadKey{Key::j, PadElement::rightStickX, -1},
    PadKey{Key::l, PadElement::rightStickX},
    PadKey{Key::k, PadElement::rightStickY, -1},
    PadKey{Key::i, PadElement::rightStickY},
    PadKey{Key::leftShift, PadElement::leftTrigger},
    PadKey{Key::space, PadElement::rightTrigger},
    PadKey{Key::enter, PadElement::south},
    PadKey{Key::backspace, PadElement::east},
    PadKey{Key::r, PadElement::west},
    PadKey{Key::f, PadElement::north},
    PadKey{Key::q, PadElement::leftShoulder},
    PadKey{Key::e, PadElement::rightShoulder},
    PadKey{Key::tab, PadElement::back},
    PadKey{Key::p, PadElement::start},
    PadKey{Key::c, PadElement::leftStick},
    PadKey{Key::v, PadElement::rightStick},
    PadKey{Key::up, PadElement::up},
    PadKey{Key::right, PadElement::right},
    PadKey{Key::down, PadElement::down},
    PadKey{Key::left, PadElement::left},
};

bool IsAttached(int id) {
  return std::ranges::any_of(ThePads().pads, [id](const Pads::Pad& pad) { return pad.id == id; });
}

// A key that was typed into a text field does nothing else, even when it is still down after the field has closed.
void ReadKeyboard() {
  if (!ThePads().keyboardIsPad) return;
  const bool isTyping = Input::IsTyping();
  Values values{};
  for (PadKey& padKey : padKeys) {
    // A key starts to count only with a fresh press outside of typing, and then counts until it is
    // let go or typing begins.
    padKey.isPressed = !isTyping && (padKey.isPressed ? Input::IsDown(padKey.key) : Input::WentDown(padKey.key));
    if (!padKey.isPressed) continue;
    // Adding lets opposite keys cancel out: A and D together give 0.
    values[size_t(padKey.element)] += padKey.value;
    if (!IsAttached(kKeyboardId)) Pads::Attach({.id = kKeyboardId, .name = "Keyboard", .isKeyboard = true});
  }
  // Replaces the whole state, zeros included; this is how released keys get back to rest.
  if (IsAttached(kKeyboardId)) ThePads().reported[kKeyboardId] = values;
}

// Works on the length of both axes together, so the direction stays. What is left beyond the rest
// zone is stretched to 0..1: (0.56, 0) becomes (0.5, 0), and the keyboard's diagonal (1, 1)
// becomes about (0.71, 0.71).
void RestStick(float& x, float& y) {
  const float length = std::hypot(x, y);
  const float wanted = Clamp01((length - kStickRest) / (1 - kStickRest));
  x *= length > 0 ? wanted / length : 0;
  y *= length > 0 ? wanted / length : 0;
}

// SDL sets both motors in one call, and each call replaces the last, so both levels are always
// sent. The time is that of the motor that runs longer; Advance() sends again when the shorter one
// ends.
void SendRumble() {
  const PadsState& state = ThePads();
  const double now = Time::Unscaled();
  const auto level = [&](size_t motor) { return uint16_t(Pads::RumbleLevel(int(motor)) * 65535); };
  const double longest = std::max(state.rumbleUntil[0], state.rumbleUntil[1]) - now;
  for (const Pads::Pad& pad : state.pads)
    if (SDL_GameController* device = pad.isKeyboard ? nullptr : SDL_GameControllerFromInstanceID(pad.id))
      SDL_GameControllerRumble(device, level(0), level(1), uint32_t(std::max(longest, 0.0) * 1000));
}

}  // namespace

std::span<const Pads::Pad> Pads::Attached() {
  return ThePads().pads;
}

// Falls back to the pad attached last when the one in use was detached. The pointer leads into the
// list of pads, so do not keep it beyond an Attach() or Detach().
const Pads::Pad* Pads::InUse() {
  const PadsState& state = ThePads();
  if (state.pads.empty()) return nullptr;
  const auto pad = std::ranges::find(state.pads, state.inUse, &Pad::id);
  return pad == state.pads.end() ? &state.pads.back() : &*pad;
}

// `side` matters for sticks only in the sense that they alone have negative rows: for a button, -1
// finds Key::none.
Key Pads::KeyOf(PadElement element, int side) {
  for (const PadKey& padKey : padKeys)
    if (padKey.element == element && (padKey.value < 0) == (side < 0)) return padKey.key;
  return Key::none;
}

float Pads::Value(PadElement element) {
  return element < PadElement::count ? ThePads().values[size_t(element)] : 0;
}
bool Pads::IsDown(PadElement element) {
  return element < PadElement::count && ThePads().isDown[size_t(element)];
}
bool Pads::WentDown(PadElement element) {
  return element < PadElement::count && ThePads().wentDown[size_t(element)];
}

// An id that is already attached changes nothing. A new pad starts with all values at 0 and
// becomes the one in use.
void Pads::Attach(Pad pad) {
  if (IsAttached(pad.id)) return;
  ThePads().reported[pad.id] = {};
  ThePads().inUse = pad.id;
  ThePads().pads.push_back(std::move(pad));
}

void Pads::Detach(int id) {
  ThePads().reported.erase(id);
  std::erase_if(ThePads().pads, [id](const Pad& pad) { return pad.id == id; });
}

// Reports for a pad that is not attached are dropped. The value shows from the next Advance() on.
void Pads::Take(int id, PadElement element, float value) {
  const auto pad = ThePads().reported.find(id);
  if (pad != ThePads().reported.end() && element < PadElement::count)
    pad->second[size_t(element)] = std::clamp(value, -1.0f, 1.0f);
}

// A button that goes from 0 to 1 and back before Advance() would never be seen as down. Here the 1
// is in `reported` but not yet in `isDown`, so the 0 has to wait. Sticks never wait.
bool Pads::MustWait(int id, PadElement element, float value) {
  const auto pad = ThePads().reported.find(id);
  if (pad == ThePads().reported.end() || element >= PadElement::count || size_t(element) < kSticks) return false;
  return value < kPadPressed && pad->second[size_t(element)] >= kPadPressed && !ThePads().isDown[size_t(element)];
}

// The keyboard is read first so that it takes part in the merge, and Input must already know this
// frame's keys by then.
void Pads::Advance() {
  ReadKeyboard();
  PadsState& state = ThePads();
  state.values = {};
  for (const auto& [id, values] : state.reported)
    for (size_t i = 0; i < kElements; ++i) {
      // Compares without the sign but keeps it: -0.9 on one pad wins over 0.6 on another.
      if (std::abs(values[i]) > std::abs(state.values[i])) state.values[i] = values[i];
      // `isDown` is still that of the last frame here, so only a new press changes the pad in use,
      // not one that is held.
      if (std::abs(values[i]) >= kPadPressed && !state.isDown[i]) state.inUse = id;
    }
  RestStick(state.values[0], state.values[1]);
  RestStick(state.values[2], state.values[3]);
  for (size_t i = 0; i < kElements; ++i) {
    const bool isDown = std::abs(state.values[i]) >= kPadPressed;
    state.wentDown[i] = isDown && !state.isDown[i];
    state.isDown[i] = isDown;
  }
  // Setting an ended motor to 0 makes sure that its end is noticed, and sent, only once.
  bool hasEnded = false;
  for (size_t motor = 0; motor < state.rumble.size(); ++motor)
    if (state.rumble[motor] > 0 && RumbleLevel(int(motor)) == 0) {
      state.rumble[motor] = 0;
      hasEnded = true;
    }
  if (hasEnded) SendRumble();
}

// Replaces what this motor was doing, even if that would have lasted longer.
void Pads::Rumble(int motor, float level, float seconds) {
  if (motor < 0 || motor >= int(ThePads().rumble.size())) return;
  ThePads().rumble[size_t(motor)] = Clamp01(level);
  ThePads().rumbleUntil[size_t(motor)] = Time::Unscaled() + seconds;
  SendRumble();
}

float Pads::RumbleLevel(int motor) {
  const PadsState& state = ThePads();
  if (motor < 0 || motor >= int(state.rumble.size())) return 0;
  return Time::Unscaled() < state.rumbleUntil[size_t(motor)] ? state.rumble[size_t(motor)] : 0;
}

bool Pads::HasKeyboard() {
  return ThePads().keyboardIsPad && !SDL_HasScreenKeyboardSupport();
}

// Turning it on attaches nothing yet: ReadKeyboard() does so at the first press.
void Pads::SetKeyboardIsPad(bool on) {
  ThePads().keyboardIsPad = on;
  if (!on) Detach(kKeyboardId);
}

}  // namespace engine
