// The screen's size in pixels, which stays landscape once a landscape size was seen.
#pragma once

namespace game {

class MUI_Screen {
 public:
  static int width();
  static int height();

 private:
  static inline bool wasLandscape = false;
};

}  // namespace game
