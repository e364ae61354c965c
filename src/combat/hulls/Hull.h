// Stand-in: the part of a ship, station or building that takes damage.
#pragma once

#include "base/EnumNames.h"
#include "scene/Behaviour.h"

namespace game {

NAMED_ENUM(eParty, none, friend_, enemy)  // friend_ is the player's side

class Hull : public engine::Behaviour {
  BEHAVIOUR(Hull, Behaviour)

 public:
  // On the object or its nearest ancestor; none, and an error line, without one.
  static Hull* Get(const engine::SceneObject* node);

  int GetHP() const { return std::min(HP, maxHP); }
  void SetHP(int i) { HP = std::min(i, maxHP); }
  float GetDamage() const { return 1 - float(HP) / float(std::max(maxHP, 1)); }
  bool IsAlive() const { return HP > 0; }
  void ApplyDamagePercent(int p) { HP = std::max(1, HP * (100 - p) / 100); }  // never destroys
  void HitNoArmor(float dam);
  void SetParty(eParty p) { party = p; }
  void OnCreate() override { HP = maxHP; }

  eParty party = eParty::enemy;
  int maxHP = 100;
  int HP = 100;
};

}  // namespace game
