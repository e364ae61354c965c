// A card of the ship's weapons: a weapon with its ammunition and damage, or an empty mount.
#pragma once

#include "ui/common/Common.h"

namespace game {

class Cannon;
class HardPoint;

class CannonTag : public Behaviour {
  BEHAVIOUR(CannonTag, Behaviour)

 public:
  static constexpr float hardpointExtaLineHeight = 1;

  static std::string GetName(const Cannon& c);
  static std::string GetIcon(const Cannon& c);
  static void PrintAmmoInfo(const Cannon& c, const Ref<Text3D>& load, const Ref<Text3D>& damage);
  static void Explain(const Cannon& c);

  void SetupEmptyHardPoint(HardPoint& hp);
  void Setup(Cannon& c, HardPoint* h);
  void Print();
  float GetHeight() const { return height; }
  void ChangeCannon();
  void LoadAmmo();
  void UpdateInfoWindow();

  void OnFrame() override;

  bool shortVersion = false;  // without the line of a weapon's mount
  float lineHeight = 1.5f;
  float width = 0;
  // The card's place is its top. The line of the mount hangs from there, the weapon's part below it.
  Ref<SceneObject> mountLine, weaponPart;
  Ref<MeshRenderer> frame, icon;
  Ref<SceneObject> warningSign;
  Ref<Text3D> textName, textAmount, textDamage, textHardPoint;
  Ref<SceneObject> changeButton, reloadButton;
  Ref<SceneObject> mountWindow, ammoWindow;

 private:
  void Arrange(bool withMountLine);
  void Open(const Ref<SceneObject>& window);

  Ref<Cannon> cannon;
  Ref<HardPoint> hardPoint;
  float height = 0;
  bool isMarked = false;  // its window is open
};

}  // namespace game
