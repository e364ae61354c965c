// The variants of one kind of unit that a nation has.
#pragma once

#include <vector>

#include "combat/squadrons/eqType.h"
#include "scene/Behaviour.h"
#include "state/nations/eNation.h"

namespace game {

class EquipmentList : public engine::Behaviour {
  BEHAVIOUR(EquipmentList, Behaviour)

 public:
  engine::SceneObject* Get() const;  // one of them, by chance
  bool Fit(eNation n, eqType t) const { return nation == n && type == t; }
  void UpdateName();

  eNation nation = eNation::player;
  eqType type = eqType::fighter;
  std::vector<engine::Ref<engine::SceneObject>> templates;
};

}  // namespace game
