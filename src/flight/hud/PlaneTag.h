// A row of the ship list: names a ship, lets the player fly it, and gives its pilot orders.
#pragma once

#include "ui/common/Common.h"

namespace game {

class AIPilot;
class PlaneBody;

class PlaneTag : public Behaviour {
  BEHAVIOUR(PlaneTag, Behaviour)

 public:
  enum Button { kFighters, kCapitalShips, kProjectiles, kSpare, kSendOut, kSelect, kButtons };

  void SetPlane(PlaneBody* pb);
  void UpdateColors();
  void PressButton(int i);

  Ref<Text3D> tn, ts;  // its name and type
  Ref<Renderer> picture, hp;
  std::array<Ref<SceneObject>, kButtons> buttons;
  std::array<Ref<SceneObject>, kSpare> signs;  // of the orders
  std::array<Ref<Renderer>, kSpare> ticks;
  Ref<SceneObject> jumpedOutInfo;
  Ref<SceneObject> selector;  // one for all rows: the frame around the ship that is flown
  Color colorCurrent{1, 1, 1, 1}, colorOther{0.7f, 0.8f, 1, 1};

 private:
  static constexpr float grey = 0.5f;  // the opacity of an order's sign while it is off; its word stays readable

  bool* Order(int i) const;  // none for other buttons
  Routine FlyAwayQuestion();

  Ref<PlaneBody> planeBody;
  Ref<AIPilot> aiPilot;  // none once it was sent home
};

}  // namespace game
