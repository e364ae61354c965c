/*
 * Translates SDL's events into the game's own terms and hands them on: scancodes become keys,
 * positions become pixels counted from the lower left, pad values run up to 1. Open sets the hints
 * and comes before the window. Take then empties the queue and afterwards shows or hides the
 * screen keyboard. A single flag remembers whether the game is in the background, however it got
 * there, and decides whether a lifted finger counts as a release.
 */
#include "app/WindowEvents.h"

#include <SDL2/SDL.h>

#include <csignal>
#include <utility>

#include "app/App.h"
#include "base/Log.h"
#include "device/Tilt.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "input/Input.h"
#include "input/InputFeed.h"
#include "input/PadTypes.h"
#include "input/Pads.h"
#include "scene/SceneLoop.h"

namespace engine {
namespace {

// Changed only by SetInBackground, so minimizing a window and leaving an app on a phone share one
// state.
bool isInBackground = false;

// Scancodes stand for places on the keyboard, not for letters: the key to the right of Tab gives
// Key::q on a French layout, too. The four ranges need both enums to count on without gaps:
// SDL_SCANCODE_C is two after A and becomes Key::a + 2. Keys not listed come out as Key::none,
// which TakeKey passes on like the rest.
Key KeyOf(SDL_Scancode code) {
  if (code >= SDL_SCANCODE_A && code <= SDL_SCANCODE_Z) return Key(int(Key::a) + code - SDL_SCANCODE_A);
  if (code >= SDL_SCANCODE_1 && code <= SDL_SCANCODE_9) return Key(int(Key::digit1) + code - SDL_SCANCODE_1);
  if (code >= SDL_SCANCODE_F1 && code <= SDL_SCANCODE_F12) return Key(int(Key::f1) + code - SDL_SCANCODE_F1);
  if (code >= SDL_SCANCODE_KP_1 && code <= SDL_SCANCODE_KP_9) return Key(int(Key::pad1) + code - SDL_SCANCODE_KP_1);
  switch (code) {
    // SDL puts 0 after 9, so it lies outside the range above; the same goes for the 0 of the
    // number pad.
    case SDL_SCANCODE_0:
      return Key::digit0;
    case SDL_SCANCODE_RETURN:
      return Key::enter;
    case SDL_SCANCODE_ESCAPE:
    // The back button of an Android device, which Open asks SDL to deliver as a key.
    case SDL_SCANCODE_AC_BACK:
      return Key::escape;
    case SDL_SCANCODE_BACKSPACE:
      return Key::backspace;
    case SDL_SCANCODE_TAB:
      return Key::tab;
    case SDL_SCANCODE_SPACE:
      return Key::space;
    case SDL_SCANCODE_MINUS:
      return Key::minus;
    case SDL_SCANCODE_EQUALS:
      return Key::equals;
    case SDL_SCANCODE_LEFTBRACKET:
      return Key::leftBracket;
    case SDL_SCANCODE_RIGHTBRACKET:
      return Key::rightBracket;
    case SDL_SCANCODE_BACKSLASH:
      return Key::backslash;
    case SDL_SCANCODE_SEMICOLON:
      return Key::semicolon;
    case SDL_SCANCODE_APOSTROPHE:
      return Key::apostrophe;
    case SDL_SCANCODE_GRAVE:
      return Key::backquote;
    case SDL_SCANCODE_COMMA:
      return Key::comma;
    case SDL_SCANCODE_PERIOD:
      return Key::period;
    case SDL_SCANCODE_SLASH:
      return Key::slash;
    case SDL_SCANCODE_CAPSLOCK:
      return Key::capsLock;
    case SDL_SCANCODE_PRINTSCREEN:
      return Key::printScreen;
    case SDL_SCANCODE_PAUSE:
      return Key::pause;
    case SDL_SCANCODE_INSERT:
      return Key::insert;
    case SDL_SCANCODE_HOME:
      return Key::home;
    case SDL_SCANCODE_PAGEUP:
      return Key::pageUp;
    case SDL_SCANCODE_DELETE:
      return Key::del;
    case SDL_SCANCODE_END:
      return Key::end;
    case SDL_SCANCODE_PAGEDOWN:
      return Key::pageDown;
    case SDL_SCANCODE_RIGHT:
      return Key::right;
    case SDL_SCANCODE_LEFT:
      return Key::left;
    case SDL_SCANCODE_DOWN:
      return Key::down;
    case SDL_SCANCODE_UP:
      return Key::up;
    case SDL_SCANCODE_KP_DIVIDE:
      return Key::padDivide;
    case SDL_SCANCODE_KP_MULTIPLY:
      return Key::padTimes;
    case SDL_SCANCODE_KP_MINUS:
      return Key::padMinus;
    case SDL_SCANCODE_KP_PLUS:
      return Key::padPlus;
    case SDL_SCANCODE_KP_ENTER:
      return Key::padEnter;
    case SDL_SCANCODE_KP_0:
      return Key::pad0;
    case SDL_SCANCODE_KP_PERIOD:
      return Key::padPeriod;
    case SDL_SCANCODE_LCTRL:
      return Key::leftControl;
    case SDL_SCANCODE_LSHIFT:
      return Key::leftShift;
    case SDL_SCANCODE_LALT:
      return Key::leftAlt;
    case SDL_SCANCODE_RCTRL:
      return Key::rightControl;
    case SDL_SCANCODE_RSHIFT:
      return Key::rightShift;
    case SDL_SCANCODE_RALT:
      return Key::rightAlt;
    default:
      return Key::none;
  }
}

// The window counts in its own units from the upper left; a screen with fine pixels has several to a unit.
Vec2 ToPixels(int x, int y) {
  // Both stay 0 if SDL cannot tell the size, and the check below then avoids dividing by it. In a
  // window of 1280x720 units on a screen of 2560x1440 pixels, (640, 180) becomes (1280, 1080): y
  // is turned round to count upwards.
  int width = 0, height = 0;
  SDL_GetWindowSize(GraphicsDevice::Window(), &width, &height);
  if (width <= 0 || height <= 0) return Vec2(0);
  return {float(x) * float(Screen::Width()) / float(width), float(Screen::Height()) * (1 - float(y) / float(height))};
}
// SDL gives fingers as fractions of the window from 0 to 1, so its size is not needed. On a screen
// 720 pixels high, y = 0.25 becomes 540.
Vec2 ToPixels(const SDL_TouchFingerEvent& finger) {
  return {finger.x * float(Screen::Width()), (1 - finger.y) * float(Screen::Height())};
}

// SDL counts left 1, middle 2, right 3; here right comes before middle. Further buttons just move
// down by one, so SDL's 4 becomes 3.
int MouseButton(uint8_t button) {
  return button == SDL_BUTTON_LEFT ? 0 : button == SDL_BUTTON_RIGHT ? 1 : button == SDL_BUTTON_MIDDLE ? 2 : button - 1;
}

// `place` is SDL's index in its present list of devices, which shifts as pads come and go. The pad
// is therefore attached under its instance id, which the later events for buttons, axes and
// removal carry. The device stays open until DetachPad closes it.
void AttachPad(int place) {
  SDL_GameController* device = SDL_GameControllerOpen(place);
  if (!device) return;
  // SDL may know no name and return null, which must not become a string.
  const char* name = SDL_GameControllerName(device);
  Pads::Attach({.id = SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(device)),
                .name = name ? name : "",
                .typeId = std::string(PadTypes::IdOf(SDL_GameControllerGetType(device))),
                .motors = SDL_GameControllerHasRumble(device) ? 2 : 0});
}

void DetachPad(int id) {
  Pads::Detach(id);
  // Null when AttachPad could not open the device; there is nothing to close then.
  if (SDL_GameController* device = SDL_GameControllerFromInstanceID(id)) SDL_GameControllerClose(device);
}

void TakePadButton(const SDL_ControllerButtonEvent& event) {
  static constexpr PadElement kButtons[] = {
      PadElement::south,      PadElement::east,         PadElement::west,          PadElement::north,
      PadElement::back,       PadElement::guide,        PadElement::start,         PadElement::leftStick,
      PadElement::rightStick, PadElement::leftShoulder, PadElement::rightShoulder, PadElement::up,
      PadElement::down,       PadElement::left,         PadElement::right};  // in SDL's order
  // SDL's number of the button is the index into the table, so its order must stay. Buttons beyond
  // the table, such as paddles, are ignored.
  if (event.button < std::size(kButtons))
    InputFeed::Pad(event.which, kButtons[event.button], event.state == SDL_PRESSED ? 1 : 0);
}

void TakePadAxis(const SDL_ControllerAxisEvent& event) {
  static constexpr PadElement kAxes[] = {PadElement::leftStickX,  PadElement::leftStickY,  PadElement::rightStickX,
                                         PadElement::rightStickY, PadElement::leftTrigger, PadElement::rightTrigger};
  if (event.axis >= std::size(kAxes)) return;
  // SDL counts a stick's y downwards, the game upwards: fully down is 32767 and becomes -1. As
  // SDL's range reaches -32768, a stick can go past 1 by a hair. Triggers run from 0 to 1.
  const bool pointsDown = event.axis == SDL_CONTROLLER_AXIS_LEFTY || event.axis == SDL_CONTROLLER_AXIS_RIGHTY;
  InputFeed::Pad(event.which, kAxes[event.axis], float(event.value) / (pointsDown ? -32767.0f : 32767.0f));
}

void TakeKey(const SDL_KeyboardEvent& event) {
  const Key key = KeyOf(event.keysym.scancode);
  if (event.type == SDL_KEYDOWN) {
    // A key held down sends more of these events; the flag tells them from the first press.
    InputFeed::KeyDown(key, event.repeat != 0);
  } else {
    InputFeed::KeyUp(key);
  }
}

void SetInBackground(bool into) {
  // Stores the new state and stops when it is the old one, so App hears of each change once, even
  // when several events report it.
  if (std::exchange(isInBackground, into) == into) return;
  if (into) InputFeed::CancelReleases();
  App::TellBackground(into);
}

// Losing the focus alone does not put the game in the background; only minimizing does. A window
// can come back from that restored or maximized, so both end it.
void TakeWindowEvent(uint8_t event) {
  switch (event) {
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return App::TellFocus(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
      return App::TellFocus(false);
    case SDL_WINDOWEVENT_MINIMIZED:
      return SetInBackground(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
      return SetInBackground(false);
    default:
      return;
  }
}

void TakeEvent(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      return App::Quit();
    case SDL_WINDOWEVENT:
      return TakeWindowEvent(event.window.event);
    case SDL_APP_WILLENTERBACKGROUND:
      return SetInBackground(true);
    case SDL_APP_DIDENTERFOREGROUND:
      return SetInBackground(false);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      return TakeKey(event.key);
    case SDL_TEXTINPUT:
      return InputFeed::Text(event.text.text);
    case SDL_MOUSEMOTION:
      return InputFeed::MouseTo(ToPixels(event.motion.x, event.motion.y));
    case SDL_MOUSEBUTTONDOWN:
      // The position goes first, so that the press counts where it happened even if no motion was
      // reported before it. The release below does the same.
      InputFeed::MouseTo(ToPixels(event.button.x, event.button.y));
      return InputFeed::MouseDown(MouseButton(event.button.button));
    case SDL_MOUSEBUTTONUP:
      InputFeed::MouseTo(ToPixels(event.button.x, event.button.y));
      return InputFeed::MouseUp(MouseButton(event.button.button));
    case SDL_MOUSEWHEEL:
      return InputFeed::Wheel(event.wheel.preciseY);
    case SDL_FINGERDOWN:
      return InputFeed::FingerDown(event.tfinger.fingerId, ToPixels(event.tfinger));
    case SDL_FINGERMOTION:
      return InputFeed::FingerTo(event.tfinger.fingerId, ToPixels(event.tfinger));
    case SDL_FINGERUP:
      // A call takes the screen, not the player the finger off it: nothing is tapped.
      if (isInBackground) return InputFeed::FingerCancelled(event.tfinger.fingerId);
      return InputFeed::FingerUp(event.tfinger.fingerId);
    case SDL_CONTROLLERDEVICEADDED:
      // `which` is an index in the list of devices here, but an instance id in the removal below.
      return AttachPad(event.cdevice.which);
    case SDL_CONTROLLERDEVICEREMOVED:
      return DetachPad(event.cdevice.which);
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
      return TakePadButton(event.cbutton);
    case SDL_CONTROLLERAXISMOTION:
      return TakePadAxis(event.caxis);
    default:
      return;
  }
}

// Remembers where the press began until the release, which may come many frames later, so it has
// to be called every frame. A tap may wander by less than a twentieth of the screen's height: 36
// pixels of 720.
bool WasTapped() {
  static Vec2 pressed{0};
  if (Input::MouseWentDown()) pressed = Input::MousePosition();
  return Input::MouseWentUp() && glm::distance(pressed, Input::MousePosition()) < float(Screen::Height()) / 20;
}

// A device that has its keyboard on the screen types only while that is asked for; a desk always does. The player may
// have put the keyboard away, to scroll and read: a tap on the field brings it back.
void FollowTextField() {
  if (!SDL_HasScreenKeyboardSupport()) return;
  static bool wasTyping = false;
  // WasTapped is called here rather than in the condition below, where it would be skipped at
  // times and could miss the start of a press.
  const bool isTyping = Input::IsTyping(), wasTapped = WasTapped();
  // Starting again while typing is already on brings back a keyboard that was put away.
  if (isTyping && (!wasTyping || wasTapped)) SDL_StartTextInput();
  if (!isTyping && wasTyping) SDL_StopTextInput();
  wasTyping = isTyping;
}

// A terminal that closes ends the game as SIGTERM does, which SDL reports like the window's cross. Under nohup it
// leaves the game alone.
void EndWithTerminal() {
  // With no new action given, sigaction only reads the present one. Any setting but the default
  // stays, which includes the ignored signal that nohup leaves behind.
  struct sigaction present {};
  sigaction(SIGHUP, nullptr, &present);
  if (present.sa_handler == SIG_DFL) std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
}

}  // namespace

void WindowEvents::Open() {
  // Fingers and mouse come apart: Input puts them together.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  // With labels off, SDL's first button is the lower one on every make of pad, as the table in
  // TakePadButton expects.
  SDL_SetHint(SDL_HINT_GAMECONTROLLER_USE_BUTTON_LABELS, "0");  // a button is known by its place
  // Otherwise a full-screen window that loses the focus would be minimized, and TakeWindowEvent
  // would put the game in the background.
  SDL_SetHint(SDL_HINT_VIDEO_MINIMIZE_ON_FOCUS_LOSS, "0");
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");  // it leads back in the game, not out of it
  SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
  // Without pads the game goes on. Those already plugged in arrive as added events, so nothing
  // needs to list them here.
  if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) Log::Warning(fmt::format("no game pads: {}", SDL_GetError()));
  EndWithTerminal();
  Tilt::Open();
}

void WindowEvents::Take() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) TakeEvent(event);
  FollowTextField();
}

bool WindowEvents::IsInBackground() {
  return isInBackground;
}
void WindowEvents::WaitForMore() {
  // Given no place to store it, SDL leaves the event in the queue for Take. The wait ends after
  // half a second at the latest.
  SDL_WaitEventTimeout(nullptr, 500);
}

}  // namespace engine
