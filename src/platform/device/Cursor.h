// The mouse cursor of a desktop. Without a window there is none.
#pragma once

namespace engine {

class Cursor {
 public:
  static void SetVisible(bool visible);
  static void SetConfined(bool confined);  // it cannot leave the window
};

}  // namespace engine
