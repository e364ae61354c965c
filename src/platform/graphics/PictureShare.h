// Beside a camera that draws into one picture with others: what of it is its own. So what is near can be drawn first,
// and what lies far behind it only where that is seen.
#pragma once

#include "base/Math.h"
#include "scene/Component.h"

namespace engine {

class PictureShare : public Component {
  COMPONENT(PictureShare, Component)
 public:
  Vec2 depths{0, 1};                          // of the picture's depth, the nearest first; cameras may part it
  int firstQueue = 0, lastQueue = INT32_MAX;  // the materials that it draws
};

}  // namespace engine
