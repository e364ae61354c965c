// The wares that destroyed ships have dropped in this scene. They have no place: any ship may pick them up.
#pragma once

#include <vector>

#include "economy/trade/eWare.h"
#include "scene/Behaviour.h"

namespace game {

class SpaceCargo : public engine::Behaviour {
  BEHAVIOUR(SpaceCargo, Behaviour)

 public:
  static void Init();
  static void Drop(eWare ware);
  static eWare Get();  // takes one by chance; `num` when there is none

  void OnCreate() override;

 private:
  std::vector<eWare> spaceCargo;
  static inline engine::Ref<SpaceCargo> instance;
};

}  // namespace game
