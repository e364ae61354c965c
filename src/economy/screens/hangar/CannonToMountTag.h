// A card of the weapons that fit a mount. At a station with a shipyard it mounts its weapon, fully loaded.
#pragma once

#include "ui/common/Common.h"

namespace game {

class Cannon;
class HardPoint;

class CannonToMountTag : public Behaviour {
  BEHAVIOUR(CannonToMountTag, Behaviour)

 public:
  static int GetMountPrice(const Cannon& c);

  void Setup(Cannon& c, HardPoint& h);
  float GetHeight() const { return lineHeight; }
  void UpdateInfoWindow();
  void MountCannon();

  Ref<MeshRenderer> frame, icon;
  Ref<Text3D> textName, textAmount, textDamage, mountPrice;
  Ref<SceneObject> mountButton, textMounted, closeButton;
  float lineHeight = 1.5f;

 private:
  Ref<Cannon> cannon;
  Ref<HardPoint> hardPoint;
};

}  // namespace game
