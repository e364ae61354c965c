// Gives parts of a model the colour of a nation as their second paint.
#pragma once

#include "state/nations/eNation.h"
#include "ui/common/Common.h"

namespace game {

class ApplyNationColors : public Behaviour {
  BEHAVIOUR(ApplyNationColors, Behaviour)

 public:
  void SetNation(eNation n);

  float mul = 1;  // for all four channels
  std::vector<Ref<Renderer>> partToPaint;
};

}  // namespace game
