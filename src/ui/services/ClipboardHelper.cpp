/*
 * Hands out the clipboard's text as the engine reports it.
 */
#include "ui/services/ClipboardHelper.h"

#include "device/Clipboard.h"

namespace game {

std::string ClipboardHelper::clipBoard() {
  return engine::Clipboard::Text();
}

}  // namespace game
