// Stand-in: lets the player arrange the flight's controls. While it is open, the back key is its own.
#pragma once

#include "core/services/MUI_data.h"
#include "scene/Behaviour.h"

namespace game {

class IngameUIEditor : public engine::Behaviour {
  BEHAVIOUR(IngameUIEditor, Behaviour)

 public:
  static bool IsEditing() { return MUI_data::isEditingLayout; }
  void OnEnable() override { MUI_data::isEditingLayout = true; }
  void OnDisable() override { MUI_data::isEditingLayout = false; }
};

}  // namespace game
