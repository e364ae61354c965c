// Hides its object once the store holds a key.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_HideWhenKeyPresent : public Behaviour {
  BEHAVIOUR(MUI_HideWhenKeyPresent, Behaviour)

 public:
  void OnStart() override;

  std::string keyID = "Offer3";
};

}  // namespace game
