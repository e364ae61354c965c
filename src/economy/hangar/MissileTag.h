// A card of the ammunition shop: one kind of ammunition, what it does, and the price of a load.
#pragma once

#include "ui/common/Common.h"

namespace game {

class Missile;

class MissileTag : public Behaviour {
  BEHAVIOUR(MissileTag, Behaviour)

 public:
  void Setup(Missile& m, int p, bool changeAmmo, int amount);
  float GetHeight() const { return lineHeight; }
  void Reload();

  Ref<MeshRenderer> frame, icon;
  Ref<Text3D> textName, textDescription, textDamage, reloadPrice;
  Ref<SceneObject> reloadButton;
  float lineHeight = 1.5f;

 private:
  void PrintMissileData(int amount);

  Ref<Missile> missile;  // its template
  int price = 0;
};

}  // namespace game
