// The two tabs of the ships' screen. It opens at the offers, or at the sale where nothing is on offer.
#pragma once

#include "ui/common/Common.h"

namespace game {

namespace UI {
class RadioGroup;
}

class ShipsPage : public Behaviour {
  BEHAVIOUR(ShipsPage, Behaviour)

 public:
  enum Tab { kOffers, kSale };

  void ShowTab(int tab);
  void OnEnable() override;
  void OnDisable() override;

  Ref<UI::RadioGroup> tabs;
  Ref<SceneObject> offers, sale;
};

}  // namespace game
