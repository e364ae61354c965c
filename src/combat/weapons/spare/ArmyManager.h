// Which units a nation has, by kind. It is made at the first question and outlasts every scene.
#pragma once

#include "combat/weapons/spare/EquipmentList.h"

namespace game {

class ArmyManager : public engine::Behaviour {
  BEHAVIOUR(ArmyManager, Behaviour)

 public:
  static constexpr const char* kTemplate = "_PARAMETERS/ArmyManager";

  static void Init();
  static bool HasNation(eNation nation);
  static bool Has(eNation nation, eqType type) { return Find(nation, type); }
  static engine::SceneObject* Get(eNation nation, eqType type);  // a template; none, and an error line, without one

 private:
  void InitLocal();
  static const EquipmentList* Find(eNation nation, eqType type);

  std::vector<engine::Ref<EquipmentList>> data;
  static inline engine::Ref<ArmyManager> instance;
};

}  // namespace game
