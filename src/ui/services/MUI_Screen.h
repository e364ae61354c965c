// The screen's size in pixels, which stays landscape once a landscape size was seen.
#pragma once

namespace game {

class MUI_Screen {
 public:
  static int width();
  static int height();
  static int Checksum();  // differs when the size does

 private:
  static int Side(int side, int other, const char* whenSwapped);

  static inline bool wasLandscape = false;
};

}  // namespace game
