// Chooses what the paint screen works on, one of the ship's colours or a place for a decal, and shows what it is now.
#pragma once

#include "economy/paint/PlaneColorSetup.h"
#include "ui/common/Common.h"

namespace game {

class ColorTypePick : public Behaviour {
  BEHAVIOUR(ColorTypePick, Behaviour)

 public:
  void Click();
  void SetColor();                     // as the shown ship has it; for a decal, its picture
  static void SetColor(Color colour);  // of the one that was picked last

  void OnEnable() override { Run(FollowShip()); }

  eColorSetup type = eColorSetup::colorA1;
  Ref<Renderer> color;         // the swatch, or the picture
  Ref<SceneObject> selection;  // the frame that shows while it is the one picked
  static inline Ref<ColorTypePick> instance;

 private:
  Routine FollowShip();
};

}  // namespace game
