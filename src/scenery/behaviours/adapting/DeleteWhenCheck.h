// Removes its object when a switch of the settings is on.
#pragma once

#include "core/services/MUI_data.h"
#include "scene/Behaviour.h"

namespace game {

class DeleteWhenCheck : public engine::Behaviour {
  BEHAVIOUR(DeleteWhenCheck, Behaviour)

 public:
  void OnStart() override;

  eCheck check = eCheck::_unused0;
  bool notChecked = false;  // when it is off instead
};

}  // namespace game
