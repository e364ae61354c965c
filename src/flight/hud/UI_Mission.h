// The flight's display by role: each call goes to all items of a kind, of which there may be any number.
#pragma once

#include "flight/hud/UI_Mission_Item.h"

namespace game {

class UI_Mission {
 public:
  static void Register(UI_Mission_Item& item);

  static void Show(eUIMissionItem type, bool visible);
  static void Hide(eUIMissionItem type) { Show(type, false); }
  static void UpdateTemperature(eUIMissionItem type, float temp, bool hideIfTempZero);  // fills bars, 0..1
  static void UpdateText(eUIMissionItem type, int ammo, bool hideParentIfAmmoZero);
  static void ChangeColor(eUIMissionItem type, Color color);
  static void SetTextColor(Color color);  // of all kinds

 private:
  static auto ItemsOf(eUIMissionItem type);

  static inline std::vector<Ref<UI_Mission_Item>> items;  // the slots of earlier scenes are used again
};

}  // namespace game
