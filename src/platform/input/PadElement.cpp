/*
 * Names a pad element by using its number as the place in a table, which therefore has to keep the
 * order of PadElement. The assertion compares lengths only. PadElement::count and anything above
 * it give an empty name.
 */
#include "input/PadElement.h"

namespace engine {

std::string_view PadElementName(PadElement element) {
  static constexpr std::string_view kNames[] = {
      "Left Stick X", "Left Stick Y", "Right Stick X", "Right Stick Y",     "Left Trigger",       "Right Trigger",
      "Lower Button", "Right Button", "Left Button",   "Upper Button",      "Left Shoulder",      "Right Shoulder",
      "Back",         "Start",        "Guide",         "Left Stick Button", "Right Stick Button", "Up",
      "Right",        "Down",         "Left"};
  static_assert(std::size(kNames) == size_t(PadElement::count));
  return element < PadElement::count ? kNames[size_t(element)] : std::string_view();
}

}  // namespace engine
