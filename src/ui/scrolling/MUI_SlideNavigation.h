// The dots below swiped pages; that of the present page is lit.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_SlideNavigation : public Behaviour {
  BEHAVIOUR(MUI_SlideNavigation, Behaviour)

 public:
  void Build(int dots);
  void Set(int idx);
  void Clear();

  Ref<MeshRenderer> dot;  // shows all of them
  float size = 1;         // half of a dot's side
  float offset = 2;       // between two dots
};

}  // namespace game
