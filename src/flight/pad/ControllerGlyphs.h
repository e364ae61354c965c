// Which letter of which font of signs shows a button, for each make of pad. Makes and their elements go by the ids of
// PadTypes; a make that is not listed gets the signs of the common layout.
#pragma once

#include <optional>

#include "flight/pad/ControlLabel.h"

namespace game {

class ControllerGlyphs {
 public:
  static void Init();  // loads the fonts
  // None for what is no part of a pad, and for a part that the make lacks.
  static std::optional<ControlLabel> GetGlyph(const engine::Binding& elem, std::string_view hardwareTypeGuid);
};

}  // namespace game
