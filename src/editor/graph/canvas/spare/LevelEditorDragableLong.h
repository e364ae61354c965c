// Lets the node on its object be dragged after a long press.
#pragma once

#include "ui/buttons/MUI_LongPress_CallFunction.h"

namespace game {

class LevelEditorDragableLong : public MUI_LongPress_CallFunction {
  BEHAVIOUR(LevelEditorDragableLong, MUI_LongPress_CallFunction)

 public:
  void LongPress() override;
};

}  // namespace game
