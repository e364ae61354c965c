// Guide lines for laying out a window. Whoever builds the window snaps objects onto them; the guide goes when its scene
// starts.
#pragma once

#include "ui/common/Common.h"

namespace game {

struct MUI_window_grid_line {
  enum class eAlign { center_vertical, center_horizontal, left, right, top, bottom };

  eAlign alignTo = eAlign::center_vertical;
  float margin = 0;  // inwards from an edge; to the right or up from the middle
  Color color;
  std::string pos;
  Ref<SceneObject> alignObject;  // stands beside the window
};

class MUI_window_grid : public Behaviour {
  BEHAVIOUR(MUI_window_grid, Behaviour)

 public:
  // Notes where each line is in its `pos`, and snaps its object onto it, once. The lines are measured on the parent.
  void Align();
  void OnStart() override { SceneObject::Destroy(this); }

  std::string linesName;
  bool draw = true;  // off: the guide does nothing
  std::vector<MUI_window_grid_line> lines;
};

}  // namespace game
