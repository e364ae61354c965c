/*
 * Turns what the pad does into jumps of a pointer and into mouse input at its place. The selection
 * window asks Lead where a direction goes, and Lead moves the pointer through StandOn or gives the
 * selection back. Grab puts the mouse down and LetGo lifts it; between them OnFrame keeps the
 * mouse where the pointer stands. The grip is the shared state: while it is not none, the mouse is
 * held down, so each way out, be it losing the selection or being disabled, has to pass through
 * LetGo.
 */
#include "editor/graph/canvas/CanvasPointer.h"

#include "editor/graph/canvas/CanvasView.h"
#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/canvas/SnapToGrid.h"
#include "editor/graph/edges/CombinedFreqLineCaps.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/pad/PadSign.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "input/InputFeed.h"
#include "physics/BoxCollider.h"
#include "scene/Time.h"
#include "ui/builders/BuildParts.h"
#include "ui/common/MUI_Input.h"
#include "ui/layout/SlicedMesh.h"

namespace game {

BEHAVIOUR_TABLE(CanvasPointer) {}

namespace {

constexpr float kPointerDepth = -0.2f;
constexpr Vec2 kCapTarget{0.4f};
// Halfway between the edge of the body and that of the rim, on both axes. The sizes are full
// widths, hence the 4: with a body of 1 and a rim of 1.4 it would be 0.6, between 0.5 and 0.7.
constexpr Vec2 kPointOnRim = (NodeLook::kBody + NodeLook::kRim) / 4.0f;
constexpr float kOnTarget = 0.05f;  // units of the canvas
constexpr float kPanSpeed = 10;     // units of the screen in a second

struct ButtonSign {
  eAction action;
  const char* text;
};

// From the left, each as wide as its share.
SceneObject& BuildSignRow(const Area& foot, std::initializer_list<ButtonSign> signs) {
  // Each sign asks for 3.7 units, so three want 11.1; on a narrower foot they share what there is.
  const Vec2 size(std::min(foot.Width(), 3.7f * float(signs.size())), 0.72f);
  SceneObject& row = parts::Child(foot.At({-1, 0}, size), "Signs of the pad", 0);
  parts::Show(row, SlicedMesh::Frame(size), Theme::PlainMaterial(Color::Hex(0x070C13, 0.85f)));
  std::vector<Area> places = Area(row, size).Inside({0.12f, 0}).Columns(int(signs.size()));
  auto place = places.begin();
  for (const ButtonSign& sign : signs) {
    // Only the two context buttons are sure to have a small sign. The others get 1.5 units instead
    // of 0.6.
    const bool mayBeWord = sign.action != eAction::UI_Action_Context1 && sign.action != eAction::UI_Action_Context2;
    PadSign::Create(place->Left(mayBeWord ? 1.5f : 0.6f), sign.action);
    Build::Label(*place++, sign.text, {Letters::label, Tone::second});
  }
  return row;
}

// The hint for cloning is shown just as long as a copy waits for its place, so it serves as the
// flag.
bool IsPlacingCopy() {
  return LogicEditorManager::instance->cloneInfo->IsActive();
}

}  // namespace

// The pointer is a child of the view, so its local position is in units of the canvas and it moves
// and grows with the graph. The foot must lie below a ControllerSelectionWindow, which is used at
// once.
CanvasPointer& CanvasPointer::Create(const Area& foot, CanvasView& view) {
  SceneObject& object = parts::Child(Area(view.Object(), Vec2(0)), "Pointer", kPointerDepth);
  auto& pointer = object.Add<CanvasPointer>();
  object.Add<ControllerSelectable>().iconLocation = ControllerSelectable::eIconLocation::Top;
  Press(&pointer, &CanvasPointer::Confirm).AddTo(object);
  pointer.view = view;
  pointer.window = foot.Object().GetUpwards<ControllerSelectionWindow>();
  // The window may outlive the pointer. The reference is then empty, and the window searches by
  // itself.
  pointer.window->SetCallbackNextControlFromDir([self = Ref(pointer)](SceneObject& selected, Vec2 direction) {
    return self ? self->Lead(selected, direction) : nullptr;
  });
  pointer.BuildSigns(foot);
  return parts::Finish(pointer);
}

// The three rows lie on the same spot. ShowSigns lets at most one be seen, as OnFrame has let go
// of everything before it when the pad is elsewhere.
void CanvasPointer::BuildSigns(const Area& foot) {
  using enum eAction;
  entrySigns = BuildSignRow(foot, {{UI_Selection_Down, "tUI_ToNodes"}});
  idleSigns = BuildSignRow(
      foot, {{UI_Action_Context1, "tUI_Connect"}, {UI_Action_Context2, "tUI_Move"}, {UI_Action_Cancel, "tUI_ToBar"}});
  gripSigns = BuildSignRow(foot, {{UI_Action_OK, "tUI_Done"}, {UI_Action_Cancel, "tUI_Cancel"}});
  backKey = Build::BackKey(foot, {this, &CanvasPointer::Cancel});
  backKey->Place().SetLocalPosition({0, 0, -0.05f});  // before the bar's, and behind those of the hints
  backKey->SetActive(false);
}

bool CanvasPointer::IsSelected() const {
  return window->GetSelectedObject() == &Object();
}

// None: the window finds the next button by itself.
SceneObject* CanvasPointer::Lead(SceneObject& selected, Vec2 direction) {
  // Keeps the stronger axis at length 1: (0.8, -0.3) becomes (1, 0), and a tie counts as upright.
  const bool isSideways = std::abs(direction.x) > std::abs(direction.y);
  direction = glm::sign(isSideways ? Vec2(direction.x, 0) : Vec2(0, direction.y));
  if (!IsSelected()) {
    const float height = selected.Place().Position().y - window->Place().Position().y;
    // Only a step from the control towards the window's middle enters the canvas. From a button at
    // height 2, down gives -2 and enters; up gives 2, sideways gives 0, and both are left to the
    // window.
    if (direction.y * height >= 0) return nullptr;
    Enter();
  } else if (grip == Grip::thing || IsPlacingCopy()) {
    // What is carried goes in steps of one unit, free of targets, and keeps the size it was picked
    // up with.
    StandOn({OnCanvas() + direction, grip == Grip::thing ? grabbed.size : NodeLook::kBody});
  } else if (const std::optional<Target> next = NextTarget(direction)) {
    StandOn(*next);
  } else if (direction.y > 0 && grip == Grip::none && !LogicEditorManager::IsPicking()) {
    // Nothing lies further up, so the selection goes back to the bar, but not while something is
    // held or a node is to be picked.
    return window->defaultFirstSelected.Get();
  }
  // The pointer stays selected, even if it found nowhere to go.
  return &Object();
}

// What is asked for at the moment can be reached, and nothing else.
std::vector<CanvasPointer::Target> CanvasPointer::Targets() const {
  // Picking allows nodes only, a held edge nodes and caps, and free hands also the handles of
  // groups that are not collapsed.
  std::vector<Target> targets;
  for (const Ref<LogicEditorNode>& node : LogicNodeDrawer::instance->GetNodes())
    if (node->IsVisible && node != LogicNodeDrawer::DragMoveAreaNode)
      targets.push_back({Vec2(node->Place().LocalPosition()), NodeLook::kBody});
  if (LogicEditorManager::IsPicking()) return targets;
  for (const EdgePtr& edge : LogicNodeDrawer::instance->Edges()) {
    const Vec2 cap(LogicNodeDrawer::instance->capsMaker->GetPosition(edge->idx));
    const bool isShown = glm::distance(cap, edge->middle) < kOnTarget;  // a hidden one is put far away
    // An edge whose two shown ends are the same has no cap to stand on.
    if (isShown && edge->shownFrom != edge->shownTo && edge->to != LogicNodeDrawer::DragMoveAreaNode)
      targets.push_back({cap, kCapTarget});
  }
  if (grip == Grip::edge) return targets;
  for (const Ref<NodeGroup>& group : NodeGroupUtility::Groups()) {
    if (group->collapsed) continue;
    for (const BoxCollider* const part : group->Object().GetAllBelow<BoxCollider>()) {
      // Through the world, because a group's parts have places of their own, not those of the
      // canvas.
      const Vec3 middle = part->Place().PointToWorld(part->Center());
      targets.push_back({Vec2(view->Place().PointFromWorld(middle)), Vec2(0.6f)});
    }
  }
  return targets;
}

// Of all that lies ahead the nearest, where a step aside counts as two.
std::optional<CanvasPointer::Target> CanvasPointer::NextTarget(Vec2 direction) const {
  std::optional<Target> best;
  float shortest = INFINITY;
  for (const Target& target : Targets()) {
    const Vec2 way = target.place - OnCanvas();
    // Going right, a target at (3, 0) has length 3 and one at (2, 1) has 2 + 2 * 1 = 4, so the
    // first wins although the second is nearer.
    const float ahead = glm::dot(way, direction), length = ahead + 2 * glm::length(way - ahead * direction);
    // Also leaves out the target the pointer stands on, which is 0 ahead.
    if (ahead < kOnTarget || length >= shortest) continue;
    best = target;
    shortest = length;
  }
  return best;
}

void CanvasPointer::StandOn(const Target& target) {
  Place().SetLocalPosition({target.place, kPointerDepth});
  // The area does more than frame the target: TakeButtons and Grab read its size to learn what the
  // pointer stands on.
  Object().Get<ControllerSelectable>()->area = Bounds::Around(Vec3(0), Vec3(target.size, 0));
  view->Reveal(target.place);
  // No zoom is 0, so the next OnFrame sees a change and selects the pointer anew with its new
  // area.
  framedAtZoom = 0;
}

// On the node nearest to where it stood, or to the middle once that place is out of sight.
void CanvasPointer::Enter() {
  const Vec2 from = view->Shows(OnCanvas()) ? OnCanvas() : view->Middle();
  const std::vector<Target> targets = Targets();
  const auto nearest = std::ranges::min_element(targets, {}, [from](const Target& target) {
    // False sorts before true, so any node comes before a cap or a handle, however near those are.
    return std::pair(target.size != NodeLook::kBody, glm::distance(target.place, from));
  });
  StandOn(nearest == targets.end() ? Target{from, NodeLook::kBody} : *nearest);
}

void CanvasPointer::OnFrame() {
  if (ControllerInput::HaveUIInputFromJoystick()) FollowEditor();
  const bool hasPad = IsSelected() && window->IsFocusWindow();
  // Before the signs and the early return, so that the mouse is not left pressed when the
  // selection has gone.
  if (!hasPad) LetGo();  // as when an edge is refused
  ShowSigns();
  if (!hasPad) return;
  FollowCameraStick();
  // Zooming may push the pointer out of sight, so it is brought back and its frame renewed.
  if (std::exchange(framedAtZoom, view->Zoom()) != view->Zoom()) {
    view->Reveal(OnCanvas());
    window->SetSelection(&Object());
  }
  if (grip == Grip::none) return TakeButtons();
  if (++framesHeld < 2) return;  // the press has to arrive first
  // From the second frame on the mouse follows the pointer. An edge was taken at the rim, and this
  // move to the middle starts its drag.
  PutMouseAt(OnCanvas());
  if (MUI_Input::movable) return;
  MUI_Input::discardClick = true;  // there was nothing to hold
  LetGo();
}

// The pad is where the work is: on a node that is new or opened, and on the canvas when a tap there is asked for, or
// was: a new group may have stepped aside.
void CanvasPointer::FollowEditor() {
  const Ref<LogicEditorNode> node = LogicEditorManager::CurrentNode;
  const bool isPicking = LogicEditorManager::IsPicking();
  const bool isOtherNode = std::exchange(followedNode, node) != node && node;
  // Kept apart from the line above so that both memories are renewed on each call. Joined with an
  // "or", the second would be skipped whenever the first is true.
  const bool beginsOrEndsToPick = std::exchange(wasPicking, isPicking) != isPicking;
  if (!isOtherNode && !beginsOrEndsToPick) return;
  isOtherNode ? StandOn({Vec2(node->Place().LocalPosition()), NodeLook::kBody}) : Enter();
  // The copy starts one node's size lower, so that it does not lie on the place just left.
  if (IsPlacingCopy()) StandOn({OnCanvas() - Vec2(0, LogicEditorNode::COLLIDER_SIZE), NodeLook::kBody});
  // With nothing selected yet the window is about to choose its first control, and this once that
  // is the pointer.
  window->OneTimeChangeDefaultFirstSelected(window->GetSelectedObject() ? nullptr : &Object());
  window->SetSelection(&Object());
}

// A pointer that is carried out of sight goes to something that is seen.
void CanvasPointer::FollowCameraStick() {
  const Vec2 stick = ControllerInput::GetUIBaseCameraVector();
  if (stick == Vec2(0) || grip != Grip::none) return;
  // Pan divides by the zoom: a full stick held for 0.1 seconds moves the view one unit of the
  // screen, which at zoom 2 is half a unit of the canvas.
  view->Pan(stick * kPanSpeed * engine::Time::UnscaledDelta());
  if (view->Shows(OnCanvas())) return;
  const Vec2 middle = view->Middle();
  // A copy needs a free place rather than a target, so it goes to the grid point nearest the
  // middle.
  const std::vector<Target> targets = IsPlacingCopy() ? std::vector<Target>() : Targets();
  const auto seen = std::ranges::find_if(targets, [this](const Target& target) { return view->Shows(target.place); });
  StandOn(seen == targets.end() ? Target{Vec2(SnapToGrid::Snap({middle, 0})), NodeLook::kBody} : *seen);
}

void CanvasPointer::TakeButtons() {
  // A press that the selection has just used is not taken a second time here.
  if (LogicEditorManager::IsPicking() || engine::Time::Unscaled() <= ControllerSelectable::lastActionClickTime) return;
  if (ControllerInput::GetUIActionContext2()) return Grab(Grip::thing, OnCanvas());
  // StandOn left the target's size in the area, and only nodes have that of a body. An edge can
  // begin nowhere else.
  const bool isOnNode = Vec2(Object().Get<ControllerSelectable>()->area.Size()) == NodeLook::kBody;
  if (ControllerInput::GetUIActionContext1() && isOnNode) Grab(Grip::edge, OnCanvas() + kPointOnRim);
}

void CanvasPointer::ShowSigns() {
  const bool tells =
      ControllerInput::HaveUIInputFromJoystick() && window->IsFocusWindow() && !LogicEditorManager::IsPicking();
  entrySigns->SetActive(tells && !IsSelected());
  idleSigns->SetActive(tells && IsSelected() && grip == Grip::none);
  gripSigns->SetActive(tells && grip != Grip::none);
  // Independent of the signs. OnDisable reads this key to tell whether the pad stood on the
  // canvas.
  backKey->SetActive(IsSelected());
}

void CanvasPointer::PutMouseAt(Vec2 place) const {
  ControllerInput::PadIsMouse();
  const Vec3 inWorld = view->Place().PointToWorld({place, 0});
  engine::InputFeed::MouseTo(Vec2(MUI_Input::GetCamera()->WorldToScreen(inWorld)));
}

// With free hands this presses and releases at once, which is a tap. With something held it only
// releases, which drops it.
void CanvasPointer::Confirm() {
  if (grip == Grip::none) Grab(Grip::thing, OnCanvas());
  LetGo();
}

void CanvasPointer::Cancel() {
  if (grip == Grip::none) return window->SelectObject(window->defaultFirstSelected.Get());
  // OnFrame moves the mouse to the old place while the button is still down, so the thing is
  // dragged back before it is dropped.
  StandOn(grabbed);
  MUI_Input::discardClick = true;
  Run([](CanvasPointer& self) -> Routine {
    co_await engine::NextFrame();  // what is held goes back first
    co_await engine::NextFrame();
    // Does nothing if the grip has ended meanwhile.
    self.LetGo();
  }(*this));
}

void CanvasPointer::Grab(Grip what, Vec2 place) {
  // First the place has to be in sight, or the mouse would be put outside the screen.
  view->Reveal(OnCanvas());
  grip = what;
  grabbed = {OnCanvas(), Vec2(Object().Get<ControllerSelectable>()->area.Size())};
  framesHeld = 0;
  PutMouseAt(place);
  engine::InputFeed::MouseDown();
}

void CanvasPointer::LetGo() {
  // Further calls do nothing, so each press of the mouse gets exactly one release, whoever asks.
  if (std::exchange(grip, Grip::none) == Grip::none) return;
  if (IsSelected()) ControllerInput::PadIsMouse();
  engine::InputFeed::MouseUp();
}

void CanvasPointer::OnDisable() {
  LetGo();
  // A panel has gone to the map for an answer.
  if (backKey && backKey->IsActive() && window) window->OneTimeChangeDefaultFirstSelected(&Object());
}

}  // namespace game
