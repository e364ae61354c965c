// Pieces that several screens of the hangar have.
#pragma once

#include "ui/builders/Build.h"
#include "ui/common/MUI_Sound.h"

namespace game {

namespace hangar {

struct Pager {
  Ref<Text3D> name, details;
};
Area BuildArrows(Area area, const Press& previous, const Press& next);  // returns what lies between them
Pager BuildPager(const Area& area, const Press& previous, const Press& next);

struct PricedButton {
  Ref<SceneObject> button;
  Ref<Text3D> price;
};
PricedButton BuildPricedButton(const Area& area, const Face& face, const Press& press, Letters size = Letters::row);
void SetSound(const PricedButton& button, UiSound sound);  // of a click that pays at once

// Takes taps and the pad's selection, but is not drawn. The area is that of its object.
Area BuildTouchArea(const Area& area, std::string_view name, const Press& press);

// A list that stands over the open scene, where an idle track would be a stray line.
Build::List BuildOpenList(const Area& area);

void BuildValues(const Area& area);  // the panel with all values of the shown ship

// The cards of the shown ship's weapons. Without the two windows they have no buttons.
void BuildWeaponList(const Area& area, SceneObject* mountWindow = nullptr, SceneObject* ammoWindow = nullptr);

}  // namespace hangar
}  // namespace game
