// A square of the paint screen: a colour of the palette, one of the player's own, or a decal.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PaintDecalList;

class ColorButton : public Behaviour {
  BEHAVIOUR(ColorButton, Behaviour)

 public:
  void SetOwner(PaintDecalList& l);
  void SetCustomColor() { isCustomColor = true; }
  void SetTextureName(std::string tn) { textureName = std::move(tn); }
  void SetPaintColor(Color colour);
  void SetDecal(int d);
  Color GetColor() const { return currColor; }
  void Locked(bool b);
  void Click();

  void OnCreate() override { Locked(false); }

  Ref<SceneObject> closeOnClick;  // after a colour was picked
  Ref<Renderer> colorR, decalR;
  Ref<SceneObject> padlock;

 private:
  Ref<PaintDecalList> owner;
  Color currColor;
  int decal = -10;  // negative on a colour's button
  std::string textureName;
  bool isCustomColor = false;
};

}  // namespace game
