/*
 * Finds the name of a key in one of three ways: a switch for control keys, a table for the keys
 * from Key::up on, and the key's own number, read as a character, for those that print. The views
 * point to constant text, so they stay valid.
 */
#include "input/Key.h"

namespace engine {
namespace {

// Must follow the order of Key from Key::up on, as the place in the table is the key's distance
// from there. The assertion below notices a missing name, but not two that are swapped.
constexpr std::string_view kSilentKeys[] = {"Up Arrow",    "Down Arrow", "Left Arrow",  "Right Arrow",  "Insert",
                                            "Home",        "End",        "Page Up",     "Page Down",    "F1",
                                            "F2",          "F3",         "F4",          "F5",           "F6",
                                            "F7",          "F8",         "F9",          "F10",          "F11",
                                            "F12",         "Left Shift", "Right Shift", "Left Control", "Right Control",
                                            "Left Alt",    "Right Alt",  "Caps Lock",   "Print Screen", "Pause",
                                            "Keypad 0",    "Keypad 1",   "Keypad 2",    "Keypad 3",     "Keypad 4",
                                            "Keypad 5",    "Keypad 6",   "Keypad 7",    "Keypad 8",     "Keypad 9",
                                            "Keypad .",    "Keypad +",   "Keypad -",    "Keypad *",     "Keypad /",
                                            "Keypad Enter"};
static_assert(std::size(kSilentKeys) == size_t(Key::count) - size_t(Key::up));

constexpr std::string_view kPrinting = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ',-./;=[\\]`";

}  // namespace

std::string_view KeyName(Key key) {
  switch (key) {
    case Key::backspace:
      return "Backspace";
    case Key::tab:
      return "Tab";
    case Key::enter:
      return "Return";
    case Key::escape:
      return "Escape";
    case Key::space:
      return "Space";
    case Key::del:
      return "Delete";
    default:
      break;
  }
  if (key >= Key::up) return key < Key::count ? kSilentKeys[size_t(key) - size_t(Key::up)] : std::string_view();
  // Letters are numbered as small ones but shown as capitals: 'c' is 99, 99 - 97 + 65 gives 67,
  // 'C', found at place 12 of kPrinting.
  const char sign = char(key >= Key::a && key <= Key::z ? int(key) - 'a' + 'A' : int(key));
  const size_t place = key == Key::none ? std::string_view::npos : kPrinting.find(sign);
  return place == std::string_view::npos ? std::string_view() : kPrinting.substr(place, 1);
}

}  // namespace engine
