// A pointer that drags the contents of a scroll view, or one of its bars: which of them is settled where the drag
// begins.
#pragma once

#include <array>

namespace game {

class MUI_ClippedScroll;

class MUI_ClippedScroll_Drag {
 public:
  void Step(MUI_ClippedScroll& view);  // for one frame of the drag
  void End();
  void Release() {  // the view is switched off, maybe for a moment
    if (ofContents == this) ofContents = nullptr;
  }
  void OnBarDown(int axis, bool down) { isBarDown[size_t(axis)] = down; }

  static bool IsAnyOfContents() { return ofContents; }

 private:
  static constexpr int kNoBar = -1;

  bool Begin(const MUI_ClippedScroll& view);

  std::array<bool, 2> isBarDown{};  // across, along
  int bar = kNoBar;                 // the axis of the one that is dragged
  bool isRunning = false, isOutside = false;

  static inline const MUI_ClippedScroll_Drag* ofContents = nullptr;  // the one that moves a view's contents
};

}  // namespace game
