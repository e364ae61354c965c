// The looks of a control. Each is a material; groups say which belong together.
#pragma once

#include "ui/common/Common.h"

namespace game {

namespace UI {

NAMED_ENUM(InteractionState, Normal, Active, Disabled)

struct MaterialStateGroup {
  InteractionState state = InteractionState::Normal;
  MaterialPtr material;
};

struct MaterialGroup {
  std::string name;
  std::vector<MaterialStateGroup> states;
};

}  // namespace UI

struct UIMaterialInteractionBehaviour {
  std::vector<UI::MaterialGroup> groups;
};

}  // namespace game
