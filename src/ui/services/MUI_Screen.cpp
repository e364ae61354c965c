/*
 * Reports the screen's sides, and swaps them when a screen that was once wider than high is now
 * higher than wide.
 */
#include "ui/services/MUI_Screen.h"

#include "base/Log.h"
#include "graphics/Screen.h"

namespace game {

int MUI_Screen::width() {
  return Side(engine::Screen::Width(), engine::Screen::Height(), "width returns height");
}

int MUI_Screen::height() {
  return Side(engine::Screen::Height(), engine::Screen::Width(), "height returns width");
}

int MUI_Screen::Side(int side, int other, const char* whenSwapped) {
  const int screenWidth = engine::Screen::Width(), screenHeight = engine::Screen::Height();
  if (screenWidth > screenHeight) wasLandscape = true;
  // Once 1920 x 1080 was seen, 1080 x 1920 still gives a width of 1920; a square needs no swap.
  if (!wasLandscape || screenHeight <= screenWidth) return side;
  engine::Log::Info(fmt::format("MUI_Screen - {}", whenSwapped));
  return other;
}

int MUI_Screen::Checksum() {
  // Sizes stay distinct as long as the width is below 65536.
  return engine::Screen::Width() + 65536 * engine::Screen::Height();
}

}  // namespace game
