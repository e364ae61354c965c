/*
 * Moves the object's own local position by drags and the wheel, and holds it in a range around
 * center. Moves set pos and go through Apply, which clamps it before writing it to the transform.
 * The range comes from the authored size, from SetSize, or from AutoCalculateSize, which measures
 * the renderers against the camera's view. SetSize, SetOffset and ResetScroll call Initialize
 * themselves in case OnCreate has not run yet. All instances share the count of active views and
 * the flag that one is being dragged inside its boundary.
 */
#include "ui/scrolling/MUI_Scroll.h"

#include "base/Log.h"
#include "core/services/GameExtensions.h"
#include "graphics/Camera.h"
#include "graphics/Renderer.h"
#include "graphics/Screen.h"
#include "input/Input.h"
#include "ui/common/MUI_Input.h"
#include "ui/layout/KeepOnScreen.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/services/MUI_Screen.h"

namespace game {

BEHAVIOUR_TABLE(MUI_Scroll) {
  table.Fields<&MUI_Scroll::size, &MUI_Scroll::startOffset, &MUI_Scroll::autoCalcSize, &MUI_Scroll::speed,
               &MUI_Scroll::resetOnDisable, &MUI_Scroll::scaleSpeed, &MUI_Scroll::useMouseRoll,
               &MUI_Scroll::useBoundary, &MUI_Scroll::boundary, &MUI_Scroll::ensureVisibleMargin,
               &MUI_Scroll::titleBarOver, &MUI_Scroll::excludeFromAutoCalcSize>();
}

// Halves the authored extent, so it must run just once; a second run would halve it again and take
// a scrolled position for orgPos. With size.y 6 and startOffset.y 3, center lies 3 above orgPos,
// and at scale 1 the range runs from orgPos to 6 above it.
void MUI_Scroll::Initialize() {
  if (initialized) return;
  initialized = true;
  orgSize = Vec3(size, 0);
  size *= 0.5f;
  sizeMin = sizeMax = size;
  orgPos = Place().LocalPosition();
  center = orgPos + Vec3(startOffset, 0);
}

void MUI_Scroll::OnCreate() {
  Initialize();
}

void MUI_Scroll::OnStart() {
  // A ScrollTo or ScrollToBottom from before the first frame has already set started, and its
  // position is kept here.
  if (!started) ResetScroll();
  if (autoCalcSize) doAutoCalcSize = true;
}

void MUI_Scroll::OnEnable() {
  if (CanScroll()) CountAsActive(true);
}

void MUI_Scroll::OnDisable() {
  CountAsActive(false);
  StopScrolling();
  if (resetOnDisable) ResetScroll();
}

void MUI_Scroll::CountAsActive(bool active) {
  // Repeated calls with the same value change nothing, so a view adds at most one to the shared
  // count.
  if (active == activeScrollSet) return;
  activeScrollSet = active;
  activeScrollsCnt += active ? 1 : -1;
  if (activeScrollsCnt < 0) engine::Log::Error("wrong count of MUI_Scroll");
}

void MUI_Scroll::StopScrolling() {
  // Only the view that raised the shared flag lowers it, so an idle view cannot end another's
  // drag.
  if (thisScrollingInBoundary) scrollingInBoundary = false;
  thisScrollingInBoundary = false;
}

void MUI_Scroll::OnFrame() {
  // A changed checksum asks for a new measurement, which also puts the view back at its start.
  if (autoCalcSize && MUI_Screen::Checksum() != lastAutoCalcChecksum) doAutoCalcSize = true;
  if (doAutoCalcSize) AutoCalculateSize();
  if (FollowDrag()) FollowWheel();
}

bool MUI_Scroll::IsMouseInBoundary() const {
  const Vec2 mouse =
      engine::Input::MousePosition() / Vec2(float(engine::Screen::Width()), float(engine::Screen::Height()));
  return mouse.x >= boundary.x && mouse.y >= boundary.y && mouse.x <= boundary.z && mouse.y <= boundary.w;
}

bool MUI_Scroll::FollowDrag() {
  if (Locked || !MUI_Input::drag || MUI_Input::movable || MUI_ClippedScroll::IsAnyScrollingInBoundary()) {
    StopScrolling();
    return true;
  }
  if (useBoundary) {
    if (!IsMouseInBoundary()) return false;
    if (!scrollingInBoundary) thisScrollingInBoundary = scrollingInBoundary = true;
  }
  // With speed 10 and a screen height of 1000, a drag of 50 pixels moves the object 0.5 units, or
  // 0.25 if scaleSpeed is set and UnitAt gives 2.
  const float factor = speed / float(engine::Screen::Height()) / (scaleSpeed ? KeepOnScreen::UnitAt(Object()) : 1);
  ScrollOffset(MUI_Input::vDrag.x * factor, MUI_Input::vDrag.y * factor);
  return true;
}

void MUI_Scroll::FollowWheel() {
  const float wheel = engine::Input::Wheel();
  if (!useMouseRoll || std::abs(wheel) <= 0.1f) return;
  if (useBoundary) {
    if (!IsMouseInBoundary()) return;
    // Clears the shared zoom input, so that a turn of the wheel spent on this list does not zoom
    // as well.
    MUI_Input::zoom = false;
    MUI_Input::zoomVal = 0;
  }
  if (size.y > 0) {
    ScrollOffset(0, -wheel * speed);
  } else if (size.x > 0) {
    ScrollOffset(wheel * speed, 0);
  }
}

void MUI_Scroll::SetSize(Vec2 newSize) {
  Initialize();
  size = newSize * 0.5f;
  sizeMin = sizeMax = size;
}

// The offset takes effect with the next ResetScroll, which derives center from it.
void MUI_Scroll::SetOffset(Vec2 offset) {
  Initialize();
  startOffset = offset;
  sizeMin = sizeMax = size;
}

void MUI_Scroll::ResetScroll() {
  Initialize();
  started = true;
  center = orgPos + Vec3(startOffset, 0);
  pos = orgPos;
  Apply();
}

// Changes pos alone, not the transform. The range grows with the local scale: with center.y 3,
// both sizes 3 and scale 2, y is held between -3 and 9.
void MUI_Scroll::Clamp() {
  const Vec2 scale(Place().LocalScale());
  const Vec2 low = Vec2(center) - sizeMin * scale, high = Vec2(center) + sizeMax * scale;
  pos.x = std::max(std::min(pos.x, high.x), low.x);
  pos.y = std::max(std::min(pos.y, high.y), low.y);
}

void MUI_Scroll::Apply() {
  Clamp();
  Place().SetLocalPosition(pos);
}

void MUI_Scroll::UpdateZoom() {
  pos = Place().LocalPosition();
  Apply();
}

float MUI_Scroll::GetScrollPosY() const {
  return -Place().LocalPosition().y;
}

// Arguments count opposite to the position: ScrollTo(0, 5) asks for local y -5, which
// GetScrollPosY reads back as 5 if the range allows it.
void MUI_Scroll::ScrollTo(float x, float y) {
  if (!started) ResetScroll();  // or its first frame would do so
  pos = {-x, -y, Place().LocalPosition().z};
  Apply();
}

void MUI_Scroll::ScrollOffset(float x, float y) {
  pos = Place().LocalPosition() + Vec3(x, y, 0);
  Apply();
}

float MUI_Scroll::HighestY() const {
  return center.y + sizeMax.y * Place().LocalScale().y;
}

void MUI_Scroll::ScrollToBottom() {
  if (!started) ResetScroll();
  pos = Place().LocalPosition();
  pos.y = HighestY();
  Apply();
}

bool MUI_Scroll::IsScrolledToBottom() const {
  return std::abs(pos.y - HighestY()) < 0.5f;
}

bool MUI_Scroll::IsAllOnScreen() const {
  return sizeMax.y == 0 && center.y == 0 && pos.y == 0;
}

void MUI_Scroll::AutoCalculateSize() {
  doAutoCalcSize = false;
  lastAutoCalcChecksum = MUI_Screen::Checksum();
  // Bounds are measured in world space, so the object must first be back at its start, or the
  // distance scrolled would count as overhang.
  ResetScroll();
  const Camera* const camera = MUI_Input::GetCamera();
  if (!camera) return;

  const Vec3 place = Place().Position();
  Bounds contents{place, place};
  for (const Renderer* renderer : Object().GetAllBelow<Renderer>())
    if (renderer->IsEnabled() && excludeFromAutoCalcSize != &renderer->Object()) contents.Add(renderer->WorldBounds());

  const Vec3 eye = camera->Place().Position();
  const Vec2 half = GameExtensions::GetCameraFrustrumSizeAt(*camera, place.z - eye.z) * 0.5f;
  // Contents that end inside the view give 0. An overhang of more than half a unit gets a whole
  // unit of margin: with a unit of 2, 3 becomes 5, while 0.8 stays as it is.
  const auto overhang = [unit = KeepOnScreen::UnitAt(Object())](float length) {
    if (length <= 0) return 0.0f;
    return length > unit / 2 ? length + unit : length;
  };
  sizeMin = sizeMax = Vec2(0);
  if (orgSize.y != 0) {
    // What sticks out above the view is reached by moving the object down, so it sets sizeMin;
    // what hangs out below sets sizeMax.
    sizeMin.y = overhang(contents.max.y - (eye.y + half.y));
    sizeMax.y = overhang(eye.y - half.y - contents.min.y);
  }
  if (orgSize.x != 0) {
    sizeMin.x = overhang(contents.max.x - (eye.x + half.x));
    sizeMax.x = overhang(eye.x - half.x - contents.min.x);
  }
  // Clamp multiplies the sizes by the scale again, so they are stored without it.
  const Vec2 scale(Place().Scale());
  sizeMin /= scale;
  sizeMax /= scale;
  size = sizeMin + sizeMax;
  // Both sides were measured from the start position, so center has to lie on orgPos.
  startOffset = Vec2(0);
  ResetScroll();
  if (Object().IsActiveInHierarchy()) CountAsActive(CanScroll());
}

// Moves by the shortest way that brings the point inside the view less its margin: at y 12 with an
// upper edge of 10, way.y is -2. A point already inside moves nothing.
void MUI_Scroll::EnsureVisible(Vec3 point) {
  const Camera* const camera = MUI_Input::GetCamera();
  if (!camera) return;
  const Vec3 eye = camera->Place().Position();
  const Vec2 half = GameExtensions::GetCameraFrustrumSizeAt(*camera, point.z - eye.z) * 0.5f -
                    Vec2(ensureVisibleMargin * KeepOnScreen::UnitAt(Object()));
  Vec2 low = Vec2(eye) - half, high = Vec2(eye) + half;
  const Renderer* const titleBar = titleBarOver ? titleBarOver->Get<Renderer>() : nullptr;
  if (titleBar) high.y = std::min(high.y, titleBar->WorldBounds().min.y);

  Vec2 way(0);
  for (int axis = 0; axis < 2; ++axis) {
    if (point[axis] > high[axis]) {
      way[axis] = high[axis] - point[axis];
    } else if (point[axis] < low[axis]) {
      way[axis] = low[axis] - point[axis];
    }
  }
  if (way == Vec2(0)) return;
  pos = Place().LocalPosition() + Vec3(way / KeepOnScreen::UnitAt(Object()), 0);
  const float lowestY = center.y - sizeMin.y * Place().LocalScale().y;
  if (way.y < 0 && pos.y < lowestY + 2) pos.y = lowestY;  // so near the top, show all of it
  Apply();
}

}  // namespace game
