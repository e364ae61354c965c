/*
 * Lays the pages of list in a row, with the one at currentIndex at primaryPosition, or at this
 * object if that is unset. SetIndex and the pad place the pages at once, while an animated swipe
 * changes the index and lets Animate glide them there over the following frames. A swipe then sets
 * waitForFingerUp, which blocks further swipes until the finger lifts. OnStart has to run before
 * swipes are read, since it derives the scale and threshold they are measured by.
 */
#include "ui/scrolling/MUI_Slide.h"

#include "core/services/GameExtensions.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_SlideNavigation.h"
#include "ui/services/MUI_Screen.h"

namespace game {
namespace {

constexpr int kHorizontal = MUI_Slide::Left | MUI_Slide::Right, kVertical = MUI_Slide::Up | MUI_Slide::Down;

}  // namespace

BEHAVIOUR_TABLE(MUI_Slide) {
  table.Fields<&MUI_Slide::animate, &MUI_Slide::primaryPosition, &MUI_Slide::size, &MUI_Slide::useBounds,
               &MUI_Slide::boundary, &MUI_Slide::initTransforms, &MUI_Slide::allowedDirection,
               &MUI_Slide::drawDirection, &MUI_Slide::nav, &MUI_Slide::dragThreshold>();
}

void MUI_Slide::OnCreate() {
  if ((allowedDirection & kHorizontal) && (allowedDirection & kVertical))
    engine::Log::Error("MUI_Slide can't have both axis to slide! " + Object().GetName());
  // With -1, later pages lie to the left or above instead of to the right or below.
  drawDir = drawDirection & (Left | Up) ? -1 : 1;
  if (nav) nav->Clear();
  if (initTransforms.empty()) return;
  list.insert(list.end(), initTransforms.begin(), initTransforms.end());
  ApplyData();
}

void MUI_Slide::OnStart() {
  // Without a camera halfViewHeight stays 0, so drags are converted to 0 as well and no swipe is
  // recognised.
  if (const Camera* const camera = MUI_Input::GetCamera()) {
    const float distance = glm::distance(camera->Place().Position(), Place().Position());
    halfViewHeight = GameExtensions::GetCameraFrustrumSizeAt(*camera, distance).y / 2;
  }
  threshold = ToUnits(Vec2(dragThreshold)).x;
}

// Relates the height the camera sees to the screen's height in pixels; local over world scale
// takes out the scale of the parents. With halfViewHeight 5, a height of 1000 and unscaled
// parents, 20 pixels are 0.2 units.
Vec2 MUI_Slide::ToUnits(Vec2 pixels) const {
  const float speed = 2 * halfViewHeight * Place().LocalScale().y / Place().Scale().y;
  return pixels * speed / float(MUI_Screen::height());
}

void MUI_Slide::AddTransform(const std::vector<SceneObject*>& pages) {
  list.insert(list.end(), pages.begin(), pages.end());
  ApplyData();
}

void MUI_Slide::AddSingle(SceneObject& page) {
  list.push_back(page);
}

void MUI_Slide::ApplyData() {
  if (nav) nav->Build(int(list.size()));
  ResetLayout();
}

void MUI_Slide::Clear() {
  list.clear();
  doAnimation = false;
  currentIndex = 0;
  if (nav) nav->Clear();
}

void MUI_Slide::SetIndex(int idx) {
  // The inner max keeps the upper bound at 0 for an empty list, since clamp needs its bounds in
  // order.
  currentIndex = std::clamp(idx, 0, std::max(int(list.size()) - 1, 0));
  ResetLayout();
}

// With size 4, currentIndex 1 and drawDir 1, page 3 lies 8 units along the axis from the first
// place, and page 0 lies 4 units before it.
Vec3 MUI_Slide::PlaceOf(int page, Vec3 axis) const {
  const Vec3 first = primaryPosition ? primaryPosition->Place().Position() : Place().Position();
  return first + axis * (float(page - currentIndex) * size * drawDir);
}

void MUI_Slide::ResetLayout() {
  const Vec3 axis = allowedDirection & kHorizontal ? engine::kRight : -engine::kUp;
  for (int i = 0; i < int(list.size()); ++i) {
    if (!list[size_t(i)]) continue;
    engine::Transform& page = list[size_t(i)]->Place();
    page.SetPosition({Vec2(PlaceOf(i, axis)), page.Position().z});
  }
  if (nav) nav->Set(currentIndex);
}

void MUI_Slide::Reveal(const SceneObject& control) {
  for (int i = 0; i < int(list.size()); ++i)
    if (i != currentIndex && list[size_t(i)] && control.IsWithin(*list[size_t(i)])) TurnTo(i);
}

void MUI_Slide::TurnTo(int page) {
  const int before = currentIndex;
  SetIndex(page);
  // A turn past either end is clamped back and reports nothing, whereas a swipe reports its index
  // even if unchanged.
  if (currentIndex != before) OnIndexChanged(currentIndex);
}

// A selection on the page that goes moves on to the one that comes.
void MUI_Slide::FollowPad() {
  // Next and previous pressed together cancel out.
  const int turn = int(ControllerInput::GetUIActionNext()) - int(ControllerInput::GetUIActionPrev());
  auto* const window = turn == 0 ? nullptr : Object().GetUpwards<ControllerSelectionWindow>();
  if (!window || !window->IsFocusWindow() || list.empty()) return;
  TurnTo(currentIndex + turn);
  const SceneObject* const page = GetItem(currentIndex);
  if (!page || !window->GetSelectedObject() || !window->GetSelectedObject()->IsWithin(Object())) return;
  // The first control on the new page is preferred. Failing that, the first one outside the slide
  // takes over, so the selection does not stay on a page that has gone.
  SceneObject* next = nullptr;
  for (SceneObject* const control : window->GetSelectableControls()) {
    if (control->IsWithin(*page)) return window->SelectObject(control);
    if (!next && !control->IsWithin(Object())) next = control;
  }
  if (next) window->SelectObject(next);
}

void MUI_Slide::OnFrame() {
  if (doAnimation) Animate();
  FollowPad();
  if (waitForFingerUp) {
    if (MUI_Input::WasNowFingerUp()) waitForFingerUp = false;
    return;
  }
  if (!MUI_Input::drag) return;
  // A drag found outside is ignored until the finger lifts, even if it comes inside meanwhile.
  if (useBounds && !IsInBounds(MUI_Input::dragStart - MUI_Input::vDrag)) {
    waitForFingerUp = true;
    return;
  }
  const Vec2 movement = ToUnits(MUI_Input::vDrag);
  if (glm::length(movement) > threshold) Swipe(movement);
}

bool MUI_Slide::IsInBounds(Vec2 pixel) const {
  // Points off the screen count as on its edge, so a boundary of 0, 0, 1, 1 takes them in.
  const Vec2 part = glm::clamp(pixel / Vec2(MUI_Screen::width(), MUI_Screen::height()), 0.0f, 1.0f);
  return part.x >= boundary.x && part.y >= boundary.y && part.x <= boundary.z && part.y <= boundary.w;
}

// A fast flick moves several pages.
void MUI_Slide::Swipe(Vec2 movement) {
  int step = 0;
  if (std::abs(movement.x) > std::abs(movement.y)) {
    direction = movement.x > 0 ? Right : Left;
    // Swiping left or up steps forward, as if the pages were pulled along; drawDir reverses this
    // for pages that lie the other way round.
    step = movement.x > 0 ? -1 : 1;
    animDirection = engine::kRight;
  } else {
    direction = movement.y > 0 ? Up : Down;
    step = movement.y > 0 ? 1 : -1;
    animDirection = -engine::kUp;
  }
  if (!(allowedDirection & direction) || list.empty()) return;
  const int last = int(list.size()) - 1;
  // With a threshold of 0.2, a movement of 0.25 gives 0.83, raised to one page, and 0.7 gives
  // 2.33, cut to two. The index is clamped separately, so a long flick stops at the end page.
  const int pages = int(std::clamp(glm::length(movement) / (1.5f * threshold), 1.0f, float(last + 1)));
  currentIndex = std::clamp(currentIndex + step * pages * int(drawDir), 0, last);
  if (nav) nav->Set(currentIndex);
  OnIndexChanged(currentIndex);
  waitForFingerUp = true;
  doAnimation = animate;
  animate ? OnSlideBegin(direction) : OnSlide(direction);
}

void MUI_Slide::Animate() {
  // Each frame closes a share of the gap that is left: at 0.02 seconds the share is 0.1, so a gap
  // of 4 shrinks to 3.6, then to 3.24. The cap at 1 keeps a long frame from overshooting.
  const float part = std::min(1.0f, animSpeed * engine::Time::UnscaledDelta());
  for (int i = 0; i < int(list.size()); ++i) {
    if (!list[size_t(i)]) continue;
    engine::Transform& page = list[size_t(i)]->Place();
    const Vec3 from = page.Position();
    page.SetPosition({glm::mix(Vec2(from), Vec2(PlaceOf(i, animDirection)), part), from.z});
  }
  const SceneObject* const present = list.empty() ? nullptr : list[size_t(currentIndex)].Get();
  // The present page alone decides when the slide ends: once it is within 0.01 units of its place,
  // or at once if it no longer exists.
  const Vec2 missing = present ? Vec2(present->Place().Position() - PlaceOf(currentIndex, animDirection)) : Vec2(0);
  if (glm::dot(missing, missing) > 0.0001f) return;
  doAnimation = false;
  OnSlideEnd(direction);
}

}  // namespace game
