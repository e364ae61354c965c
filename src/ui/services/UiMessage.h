// The messages by which controls talk to each other.
#pragma once

#include "base/Name.h"

namespace game {

struct UiMessage {
  // For the tables of behaviours, which may be filled before the names below exist.
  static constexpr const char* kTextChanged = "TextChanged";

  static inline const engine::Name Down{"Down"}, Up{"Up"}, Click{"Click"};  // from the player's finger
  static inline const engine::Name TextChanged{kTextChanged};               // the text of this object was set
  static inline const engine::Name Calculate{"Calculate"};                  // its size or content was
  static inline const engine::Name BreakNow{"BreakNow"};                    // its text must be wrapped now
  static inline const engine::Name ContentsChanged{"ContentsChanged"};      // what the scroll view shows was
};

}  // namespace game
