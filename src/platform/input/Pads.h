// The game pads of the one player, read as if they were a single one. The keyboard is a pad, too: so everything that
// can be done with a pad can be tried on a desk.
#pragma once

#include <span>
#include <string>

#include "input/Key.h"
#include "input/PadElement.h"

namespace engine {

class Pads {
 public:
  struct Pad {
    int id = 0;
    std::string name;
    std::string typeId;  // see PadTypes; empty for an unknown make
    int motors = 0;
    bool isKeyboard = false;
  };

  static std::span<const Pad> Attached();  // in the order in which they were attached
  static const Pad* InUse();               // the one pressed or attached last; none without pads
  static float Value(PadElement element);  // the strongest of all pads
  static bool IsDown(PadElement element);  // triggers and sticks count as pressed from the half on
  static bool WentDown(PadElement element);

  // Runs one motor for a time; the others go on. 0 is the heavy one, 1 the light one.
  static void Rumble(int motor, float level, float seconds);
  static float RumbleLevel(int motor);

  // Attached at the first press of one of its keys, silent while a text field takes typing. Escape is no part of it.
  static void SetKeyboardIsPad(bool on);
  static bool HasKeyboard();  // also before its first key; one that is drawn on the screen is none
  static Key KeyOf(PadElement element, int side = 1);  // side -1: a stick to the left or down

  // For the window's events and for tests.
  static void Attach(Pad pad);
  static void Detach(int id);

  // For Input, which reads all devices at the start of a frame.
  static bool MustWait(int id, PadElement element, float value);  // a release that comes in the frame of its press
  static void Take(int id, PadElement element, float value);
  static void Advance();
};

}  // namespace engine
