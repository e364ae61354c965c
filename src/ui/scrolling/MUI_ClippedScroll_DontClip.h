// Marks what a scroll view draws in full even over its edges.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_ClippedScroll_DontClip : public Behaviour {
  BEHAVIOUR(MUI_ClippedScroll_DontClip, Behaviour)

 public:
  bool isOverlay = false;  // with all below it, it is no part of the contents, either
};

}  // namespace game
