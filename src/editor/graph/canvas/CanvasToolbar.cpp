/*
 * Builds the bar, the corner and the foot of the canvas, and keeps their labels up to date.
 * Furnish runs once and needs the manager's undo to be in place; it cuts pieces off the screen's
 * area, so the order of the cuts decides what lies where. The buttons call the manager, the undo,
 * the view and the group tool directly. OnLateFrame then watches the project, the saved flag and
 * the graph, and expects a NodePainter on the same object.
 */
#include "editor/graph/canvas/CanvasToolbar.h"

#include "editor/EditorControls.h"
#include "editor/graph/canvas/CanvasPointer.h"
#include "editor/graph/canvas/CanvasView.h"
#include "editor/graph/canvas/NodePainter.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "editor/graph/windows/LogicEditorNewNodeWindow.h"
#include "editor/projects/LevelEditorTestingLoader.h"
#include "editor/projects/Project.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/layout/SlicedMesh.h"

namespace game {

BEHAVIOUR_TABLE(CanvasToolbar) {}

namespace {

constexpr float kNarrowBar = 15;  // below this width the buttons lose their icons

// Ends picking, copying and the like, and drops the chosen node, before the window shows. Without
// such a window nothing opens.
void OpenNewNodeWindow(void (LogicEditorNewNodeWindow::*show)()) {
  LogicEditorManager::EndModes();
  LogicEditorManager::CurrentNode = nullptr;
  if (auto* const window = LevelEditorInspector::Find<LogicEditorNewNodeWindow>()) (window->*show)();
}

// The pad's selection never comes to the corner, which lies beyond all nodes.
SceneObject& GiveButton(const MUI_click_Effect& control, eAction action) {
  ControllerSelectable::Shortcut(control, action).disableSelection = true;
  return control.Object();
}

// Over the whole width of any window, and up to its top.
void BuildBarGround(const Area& bar) {
  constexpr Vec2 kSize{200, 4};
  // Puts the lower edge 0.26 below that of the bar. For a bar 1 high the ground moves up by 1.5 -
  // 0.26 = 1.24, and its lower edge is at 1.24 - 2 = -0.76.
  const Area place = bar.Middle(kSize).Moved({0, (kSize.y - bar.Height()) / 2 - 0.26f});
  SceneObject& ground = parts::Child(place, "Bar", 0);
  parts::Show(ground, SlicedMesh::Frame(kSize), Theme::PlainMaterial(Color::Hex(0x070C13)));
  // Catches presses between the buttons, which would otherwise count as presses on the canvas
  // behind.
  parts::Touchable(ground, kSize);
  ground.SetActive(true);
  Build::Rule(Area(ground, {kSize.x, 0}, {0, -kSize.y / 2}));
}

}  // namespace

void CanvasToolbar::Furnish(const Area& screen, LogicEditorManager& manager, CanvasView& view) {
  const float button = Theme::Get().sizes.button;
  Area rest = screen;
  BuildBar(rest.Top(button).Moved({0, 0.13f}), manager);
  Area foot = rest.Bottom(button);
  BuildCorner(foot.Left(3 * button + 0.24f, 0.3f), view);
  // The tip shares the foot with the signs of the pad. They do not meet, because OnLateFrame hides
  // the tip while the pad is in use.
  tip = Build::Label(foot, "tUI_EdgeInfo", {Letters::label, Tone::second}).Object();
  CanvasPointer::Create(foot, view);
}

// The bar is a copy, and each Left or Right takes a piece from it. From the right edge inwards
// come test, save, redo, undo and the adding of nodes; the project's name gets what is left.
void CanvasToolbar::BuildBar(Area bar, LogicEditorManager& manager) {
  const float button = bar.Height();
  // Measured before the first cut, after which the width would be that of the remainder.
  const bool isNarrow = bar.Width() < kNarrowBar;
  BuildBarGround(bar);
  const Press back(&manager, &LogicEditorManager::CloseEditor);
  Build::IconButton(bar.Left(button, 0.2f), "window/back", back);
  // The pad's back key does the same as the button.
  Build::BackKey(bar, back);

  const Press test(this, [] {
    LogicEditorManager::EndModes();
    LevelEditorTestingLoader::StartTest();
  });
  const Face testFace{
      .text = isNarrow ? "" : "tUI_Test", .icon = "window/play", .look = FrameLook::accent, .iconTone = Tone::onAccent};
  // The narrow button has no text, so the name is set to be the same in both forms.
  Build::Button(bar.Right(isNarrow ? button : 2.2f), testFace, test).Object().SetName("tUI_Test");
  manager.btnSave = Build::IconButton(bar.Right(button), "window/save", {&manager, &LogicEditorManager::Save});
  // Here the undo gets its buttons, so manager.undo has to be set before.
  LogicEditorUndo& undo = *manager.undo;
  undo.btnRedo = Build::IconButton(bar.Right(button), "window/redo", {&undo, &LogicEditorUndo::Redo});
  undo.btnUndo = Build::IconButton(bar.Right(button), "window/undo", {&undo, &LogicEditorUndo::Undo});
  BuildAdding(bar, isNarrow);

  projectName = EditorControls::TypedLine(bar.Top(0.56f, 0).Moved({0, -0.06f}), {Letters::row, Tone::text, true});
  Text3D& warning = Build::Label(bar, "tUI_NotSaved", {Letters::label});
  warning.SetColor(Theme::Get().colours.hot);
  notSaved = warning.Object();
}

// Takes the bar by reference: what is cut here must also be gone for BuildBar, which places the
// name afterwards.
void CanvasToolbar::BuildAdding(Area& bar, bool isNarrow) {
  const Press group(this, [] { NodeGroupUtility::instance->CreateGroup(); });
  const Press condition(this, [] { OpenNewNodeWindow(&LogicEditorNewNodeWindow::ShowCondition); });
  const Press action(this, [] { OpenNewNodeWindow(&LogicEditorNewNodeWindow::ShowAction); });
  // Three buttons with icons and words take 7.61 units, these only 3.9 and a square one.
  if (isNarrow) {
    Build::IconButton(bar.Right(bar.Height()), "editor/group", group).Object().SetName("tGroup");
    Build::Button(bar.Right(2.0f), {"tUI_Condition"}, condition);
    ControllerSelectionWindow::StartOn(Build::Button(bar.Right(1.9f), {"tUI_Action"}, action));
    return;
  }
  Build::Button(bar.Right(2.3f), {"tGroup", "editor/group"}, group);
  Build::Button(bar.Right(2.76f), {.text = "tUI_Condition", .icon = "editor/condition", .iconTone = Tone::information},
                condition);
  ControllerSelectionWindow::StartOn(Build::Button(bar.Right(2.55f), {"tUI_Action", "window/plus"}, action));
}

// The two faces of the move button lie on one place and share one shortcut. Just one of them is
// active at a time, and moving a node alone is the start.
void CanvasToolbar::BuildCorner(Area corner, CanvasView& view) {
  const std::vector<Area> places = corner.Columns(3);
  GiveButton(Build::IconButton(places[0], "editor/zoom_out", {&view, &CanvasView::ZoomOut}), eAction::UI_Action_Next);
  GiveButton(Build::IconButton(places[1], "editor/zoom_in", {&view, &CanvasView::ZoomIn}), eAction::UI_Action_Prev);
  const Press toggle(this, &CanvasToolbar::ToggleMoveMode);
  moveAlone = GiveButton(Build::IconButton(places[2], "editor/move_one", toggle), eAction::UI_Action_Context4);
  MUI_click_Effect& chain =
      Build::Button(places[2], {.text = {}, .icon = "editor/move_chain", .look = FrameLook::selected}, toggle);
  moveChain = GiveButton(chain, eAction::UI_Action_Context4);
  moveChain->SetActive(false);
}

void CanvasToolbar::ToggleMoveMode() {
  // The face that is seen is the state. If it is the one for moving alone, this press turns the
  // chain on, which is mode 1; otherwise it goes back to 0.
  const bool movesChain = moveAlone->IsActive();
  LogicNodeDrawer::instance->SetMoveMode(int(movesChain));
  moveAlone->SetActive(!movesChain);
  moveChain->SetActive(movesChain);
}

void CanvasToolbar::OnLateFrame() {
  // Writes only when the name differs from the last one written.
  if (Project::Current && shownName != Project::Current->GetName())
    Write(projectName, shownName = Project::Current->GetName());
  notSaved->SetActive(!LogicEditorManager::saved);
  // For an author who has a node of their own, but no edge yet.
  constexpr size_t kInitial = LogicEditorManager::InitialNodesCount;
  const bool isHintShown = LogicEditorManager::IsPicking() || ControllerInput::HaveUIInputFromJoystick();
  // If the project began with 2 nodes, a third would bring the tip up, and it would go once there
  // are 2 edges.
  tip->SetActive(!isHintShown && LogicEditorManager::GetNodes().size() > kInitial &&
                 LogicNodeDrawer::instance->Edges().size() < kInitial);
  // The dots on the nodes are shown along with the tip that speaks of edges.
  Object().Get<NodePainter>()->showsAllDots = tip->IsActive();
}

}  // namespace game
