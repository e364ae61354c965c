/*
 * Moves and zooms the graph by placing and scaling the one object that all of it hangs from. Every
 * change ends in LookAt, which limits the zoom and remembers the view for the next opening.
 * OnFrame turns wheel, drag and two fingers into Carry, which keeps the place under the pointer
 * there and goes through LookNear so as not to lose the graph. Whether a press began on the canvas
 * is settled once, when it goes down, and holds for the whole drag.
 */
#include "editor/graph/canvas/CanvasView.h"

#include "editor/graph/canvas/LogicEditorNodePopupInspector.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/projects/Project.h"
#include "graphics/Screen.h"
#include "input/Input.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

using engine::Input;

BEHAVIOUR_TABLE(CanvasView) {}

namespace {

constexpr float kZoomStep = 1.3f;
constexpr float kSideBand = 0.07f;  // of the screen's height: a held pointer in it moves the canvas
constexpr float kSideSpeed = 1.0f;  // heights of the screen in a second
constexpr float kBarShare = 0.15f;  // of the screen's height

Vec2 ScreenInPixels() {
  return Vec2(engine::Screen::Width(), engine::Screen::Height());
}

}  // namespace

void CanvasView::LookAt(Vec2 middle, float zoom) {
  zoom = std::clamp(zoom, kLeastZoom, kGreatestZoom);
  Place().SetLocalScale({zoom, zoom, 1});
  // A place p is seen at p * zoom + position, so the middle comes to 0. Looking at (2, 1) with
  // zoom 1.5 puts the canvas at (-3, -1.5). The zoom has to be limited before this, or position
  // and scale would not agree.
  Place().SetLocalPosition({-middle * zoom, Place().LocalPosition().z});
  lastView = {middle, zoom};
}

// How far from the middle a place may be and still be seen well, with one unit to spare. At 16:9
// and zoom 1 that is 7.89 to the side and 2.6 up or down.
Vec2 CanvasView::SeenReach() const {
  return Vec2(5 * engine::Screen::Aspect(), 3.6f) / Zoom() - 1.0f;
}

void CanvasView::Reveal(Vec2 place) {
  // Moves no further than needed. With a reach of 7.89 and the middle at 0, a place at 10 brings
  // the middle to 2.11, and one at 5 changes nothing.
  LookAt(glm::clamp(Middle(), place - SeenReach(), place + SeenReach()), Zoom());
}

bool CanvasView::Shows(Vec2 place) const {
  // The small surplus lets a place that Reveal has just brought to the border count as shown
  // despite rounding.
  return glm::all(glm::lessThan(glm::abs(place - Middle()), SeenReach() + 0.01f));
}

void CanvasView::Pan(Vec2 by) {
  LookNear(Middle() + by / Zoom(), Zoom());
}

void CanvasView::ZoomIn() {
  LookAt(Middle(), Zoom() * kZoomStep);
}

void CanvasView::ZoomOut() {
  LookAt(Middle(), Zoom() / kZoomStep);
}

Bounds CanvasView::GraphBounds() {
  const auto& nodes = LogicEditorManager::GetNodes();
  // Starts from the first node, so that the origin is not counted in when the graph lies
  // elsewhere. Without nodes the bounds are a point at 0.
  const Vec3 first = nodes.empty() ? Vec3(0) : nodes.front()->Place().LocalPosition();
  Bounds bounds{first, first};
  for (const Ref<LogicEditorNode>& node : nodes) bounds.Add(node->Place().LocalPosition());
  return bounds;
}

void CanvasView::Open() {
  const std::string project = Project::Current ? Project::Current->ID : "";
  // The same project opens as it was left. A zoom of 0 means that nothing was looked at yet.
  if (std::exchange(lastProject, project) == project && lastView.z > 0) return LookAt(Vec2(lastView), lastView.z);
  ShowStart();
}

void CanvasView::ShowStart() {
  constexpr float kSmallestAtFirst = 0.9f;
  constexpr Vec2 kWords{0, 0.375f};  // below a node are its titles, and below them the buttons in the corner
  const Bounds graph = GraphBounds();
  const Vec2 room(10 * engine::Screen::Aspect(), 7);  // clear of the bars
  const Vec2 fitting = room / (Vec2(graph.Size()) + 2.5f);
  // A wide graph is not shrunk until it fits: 20 units at 16:9 would need 17.8 / 22.5 = 0.79 and
  // get 0.9.
  const float zoom = std::clamp(std::min(fitting.x, fitting.y), kSmallestAtFirst, kUsualZoom);
  const Vec2 reach = room / 2.0f / zoom - Vec2(1.25f, 1);  // from the middle to the outermost node that is seen well
  const auto& nodes = LogicEditorManager::GetNodes();
  const Vec2 start = nodes.empty() ? Vec2(0) : Vec2(nodes.front()->Place().LocalPosition());
  // Puts the top of a low graph near the top of the screen. At zoom 0.9 the reach is 3.5 / 0.9 - 1
  // = 2.89, so nodes from 0 down to -2 are seen from -2.89 instead of -1, with the free room below
  // them.
  const Vec2 wanted(graph.Center().x, std::min(graph.Center().y, graph.max.y - reach.y));  // stories grow downwards
  // The first node has the last word: in a large graph the middle goes only as far as that node
  // stays in reach.
  LookAt(glm::clamp(wanted, start - reach, start + reach) - kWords, zoom);
}

bool CanvasView::IsOnCanvas(Vec2 pixel) {
  engine::RayHit hit;
  // The popup hangs below the view too, but a press on it is not one on the canvas.
  return !MUI_Input::FindUnder(pixel, hit) ||
         (hit.object->GetUpwards<CanvasView>() && !hit.object->GetUpwards<LogicEditorNodePopupInspector>());
}

// The place under one pixel comes to lie under another.
void CanvasView::Carry(Vec2 fromPixel, Vec2 toPixel, float zoomFactor) {
  const Vec2 held(LogicEditorManager::CalculatePosition(fromPixel));
  const Vec2 offset = Vec2(LogicEditorManager::CalculatePosition(toPixel)) - Middle();
  const float zoom = std::clamp(Zoom() * zoomFactor, kLeastZoom, kGreatestZoom);
  // Zooming from 1 to 2 around a place at 4, with the middle at 0, gives 4 - 4 * 1 / 2 = 2, and (4
  // - 2) * 2 = 4 is where the place was. At the limit of the zoom the factor is 1 and the view
  // stays.
  LookNear(held - offset * Zoom() / zoom, zoom);
}

void CanvasView::LookNear(Vec2 middle, float zoom) {
  const Bounds graph = GraphBounds();
  const Vec2 reach = Vec2(engine::Screen::Aspect() * 5, 4.2f) / zoom;
  // The present middle is always allowed. A view that is already far out can stay or come back,
  // but not go further, and it does not jump.
  const Vec2 low = glm::min(Vec2(graph.min) - reach, Middle()), high = glm::max(Vec2(graph.max) + reach, Middle());
  LookAt(glm::clamp(middle, low, high), zoom);
}

void CanvasView::OnFrame() {
  const Vec2 pointer = Input::MousePosition();
  const auto touches = Input::ScreenTouches();
  const bool isFirst = touches.empty() || touches.front().phase == Input::Phase::began;  // the second may come with it
  if (MUI_Input::WasNowClickDown() && isFirst) pressIsOurs = IsOnCanvas(pointer);
  if (touches.size() >= 2) return FollowTwoFingers();
  // The exponent makes equal turns up and down cancel out: 0.1 gives a factor of about 1.13, and
  // -0.1 its inverse.
  if (Input::Wheel() != 0 && IsOnCanvas(pointer)) return Carry(pointer, pointer, std::exp(Input::Wheel() * 1.2f));
  if (!pressIsOurs || !MUI_Input::drag) return;
  // With a node or an edge in hand the drag is for that, and the canvas moves only near the sides.
  if (MUI_Input::movable) return FollowHeldPointer();
  MUI_Input::discardClick = true;  // a cap or a group's button moves along under the finger
  if (!MUI_Scroll::Locked && MUI_Input::vDrag != Vec2(0))
    Carry(MUI_Input::dragStart - MUI_Input::vDrag, MUI_Input::dragStart, 1);
}

void CanvasView::FollowTwoFingers() {
  const Input::Touch &a = Input::ScreenTouches()[0], &b = Input::ScreenTouches()[1];
  const Vec2 aBefore = a.position - a.moved, bBefore = b.position - b.moved;
  const float before = glm::distance(aBefore, bBefore);
  // A finger that has just come down has no earlier place to compare with, and fingers closer than
  // a pixel would give a wild factor.
  if (!pressIsOurs || before < 1 || a.phase == Input::Phase::began || b.phase == Input::Phase::began) return;
  // The point between the fingers carries the canvas and their distance zooms it: from 200 to 300
  // pixels is a factor of 1.5.
  Carry((aBefore + bBefore) / 2.0f, (a.position + b.position) / 2.0f, glm::distance(a.position, b.position) / before);
}

void CanvasView::FollowHeldPointer() {
  const Vec2 screen = ScreenInPixels(), pointer = MUI_Input::dragStart;
  const float band = screen.y * kSideBand;
  // The band at the top is wider, because of the bar. On a screen 1000 high it begins at 850, the
  // others 70 from their sides; 35 pixels into a band gives half the speed, 70 or more all of it.
  const Vec2 calm = glm::clamp(pointer, Vec2(band), Vec2(screen.x - band, screen.y * (1 - kBarShare)));
  const Vec2 push = glm::clamp((pointer - calm) / band, -1.0f, 1.0f);
  // Brings the place ahead of the pointer under it, so the canvas slides the other way while the
  // thing stays in hand.
  if (push != Vec2(0)) Carry(pointer + push * screen.y * kSideSpeed * engine::Time::UnscaledDelta(), pointer, 1);
}

}  // namespace game
