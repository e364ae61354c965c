// How a button is shown to the player: as one letter of a font of signs, or by its name.
#pragma once

#include <string>

#include "input/Actions.h"

namespace engine {
class Font;
}

namespace game {

struct ControlLabel {
  const engine::Font* glyphFont = nullptr;  // none: the text is a name
  std::string text;
  engine::InputSource controllerType = engine::InputSource::keyboard;  // `pad` also for the keys that act as one
};

}  // namespace game
