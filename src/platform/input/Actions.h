// The things a player can do, by name, each bound to several keys, buttons and sticks.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "base/Name.h"
#include "input/Key.h"
#include "input/PadElement.h"

namespace engine {

enum class InputSource : uint8_t { keyboard, mouse, pad };
// The pointer's place moves no action by itself: a binding to it says that its reader may follow the pointer.
enum class MouseElement : uint8_t { leftButton, rightButton, middleButton, wheel, pointerX, pointerY };

struct Binding {
  InputSource source = InputSource::pad;
  int element = 0;      // a Key, MouseElement or PadElement
  bool isAxis = false;  // a stick's whole way, the wheel or the pointer; all else is a button
  int direction = 1;    // the side to which it pushes the action's value; -1 turns an axis round
  bool isEnabled = true;

  static Binding Of(Key key, int direction = 1);
  static Binding Of(MouseElement element, int direction = 1);
  static Binding Of(PadElement element, int direction = 1);

  bool operator==(const Binding&) const = default;
  std::string_view ElementName() const;  // "Left Mouse Button", "Left Shift"
  float Value() const;                   // -1..1, as the player moves it now
};

class Actions {
 public:
  struct Texts {
    std::string name, positive, negative;  // shown to players; the last two name the sides of an axis
  };

  static void Define(Name action, std::vector<Binding> bindings, Texts texts = {});
  static bool Has(Name action);

  static float Value(Name action);     // -1..1
  static bool IsDown(Name action);     // pushed at least half the way to its positive side
  static bool WentDown(Name action);   // in this frame
  static bool IsFromPad(Name action);  // a pad was the last to move it

  static std::span<const Binding> Bindings(Name action);
  static void Bind(Name action, std::vector<Binding> bindings);
  static const Texts& GetTexts(Name action);
  static void SetTexts(Name action, Texts texts);

  // What is switched off moves no action any more: a phone's player has neither keyboard nor mouse.
  static void SetEnabled(InputSource source, bool isEnabled);
  static bool IsEnabled(InputSource source);

  static void Advance();
};

}  // namespace engine
