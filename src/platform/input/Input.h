// What the player does with fingers, mouse and keyboard: the same for the whole of a frame. Positions are in pixels
// from the lower left corner.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "base/Math.h"
#include "input/Key.h"

namespace engine {

class Input {
 public:
  enum class Phase : uint8_t { began, moved, stationary, ended, cancelled };
  struct Touch {
    int finger = 0;        // small numbers from 0, used again
    bool isMouse = false;  // the left mouse button, which is a finger, too
    Phase phase = Phase::began;
    Vec2 position{0};
    Vec2 moved{0};       // since the last frame
    Vec2 start{0};       // where it came down
    uint32_t since = 0;  // the frame in which it came down: with its number it tells this touch from all others
  };

  // In the order in which they began. One that ended is listed once more, in that phase.
  static std::span<const Touch> Touches();        // fingers on the screen, then the mouse as a finger
  static std::span<const Touch> ScreenTouches();  // without the mouse: for what reads the mouse itself

  // The first finger on the screen moves the mouse and is its left button.
  static Vec2 MousePosition();
  static bool MouseWentDown(int button = 0);  // 0 left, 1 right, 2 middle
  static bool IsMouseDown(int button = 0);
  static bool MouseWentUp(int button = 0);
  static float Wheel();  // a little more than 0.1 for each notch, forward is positive

  static bool WentDown(Key key);
  static bool IsDown(Key key);  // also when it was down for a moment only within this frame

  // What was typed since the last frame, with "\b" for each backspace and "\n" for Return. A text field asks each frame
  // while it takes typing. Its first answer is empty: what opened the field is not typed into it.
  static std::string_view Typed(const void* field);
  static bool IsTyping();  // a field asked in this frame or the last one

  // Takes over what the devices reported since the last frame: the first thing in a frame.
  static void Advance();
};

}  // namespace engine
