/*
 * Lays out pieces shared by hangar screens by cutting strips off an Area and putting buttons,
 * labels and bars into them. Left, Right, Top and Bottom shrink the area they are called on, so
 * the order of the cuts is the layout, and whatever fills the remainder has to come last. Labels
 * for ship data and prices start empty: they go to a ShipCaption or ParamTag on the same panel or
 * row, or back to the caller.
 */
#include "economy/screens/base/HangarParts.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/base/BuildHangar.h"
#include "economy/screens/hangar/ParamTag.h"
#include "economy/screens/hangar/ShipCaption.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/controls/Progressbar.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

void BuildShipPager(const Area& area) {
  SceneObject& object = Build::Spot(area, "Pager");
  // The inner lambda holds only the member pointer and looks the instance up at the moment of the
  // press. The pager can therefore be built before a PlayerShipsInBase exists, and a press without
  // one does nothing.
  const auto page = [&object](void (PlayerShipsInBase::*turn)()) {
    return Press(&object, [turn] {
      if (PlayerShipsInBase::instance) (*PlayerShipsInBase::instance.*turn)();
    });
  };
  const hangar::Pager pager = hangar::BuildPager(area.On(object), page(&PlayerShipsInBase::ShowPrewPlane),
                                                 page(&PlayerShipsInBase::ShowNextPlane));
  auto& caption = object.Add<ShipCaption>();
  caption.shipName = pager.name;
  caption.shipDetails = pager.details;
}

namespace hangar {

// The area is taken by value: the two cuts narrow this copy, which is returned, while the caller's
// own area keeps its width.
Area BuildArrows(Area area, const Press& previous, const Press& next) {
  ControllerSelectable::Shortcut(Build::IconButton(area.Left(0.96f), "window/previous", previous),
                                 eAction::UI_Action_Prev);
  ControllerSelectable::Shortcut(Build::IconButton(area.Right(0.96f), "window/next", next), eAction::UI_Action_Next);
  return area;
}

Pager BuildPager(const Area& area, const Press& previous, const Press& next) {
  const Area panel = Build::Panel(BuildArrows(area, previous, next));
  Area lines = panel.Middle({panel.Width() + 0.4f, 0.9f});
  // The name takes 0.5 of the 0.9 height, and the details get the 0.4 that is left.
  Text3D& name = Build::Label(lines.Top(0.5f, 0), "", {Letters::row, Tone::text, true, Build::kMiddle});
  return {name, Build::Label(lines, "", {Letters::label, Tone::second, false, Build::kMiddle})};
}

// The frame is built with an empty text because the caption and the price need labels of their
// own, one above the other. The face's text still becomes the object's name.
PricedButton BuildPricedButton(const Area& area, const Face& face, const Press& press, Letters size) {
  const bool isMain = face.look == FrameLook::accent;
  SceneObject& button = Build::Button(area, {.text = {}, .look = face.look}, press).Object();
  button.SetName(face.text);
  Area inside = Area(button, area.Size()).Inside(0.08f);
  const Tone tone = isMain ? Tone::onAccent : Tone::text;
  if (!face.icon.empty()) Build::Icon(inside.Left(0.95f, 0.15f).Right(0.55f), face.icon, tone);
  // Room is given up on the right as well, or the centred texts would sit further off the button's
  // middle.
  if (!face.icon.empty()) inside.Right(0.6f, 0);
  // The price gets the lower 44 percent: of an inner height of 1 it takes 0.44 and leaves 0.56 to
  // the caption.
  const Area below = inside.Bottom(inside.Height() * 0.44f, 0);
  Build::Label(inside, face.text, {size, tone, true, Build::kMiddle});
  const Letters digits = area.Height() < 1 ? Letters::label : Letters::row;
  return {button, Build::Label(below, "", {digits, isMain ? Tone::onAccent : Tone::accent, true, Build::kMiddle})};
}

void SetSound(const PricedButton& button, UiSound sound) {
  // The button's object must already carry a MUI_click_Effect, since the result of Get is used
  // directly.
  button.button->Get<MUI_click_Effect>()->SoundNumClick = int(sound);
}

Area BuildTouchArea(const Area& area, std::string_view name, const Press& press) {
  SceneObject& object = Build::Spot(area, name);
  parts::Touchable(object, area.Size());
  object.Add<MUI_click_Effect>().scaleMul = {0.98f, 0.98f, 1};
  parts::SelectAs(object, area, area);
  press.AddTo(object);
  // Built on the new object, so that whatever the caller places in this area belongs to the object
  // that takes the tap.
  return {object, area.Size()};
}

Build::List BuildOpenList(const Area& area) {
  const Build::List list = Build::ScrollList(area);
  Show(list.view->Object().Child("Track"), false);
  return list;
}

void BuildValues(const Area& area) {
  // The negative inset makes the area taller than the panel gives, which wins room for the rows.
  Area panel = Build::Panel(area, FrameLook::dense).Inside({0, -0.18f});
  Area head = panel.Top(0.56f, 0.04f);
  auto& caption = panel.Object().Add<ShipCaption>();
  caption.withPosition = false;
  caption.shipName = Build::Label(head.Top(0.36f, 0).Moved({0, 0.02f}), "", {Letters::row, Tone::text, true});
  caption.shipDetails = Build::Label(head.Moved({0, -0.04f}), "", {Letters::label, Tone::second});
  // The strip is cut and dropped, which leaves a space above the rule.
  panel.Top(0.08f, 0);
  Build::Rule(panel.Top(0.02f, 0.04f));

  int param = 0;
  // One row for each value below num. The counter runs along with the rows, so the values of
  // eShipParam have to run from 0 without gaps.
  for (const Area& place : panel.Rows(int(eShipParam::num), 0)) {
    SceneObject& object = Build::Spot(place, "Value");
    ParamTag& tag = object.Add<ParamTag>();
    tag.SetParam(eShipParam(param++));
    tag.gauge = object;
    Area row(object, place.Size());
    tag.textName = Build::Label(row.Left(1.4f, 0.05f), "", {Letters::label, Tone::second});
    tag.textInfo = Build::Label(row.Right(0.76f, 0.05f), "", {Letters::label, Tone::text, true, Build::kRight});
    // The bar fills what the two texts have left of the row, so it has to be built after both
    // cuts.
    tag.progress = Build::Bar(row);
  }
}

}  // namespace hangar
}  // namespace game
