// Offers all kinds of ammunition that fit one weapon of the shown ship. What is still loaded is taken in payment.
#pragma once

#include "combat/weapons/eMissile.h"
#include "economy/hangar/CardList.h"

namespace game {

class Cannon;
class Missile;
class MissileTag;

class AmmoShop : public CardList {
  BEHAVIOUR(AmmoShop, CardList)

 public:
  static void SetCannon(Cannon* c);
  static float GetMissilePrice(const Missile& m);  // of one piece, with the player's skill
  static float GetMissilePrice(eMissile mt);
  static void Reload(eMissile mt, int price);

  void Rebuild() override;
  void OnCreate() override { instance = this; }
  void OnFrame() override;

  static inline Ref<AmmoShop> instance;
  static inline Ref<Cannon> cannon;

  Ref<SceneObject> closeButton;
  Ref<MissileTag> tagTemplate;

 private:
  void Close();
};

}  // namespace game
