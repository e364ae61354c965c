// What the devices report: the window's events and tests write here, and the game reads it from the next frame on in
// Input and Pads. A press, a move and a release that come within one frame are read in three.
#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <string_view>

#include "base/Math.h"
#include "input/Key.h"
#include "input/PadElement.h"

namespace engine {

struct InputEvent {
  enum class Type : uint8_t {
    keyDown,
    keyUp,
    text,
    mouseTo,
    mouseDown,
    mouseUp,
    wheel,
    fingerDown,
    fingerTo,
    fingerUp,
    fingerCancelled,
    pad
  };
  Type type;
  int64_t id = 0;  // key, mouse button, finger or pad
  Vec2 position{0};
  float value = 0;
  PadElement element = {};
  std::string text = {};
};

class InputFeed {
 public:
  static void KeyDown(Key key, bool repeated = false);
  static void KeyUp(Key key);
  static void Text(std::string_view text);  // what keys typed, but for Backspace and Return

  static void MouseTo(Vec2 position);
  static void MouseDown(int button = 0);
  static void MouseUp(int button = 0);
  static void Wheel(float notches);

  // `touch` is any number that tells this finger from the others that are down.
  static void FingerDown(int64_t touch, Vec2 position);
  static void FingerTo(int64_t touch, Vec2 position);
  static void FingerUp(int64_t touch);
  static void FingerCancelled(int64_t touch);
  static void CancelReleases();  // the fingers that were lifted since the last frame have not tapped

  // Sticks from -1 to 1 (up and right are positive), triggers and buttons from 0 to 1.
  static void Pad(int pad, PadElement element, float value);

 private:
  friend class Input;
  static std::deque<InputEvent>& Queue();
};

}  // namespace engine
