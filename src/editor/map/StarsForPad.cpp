/*
 * Makes the stars of the galaxy selectable with a pad. Each star gets an unseen mark that passes a
 * press on to the manager, just as a tap does. As the galaxy has its own camera, the marks are
 * moved over their stars every frame while a pad is in use. The first such frame also selects the
 * star system the player is in.
 */
#include "editor/map/StarsForPad.h"

#include "editor/map/LevelEditorManager.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "state/player/Player.h"
#include "ui/builders/Press.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/MapViews.h"
#include "universe/screens/ZoomGalaxy.h"

namespace game {
namespace {

constexpr Vec3 kStarMarkSize{0.8f, 0.8f, 0};

Vec2 PixelOfStar(const SceneObject& star) {
  // Through the galaxy's camera, which differs from the one that shows the marks.
  return Vec2(LevelEditorManager::instance->galaxyMap->Get<Camera>()->WorldToScreen(star.Place().Position()));
}

}  // namespace

BEHAVIOUR_TABLE(StarsForPad) {}

void StarsForPad::OnEnable() {
  startId = Player::currentStarSystemID;
}

void StarsForPad::OnDisable() {
  // Otherwise the window would keep the galaxy as its map after it is hidden.
  if (auto* const window = Object().GetUpwards<ControllerSelectionWindow>()) window->mapArea = nullptr;
}

void StarsForPad::BuildMarks() {
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList()) {
    if (!ss->gameObject) continue;
    // Named after the system, as OnLateFrame finds the starting star by this name.
    SceneObject& control = MapNode(Object(), ss->id);
    control.Add<ControllerSelectable>().area = Bounds::Around(Vec3(0), kStarMarkSize);
    Press(*LevelEditorManager::instance, "ClickStarSystem", ss->id).AddTo(control);
    marks.push_back({control, ss->gameObject});
  }
}

void StarsForPad::OnLateFrame() {
  auto* const window = Object().GetUpwards<ControllerSelectionWindow>();
  if (!window || !ControllerInput::HaveUIInputFromJoystick()) return;
  if (marks.empty()) BuildMarks();
  // Taken out once, so later frames leave the selection alone. Until a pad is used the id stays in
  // waiting.
  const std::optional<std::string> start = std::exchange(startId, std::nullopt);
  if (start == "")
    if (auto* const wayBack = window->Object().GetBelow<MUI_backButton>()) window->SelectObject(&wayBack->Object());
  window->mapArea = LevelEditorManager::instance->galaxyZoom->scroll;
  for (const Mark& mark : marks) {
    if (!mark.star) continue;
    // From the star's pixel back into the world of the controls' camera. The mark keeps the depth
    // of this object.
    const Vec2 place(MUI_Input::GetCamera()->ScreenToWorld(Vec3(PixelOfStar(*mark.star), 0)));
    mark.control->Place().SetPosition({place, Place().Position().z});
    if (mark.control->GetName() == start) window->SelectObject(mark.control.Get());
    // The exchange runs for the selected mark alone and reports a change once. Without it, the
    // galaxy would be pulled back to that star each frame and could not be scrolled away.
    if (mark.control == window->GetSelectedObject() && std::exchange(lastSelected, mark.control) != mark.control)
      KeepInSight(mark);
  }
}

void StarsForPad::KeepInSight(const Mark& mark) const {
  const Vec2 share = PixelOfStar(*mark.star) / Vec2(engine::Screen::Width(), engine::Screen::Height());
  // On a screen 1920 pixels wide, a star between about 154 and 1766 is left where it is. One at
  // pixel 100 has a share of 0.052, which clamp raises to 0.08, so the two differ and the galaxy
  // scrolls.
  if (share == glm::clamp(share, 0.08f, 0.92f)) return;
  const Vec3 place = mark.star->Place().LocalPosition();
  LevelEditorManager::instance->galaxyZoom->scroll->ScrollTo(place.x, place.y);
}

}  // namespace game
