// What a ControllerSelectionWindow takes for a control, how large that is, and which one lies in a direction.
#include "flight/pad/ControllerNextSelection.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "physics/Collider.h"
#include "scene/Time.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/MUI_click_OpenUrl.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/controls/MUI_Checkbox.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/controls/MUI_SliderVertical.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/layout/KeepOnScreen.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {
namespace {

// Two points of a map closer than this count as one place, since no useful angle can be taken
// between them.
constexpr float kSamePlace = 0.001f;
// Far above any angle plus ordinary distance, so a control in the same list wins however crooked
// the way. It is added to the score and does not exclude, so other lists stay within reach.
constexpr double kOtherListPenalty = 1'000'000;

template <class... Kinds>
bool HasAnyOf(const SceneObject& go) {
  return (go.Get<Kinds>() || ...);
}

// Parents before children, without what is switched off. It ends when `visit` answers true.
template <class Object, class Visit>
bool AnyShown(Object& go, Visit&& visit) {
  if (!go.IsActive()) return false;
  if (visit(go)) return true;
  return std::ranges::any_of(go.Children(), [&](SceneObject* child) { return AnyShown(*child, visit); });
}

// Growth widens the box in x and y only. An object without a renderer adds nothing.
void AddDrawing(const SceneObject& go, Vec2 growth, Bounds& bounds) {
  const Renderer* const renderer = go.Get<Renderer>();
  if (!renderer) return;
  const Bounds box = renderer->WorldBounds();
  bounds.Add(Bounds{box.min - Vec3(growth, 0), box.max + Vec3(growth, 0)});
}

// An excluded object loses only its own drawing; its children still count unless they are listed
// too.
void AddDrawings(const SceneObject& go, const ControllerSelectable* tuning, Vec2 growth, Bounds& bounds) {
  const auto isThis = [&go](const Ref<SceneObject>& other) { return other == &go; };
  if (!tuning || std::ranges::none_of(tuning->excludeSubobjectsFromBounds, isThis)) AddDrawing(go, growth, bounds);
  // Signs of the pad hang below their control under this tag. Counted in, they would enlarge the
  // control they stand beside.
  for (const SceneObject* const child : go.Children())
    if (child->IsActive() && child->Tag() != ControllerSelectionWindow::kMark)
      AddDrawings(*child, tuning, growth, bounds);
}

// A point inside the box comes back unchanged, which WayBetween relies on when it compares for
// equality.
Vec2 ClosestPoint(const Bounds& box, Vec2 to) {
  return glm::clamp(to, Vec2(box.min), Vec2(box.max));
}

// From 0 to 180, whichever side b lies on, and lengths do not matter: (1, 0) and (3, 3) give 45. A
// b of no length counts as straight ahead.
float DegreesBetween(Vec2 a, Vec2 b) {
  if (glm::length(b) < 0.00001f) return 0;
  return glm::degrees(std::abs(std::atan2(a.x * b.y - a.y * b.x, glm::dot(a, b))));
}

// The angle is in degrees off the wanted direction, the distance is the gap to the edge; smaller
// is better for both.
struct Way {
  float angle, distance;
};

// The straighter of two ways: from the one's middle to the other's edge, or from the one's edge to the other's middle.
Way WayBetween(const Bounds& from, const Bounds& to, Vec2 direction) {
  const Vec2 start(from.Center()), end(to.Center());
  const Vec2 arrival = ClosestPoint(to, start), departure = ClosestPoint(from, end);
  // A button on a row lies to one side of it only, or the two would hand the selection to and fro for ever.
  if (arrival == start || departure == end) return {DegreesBetween(direction, end - start), 0};
  // Going up from a box 10 wide and 2 high around (0, 0) to one of 2 by 2 around (4, 4): outgoing
  // aims at (3, 3), 45 degrees off; incoming starts at (4, 1) and is 0 off. The result is 0
  // degrees and a gap of 2.
  const float outgoing = DegreesBetween(direction, arrival - start);
  const float incoming = DegreesBetween(direction, end - departure);
  if (outgoing < incoming) return {outgoing, glm::distance(ClosestPoint(from, arrival), arrival)};
  return {incoming, glm::distance(ClosestPoint(to, departure), departure)};
}

// What is scrolled away stands at the list's edge.
Bounds SeenPart(const Bounds& box, const MUI_ClippedScroll& list) {
  // Both corners are clamped, so a box from y 12 to 14 in a list that ends at 10 shrinks to a flat
  // line at 10.
  const Vec2 low(list.GetClipArea().min), high(list.GetClipArea().max);
  return {Vec3(glm::clamp(Vec2(box.min), low, high), 0), Vec3(glm::clamp(Vec2(box.max), low, high), 0)};
}

// Where the selection is in no list there is nothing to leave, and the penalty is 0.
double PenaltyForLeaving(const Component* list, const SceneObject& control) {
  return list && !control.IsWithin(list->Object()) ? kOtherListPenalty : 0;
}

}  // namespace

bool ControllerSelectionWindow::IsSelectableObject(const SceneObject& go) {
  if (!go.IsActiveInHierarchy() ||
      !HasAnyOf<ControllerSelectable, MUI_click_Effect, MUI_Checkbox, CloudSave_Checkbox, MUI_InputText, MUI_Slider,
                MUI_SliderVertical, MUI_click_OpenUrl>(go) ||
      go.IsDying())
    return false;
  const ControllerSelectable* const tuning = go.Get<ControllerSelectable>();
  if (tuning && (tuning->disableSelection || tuning->IsDisabledIfColliderVisible())) return false;
  const Renderer* const renderer = go.Get<Renderer>();
  // Only a renderer that is there and switched off rules the control out, unless its tuning allows
  // that; having none is no obstacle.
  if (renderer && !renderer->IsEnabled() && !(tuning && tuning->IsEnabledIfRendererDisabled())) return false;
  // A switched-off collider normally rules a control out. One that its list has clipped away stays
  // selectable, so that the pad can still move on to it.
  if (const Collider* const collider = go.Get<Collider>(); collider && !collider->IsEnabled()) {
    const MUI_ClippedScroll* const list = go.GetUpwards<MUI_ClippedScroll>();
    if (!list || !list->IsClippedOutChild(&go)) return false;
  }
  const MUI_click_Effect* const effect = go.Get<MUI_click_Effect>();
  return !effect || effect->IsEnabled();
}

// Controls of windows nested below count here too, unlike in GetSelectableControls.
bool ControllerSelectionWindow::HasSelectable(const SceneObject& go) {
  return AnyShown(go, IsSelectableObject);
}

bool ControllerSelectionWindow::WantsFocus() const {
  if (!isSeeThrough || selected) return true;
  // The exchange notes this frame and yields the one noted before, so the tree is walked once a
  // frame at most. A control that appears after that walk counts from the next frame on.
  if (std::exchange(controlsSeenInFrame, engine::Time::Frame()) == engine::Time::Frame()) return hasControls;
  // A shortcut button or a list with clipped contents is enough, even where nothing can be
  // selected.
  hasControls = AnyShown(Object(), [](const SceneObject& go) {
    const ControllerSelectable* const tuning = go.Get<ControllerSelectable>();
    const MUI_ClippedScroll* const list = go.Get<MUI_ClippedScroll>();
    return (tuning && tuning->action != eAction::none) || (list && list->HaveClippedContents()) ||
           IsSelectableObject(go);
  });
  return hasControls;
}

// The result is the window's own vector and the next call refills it, so don't call this again
// while going through it. Parents stand before their children, an order that SearchNextControl
// uses for points at one place.
const std::vector<SceneObject*>& ControllerSelectionWindow::GetSelectableControls() {
  selControls.clear();
  AnyShown(Object(), [this](SceneObject& go) {
    // The nearest window upwards must be this one, which leaves the controls of nested windows to
    // those. Answering false keeps the walk going to the end.
    if (IsSelectableObject(go) && go.GetUpwards<ControllerSelectionWindow>() == this) selControls.push_back(&go);
    return false;
  });
  return selControls;
}

Bounds ControllerSelectionWindow::GetGraphicBounds(const SceneObject& go, bool forEnsureVisible) {
  const ControllerSelectable* const tuning = go.Get<ControllerSelectable>();
  const Vec2 growth = go.Get<Text3D>() ? Vec2(extendTextX, extendTextY) * KeepOnScreen::UnitAt(go) : Vec2(0);
  Bounds bounds;
  // The position goes in first, so a control that draws nothing still has bounds, a single point.
  bounds.Add(go.Place().Position());
  AddDrawings(go, tuning, growth, bounds);
  if (tuning && !tuning->area.IsEmpty()) bounds.Add(tuning->area.Transformed(go.Place().ToWorld()));
  // Of these objects only their own drawing is added, without children, and only when the control
  // is to be scrolled into view.
  if (tuning && forEnsureVisible)
    for (const Ref<SceneObject>& other : tuning->includeObjectsInVisibilityBounds)
      if (other) AddDrawing(*other, growth, bounds);
  // Flattened, so that depth plays no part in sizes and centres.
  bounds.min.z = bounds.max.z = 0;
  return bounds;
}

bool ControllerSelectionWindow::IsOnMap(const SceneObject& go) const {
  return spaceMap && go.GetUpwards<MUI_Scroll>();
}

// On a map only the position counts, so large and small drawings are reached alike.
Bounds ControllerSelectionWindow::GetBounds(const SceneObject& go, bool forEnsureVisible) const {
  return IsOnMap(go) ? Bounds::Around(go.Place().Position(), Vec3(0)) : GetGraphicBounds(go, forEnsureVisible);
}

SceneObject* ControllerSelectionWindow::GetFirstSelectControl() {
  // It is used up only when it can be selected; until then it is kept for a later call.
  if (oneTimeFirstSelected && IsSelectableObject(*oneTimeFirstSelected))
    return std::exchange(oneTimeFirstSelected, nullptr).Get();
  if (defaultFirstSelected && IsSelectableObject(*defaultFirstSelected)) return defaultFirstSelected.Get();
  const std::vector<SceneObject*>& controls = GetSelectableControls();
  // The way back only when there is nothing else: one OK too many would leave the screen.
  const auto rank = [](const SceneObject* go) {
    // The first part decides before the height: a way back at y 9 ranks as (false, 9), below
    // another control at (true, 1).
    return std::pair(!go->Get<MUI_backButton>(), go->Place().Position().y);
  };
  const auto highest = std::ranges::max_element(controls, {}, rank);
  return highest == controls.end() ? nullptr : *highest;
}

// The callback is asked first, then the links on the control, and only then is the window
// searched.
SceneObject* ControllerSelectionWindow::GetNextControlFromDir(Vec2 selDir) {
  if (!selected) return nullptr;
  // Keeps the larger part only: (3, -1) becomes (3, 0), and a tie goes up or down.
  if (selectDirOnlyRightAngles)
    selDir = std::abs(selDir.x) > std::abs(selDir.y) ? Vec2(selDir.x, 0) : Vec2(0, selDir.y);
  // The callback's answer is taken as it is, without asking whether it can be selected. Null hands
  // the choice on.
  if (callbackNextControlFromDir)
    if (SceneObject* const next = callbackNextControlFromDir(*selected, selDir)) return next;
  // A link to something that can't be selected now is passed over, and the next link or the search
  // decides.
  for (const ControllerNextSelection* const link : selected->GetAll<ControllerNextSelection>())
    if (SceneObject* const next = link->Towards(selDir); next && IsSelectableObject(*next)) return next;
  return SearchNextControl(selDir, selectNextAngleMargin);
}

// Needs a selection. The lowest score wins, and the answer is null when nothing lies within the
// angle.
SceneObject* ControllerSelectionWindow::SearchNextControl(Vec2 direction, int widestAngle) {
  const Bounds from = GetBounds(*selected, false);
  const std::vector<ControllerNextBlockedSelection*> blocks = selected->GetAll<ControllerNextBlockedSelection>();
  const MUI_Scroll* const scroll = selected->GetUpwards<MUI_Scroll>();
  const MUI_ClippedScroll* const list = selected->GetUpwards<MUI_ClippedScroll>();
  SceneObject* best = nullptr;
  double bestScore = INFINITY;
  // Turns true once the loop has passed the selection, so it tells on which side of it in the list
  // a control stands.
  bool isBehindSelection = false;
  for (SceneObject* const control : GetSelectableControls()) {
    isBehindSelection = isBehindSelection || selected == control;
    const auto forbids = [&](const ControllerLinks* block) { return block->Towards(direction) == control; };
    if (selected == control || std::ranges::any_of(blocks, forbids)) continue;
    Bounds to = GetBounds(*control, false);
    const MUI_ClippedScroll* const itsList = control->GetUpwards<MUI_ClippedScroll>();
    const bool isInOtherList = itsList && itsList != list;
    // Measured by its full bounds, a control far down a long list would seem to lie outside the
    // place where the list is seen.
    if (isInOtherList) to = SeenPart(to, *itsList);
    const bool isScrolledAway = isInOtherList && itsList->IsClippedOutChild(control);  // it comes after all in sight
    // Points of a map at one place are passed one after the other, or they would hand the selection to and fro.
    const bool isSamePoint = IsOnMap(*control) && glm::distance(Vec2(from.Center()), Vec2(to.min)) < kSamePlace;
    // A direction whose parts add up to more than 0, as right or up, admits only what is listed
    // after the selection; the others admit only what is listed before it.
    if (isSamePoint && isBehindSelection != (direction.x + direction.y > 0)) continue;
    const Way way = isSamePoint ? Way{0, 0} : WayBetween(from, to, direction);
    // The small allowance keeps rounding from refusing a control that lies exactly at the margin.
    if (way.angle > float(widestAngle) + 0.001f) continue;
    // With a multiplier of 2, a control 10 degrees off at distance 3 scores 16 and beats one
    // straight ahead at distance 9, with 18.
    const double score = double(way.angle + way.distance * float(selectNextPriorDistanceMul)) +
                         PenaltyForLeaving(scroll, *control) + PenaltyForLeaving(list, *control) +
                         (isScrolledAway ? kOtherListPenalty : 0);
    // On equal scores the one listed earlier stays.
    if (score >= bestScore) continue;
    best = control;
    bestScore = score;
  }
  return best;
}

// Goes by the distance between centres, in whatever direction and without penalties for other
// lists.
void ControllerSelectionWindow::SelectFurthermostControl() {
  if (!selected) return;
  const Vec2 here(GetBounds(*selected, false).Center());
  const std::vector<SceneObject*>& controls = GetSelectableControls();
  const auto farthest = std::ranges::max_element(
      controls, {}, [&](const SceneObject* go) { return glm::distance(here, Vec2(GetBounds(*go, false).Center())); });
  // With all centres at one place the selection itself may come out, and then nothing is set
  // again.
  if (farthest != controls.end() && selected != *farthest) SetSelection(*farthest);
}

}  // namespace game
