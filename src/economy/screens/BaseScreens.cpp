/*
 * Builds the frame that the base's screens share. AddTile records a button for each door; Page,
 * EmptyPage and Overlay then go through Behind, which makes a hidden screen and lets that button
 * show it. Close hides it again and saves. A door's tile must therefore exist before its screen is
 * asked for.
 */
#include "economy/screens/BaseScreens.h"

#include "core/screens/BaseWindow.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/CashCounter.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "scenery/behaviours/presenting/ExecuteLogicOnDisable.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Sound.h"
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"

namespace game {
namespace {

// In the order of Door, whose value is the index; a door that gets a screen needs its name here.
constexpr const char* kScreenNames[] = {"Trade",     "Upgrades", "Equip", "Paint", "Station", "Jobs",
                                        "Daily pay", "Skills",   "Ships", "Inbox", "Menu"};

// Holds screens that are never open together, all at the depth of one.
SceneObject& BuildLayer(const SceneObject& behind, std::string_view name) {
  constexpr Vec3 kNearer{0, 0, -4};
  SceneObject& layer = SceneObject::Create(name, behind.Parent());
  layer.Place().SetLocalPosition(behind.Place().LocalPosition() + kNearer);
  return layer;
}

}  // namespace

// Each layer is placed relative to the one before, so pages lie in front of the hangar and
// overlays in front of pages. The members must stay declared in this order.
BaseScreens::BaseScreens(Camera& camera)
    : camera_(camera),
      hangar_(Build::Screen(camera, "Base")),
      pages_(BuildLayer(hangar_.Object(), "Pages")),
      overlays_(BuildLayer(pages_, "Overlays")) {}

void BaseScreens::AddTile(Door door, const Area& place, const Face& face) {
  // Without text only the icon is shown; a place lower than a top line gets a plain button, a
  // higher one a tile.
  MUI_click_Effect& button = face.text.empty()           ? Build::IconButton(place, face.icon, {})
                             : place.Height() < kTopLine ? Build::Button(place, face, {})
                                                         : Build::Tile(place, face, {});
  button.SoundNumClick = int(UiSound::open);
  // A second tile for the same door would not replace the first, since emplace keeps what is
  // there.
  tiles_.emplace(door, Area(button.Object(), place.Size()));
}

Area BaseScreens::Behind(Door door, SceneObject& layer) {
  const Area screen = Build::Screen(camera_, kScreenNames[size_t(door)]);
  SceneObject& object = screen.Object();
  // Hidden before anything is added, as screens stay closed until their door is used.
  object.SetActive(false);
  object.SetParent(&layer);
  object.Place().SetLocalPosition(Vec3(0));
  object.Add<BaseWindow>();
  object.Add<ExecuteLogicOnDisable>();
  Press(&object, [opened = Ref<SceneObject>(object)] { opened->SetActive(true); }).AddTo(Tile(door).Object());
  return screen;
}

Area BaseScreens::Overlay(Door door) {
  return Behind(door, overlays_);
}

Area BaseScreens::EmptyPage(Door door) {
  const Area screen = Behind(door, pages_);
  screen.Object().Get<BaseWindow>()->lockCamera = false;
  // The hangar's panels give way while the page is visible; an overlay leaves them in place.
  screen.Object().Add<MUI_HideObjectsWhenVisible>().objects = {hangar_.Object()};
  return screen;
}

Area BaseScreens::Page(Door door, const std::string& title) {
  Area screen = EmptyPage(door);
  Area topLine = screen.Top(kTopLine, kBelowTopLine);
  BuildWayBack(topLine);
  BuildTitle(topLine, title);
  return screen;
}

Press BaseScreens::Close(const Area& screen) {
  return {&screen.Object(), [closed = Ref<SceneObject>(screen.Object())] {
            closed->SetActive(false);
            // Screens without a BaseWindow close without saving.
            if (closed->Get<BaseWindow>()) PlayerShipsInBase::SaveGameNow();  // a phone may end the game at any time
          }};
}

// Cuts from the right, so the order is the layout: the cross takes the corner and the credits the
// space beside it.
void BaseScreens::BuildWayBack(Area& topLine) const {
  const Area place = topLine.Right(IsNarrow() ? 1.1f : 1.42f);
  SceneObject& cross = Build::CloseButton(place, Close(topLine)).Object();
  Build::Frame(Area(cross, place.Size()), FrameKind::button);
  cross.Get<ControllerSelectable>()->iconLocation =
      ControllerSelectable::eIconLocation::Bottom;  // clear of the credits
  BuildCredits(topLine);
}

void BaseScreens::BuildCredits(Area& topLine) const {
  const Area panel = Build::Panel(topLine.Right(IsNarrow() ? 2.6f : 2.93f));
  Build::Credits(panel, "").Object().Add<CashCounter>();
}

Text3D& BaseScreens::BuildTitle(Area& topLine, const std::string& title, float width) {
  return Build::Title(Build::Panel(topLine.Left(width)).Inside({-0.3f, 0}), title);
}

}  // namespace game
