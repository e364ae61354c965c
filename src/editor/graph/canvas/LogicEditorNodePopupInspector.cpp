/*
 * Builds the pop-up and keeps it at its node. `Show` stores the node first, because the reason and
 * the placing both read it, and `OnLateFrame` places the pop-up anew as the canvas moves or zooms.
 * Whether the reason is shown matters to the placing too, since it makes the pop-up taller.
 */
#include "editor/graph/canvas/LogicEditorNodePopupInspector.h"

#include "core/services/Trl.h"
#include "editor/graph/canvas/LogicEditorNodePopup.h"
#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/canvas/NodeWarnings.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNodePopupInspector) {}

namespace {

constexpr Vec2 kPopupSize{4.6f, 1.2f};
constexpr float kReasonHeight = 1.2f, kReasonGap = 0.16f;
constexpr float kPopupDepth = -1.8f;  // before the bar, too: the nearest window has the pad
constexpr float kBarHeight = 1.5f;    // at the top of the screen

MUI_click_Effect& BuildPopupButton(const Area& area, const Face& face, LogicEditorManager::NodeOpenAction action) {
  MUI_click_Effect& button = Build::Tile(area, face, {});
  button.Object().Add<LogicEditorNodePopup>().action = action;
  return button;
}

}  // namespace

LogicEditorNodePopupInspector& LogicEditorNodePopupInspector::Create(SceneObject& holder) {
  using enum LogicEditorManager::NodeOpenAction;
  SceneObject& object = parts::Child(Area(holder, kPopupSize), "Node pop-up", kPopupDepth);
  auto& popup = object.Add<LogicEditorNodePopupInspector>();
  const Area area(object, kPopupSize);
  Build::Frame(area.Inside(-0.08f), FrameKind::button, FrameLook::list);
  parts::Touchable(object, kPopupSize);
  parts::Navigable(object);
  const std::vector<Area> places = area.Columns(3, 0.08f);
  // A pad starts on the first button, which views the node and changes nothing.
  ControllerSelectionWindow::StartOn(BuildPopupButton(places[0], {"tUI_Edit", "window/edit"}, View));
  BuildPopupButton(places[1], {"tUI_Copy", "window/copy"}, Clone);
  popup.btnDelete =
      BuildPopupButton(places[2], {.text = "tUI_Delete", .icon = "window/delete", .look = FrameLook::danger}, Delete);
  Build::BackKey(area, {&popup, &LogicEditorNodePopupInspector::Hide});

  // The offset is between middles: (1.2 + 1.2) / 2 + 0.16 = 1.36. The buttons reach up to 0.6 and
  // the reason begins at 1.36 - 0.6 = 0.76, which leaves the gap of 0.16.
  const Area above(object, {kPopupSize.x, kReasonHeight}, {0, (kPopupSize.y + kReasonHeight) / 2 + kReasonGap});
  popup.reasonFrame = Build::Panel(above, FrameLook::hint).Object();
  Area text = Area(*popup.reasonFrame, above.Size()).Inside({0.16f, 0.08f});
  Build::Icon(text.Left(0.42f), "window/warning", Tone::accent);
  popup.reason = Build::Note(text, "", {Letters::label});
  // A new node has its buttons before it holds anything.
  LogicEditorManager::graphChanged.Add(&popup, &LogicEditorNodePopupInspector::ShowReason);
  return popup;
}

void LogicEditorNodePopupInspector::Show(Passed entity) {
  node = entity.As<LogicEditorNode*>();
  if (!node) return;
  LevelEditorInspector::Show();
  // Set at each showing, since the same button serves all nodes and the initial one must not be
  // deleted.
  btnDelete->SetEnabled(!LogicEditorManager::IsInitialNode(*node));
  StandAtNode();
}

void LogicEditorNodePopupInspector::OnEnable() {
  LevelEditorInspector::OnEnable();
  ShowReason();
}

void LogicEditorNodePopupInspector::ShowReason() {
  // Also runs on changes of the graph while the pop-up is hidden or has no node; the key is then
  // null and the frame is switched off.
  const char* const key = node && IsVisible() ? NodeWarnings::ReasonFor(*node) : nullptr;
  reasonFrame->SetActive(key != nullptr);
  if (key) BuildPanel::Write(*reason, Trl::Get(key));
}

void LogicEditorNodePopupInspector::OnLateFrame() {
  if (node) StandAtNode();
}

// Above it, or below its titles where the bar is in the way; never cut off at a side.
void LogicEditorNodePopupInspector::StandAtNode() {
  // Undoes the scale of the parent: at a scale of 2 this is 0.5, so the buttons look as large as
  // at 1. Lengths fixed on the screen are multiplied by it below, while those of the node are not.
  const float size = 1 / Object().Parent()->Place().LocalScale().x;
  // Half the pop-up with a margin of 0.15: (2.45, 0.75) at a size of 1.
  const Vec2 at(node->Place().LocalPosition()), half = (kPopupSize / 2.0f + 0.15f) * size;
  const float over = reasonFrame->IsActive() ? (kReasonHeight + kReasonGap) * size : 0;
  // The corners of the screen as places on the canvas, to be compared with the node's.
  const Vec2 low(LogicEditorManager::CalculatePosition(Vec2(0)));
  const Vec2 high(LogicEditorManager::CalculatePosition(Vec2(engine::Screen::Width(), engine::Screen::Height())));
  Vec2 place = at + Vec2(0, NodeLook::kBody.y / 2 + 0.1f + half.y);
  // The reason stands above the buttons, so below the node they have to go down by its height as
  // well. The top of the whole then lies 0.95 under the node's middle, whether there is a reason
  // or not.
  if (place.y + half.y + over > high.y - kBarHeight * size) place.y = at.y - 0.95f - half.y - over;
  // Pushed inwards while the node's middle is between the sides of the screen; once it is outside,
  // the pop-up leaves with it. The outer `max` lets the left side win where the screen is narrower
  // than the pop-up.
  if (at.x > low.x && at.x < high.x) place.x = std::max(std::min(place.x, high.x - half.x), low.x + half.x);
  Place().SetLocalPosition({place, kPopupDepth});
  Place().SetLocalScale({size, size, 1});
}

}  // namespace game
