/*
 * Puts together the logic editor: the canvas with its edges and groups, the hints and the save
 * question over it, and a separate object that holds the components working on the graph.
 * BuildLogicEditor creates that object inactive, lets the helpers fill in the references between
 * manager, drawer, undo and groups, and switches it on near the end. The helpers only build and
 * connect; what happens later runs through the presses and callbacks they leave behind. The
 * manager is the meeting point, so it has to exist before the hints, the save question and the
 * toolbar are built.
 */
#include "editor/graph/BuildLogicEditor.h"

#include "editor/graph/canvas/CanvasToolbar.h"
#include "editor/graph/canvas/CanvasView.h"
#include "editor/graph/canvas/LevelEditorGestureHandler.h"
#include "editor/graph/canvas/LogicEditorNodeInspector.h"
#include "editor/graph/canvas/LogicEditorNodePool.h"
#include "editor/graph/canvas/LogicEditorNodePopupInspector.h"
#include "editor/graph/canvas/NodePainter.h"
#include "editor/graph/canvas/NodeWarnings.h"
#include "editor/graph/edges/CombinedFreqLineCaps.h"
#include "editor/graph/edges/CombinedFreqLineMaker.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/BuildGroupTemplate.h"
#include "editor/graph/groups/LogicEditorGroupMenu.h"
#include "editor/graph/groups/LogicEditorGroupPool.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNodeHelper.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "editor/graph/windows/LogicEditorNewNodeWindow.h"
#include "editor/graph/windows/LogicEditorNodeNationsLinker.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "editor/map/LevelEditorManager.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/help/SimpleNodeHelper.h"
#include "ui/layout/SlicedMesh.h"

namespace game {
namespace {

constexpr float kCanvasDepth = 1.5f;  // behind the bar, with all that stands on it

// The part has no size of its own. A smaller depth is nearer to the viewer, so the edges' caps at
// 0.02 lie before the lines at 0.05, and the remove button at -0.05 before both.
SceneObject& CanvasPart(SceneObject& holder, std::string_view name, float depth) {
  return parts::Child(Area(holder, Vec2(0)), name, depth);
}

// One object carries the lines of the edges and one their caps. Both are shown without a mesh at
// first and are handed to the drawer with their makers, so the drawer must already exist.
void BuildEdges(LogicNodeDrawer& drawer, SceneObject& holder) {
  const Theme::Colours& colours = Theme::Get().colours;
  drawer.defaultEdgeColor = Color::Hex(0x5F86AD);
  drawer.capsNormalMat = std::make_shared<engine::Material>("graph_cap", "caps");
  // The same kind of material as the normal one, but lit with the accent colour. The renderer
  // starts with the normal one.
  drawer.capsAddMat = std::make_shared<engine::Material>("graph_cap", "caps to drop on");
  drawer.capsAddMat->SetColor("_Add", colours.accent);

  SceneObject& lines = CanvasPart(holder, "Lines", 0.05f);
  parts::Show(lines, nullptr, std::make_shared<engine::Material>("graph_edge", "lines"));
  drawer.lineMaker = lines.Add<CombinedFreqLineMaker>();
  drawer.lineMaker->width = 0.034f;
  lines.SetActive(true);

  SceneObject& caps = CanvasPart(holder, "Caps", 0.02f);
  drawer.capsRenderer = parts::Show(caps, nullptr, drawer.capsNormalMat);
  caps.Add<engine::MeshCollider>();
  drawer.capsMaker = caps.Add<CombinedFreqLineCaps>();
  drawer.capsMaker->width = 0.28f;
  // The press belongs to the object of the caps as a whole and names no edge, so RemoveEdge itself
  // has to find out which cap was meant.
  Press(&drawer, &LogicNodeDrawer::RemoveEdge).AddTo(caps);
  caps.SetActive(true);

  // Unlike the lines and caps this one is not switched on here: the drawer gets it hidden.
  SceneObject& remove = CanvasPart(holder, "Remove edge", -0.05f);
  parts::Show(remove, SlicedMesh::Frame(Vec2(0.5f)), Theme::FrameMaterial(FrameKind::chip, FrameLook::danger));
  Build::Icon(Area(remove, Vec2(0.32f)), "window/delete");
  drawer.capRemoveObj = remove;
}

// A hidden line at the foot of the screen that says what the next tap will do. What is left of it is for a button.
Area BuildHint(const Area& screen, const std::string& text, const Press& cancel, float buttonWidth = 0) {
  // The left 3.4 units stay free for the corner's buttons. On a screen 16 wide, a hint with a
  // button of 2.2 is 9.6 wide and moves right by 4.8 + 3.4 - 8 = 0.2, while one without a button
  // fits in the middle. The limit of width - 3.5 keeps a hint that was moved from running over the
  // right edge.
  const Vec2 size(std::min(screen.Width() - 3.5f, 7.4f + buttonWidth), 1.2f);
  const float clearOfCorner = std::max(size.x / 2 + 3.4f - screen.Width() / 2, 0.0f);
  SceneObject& hint = parts::Child(screen.At({0, -1}, size).Moved({clearOfCorner, -0.12f}), text, -0.1f);
  parts::Show(hint, SlicedMesh::Frame(size), Theme::FrameMaterial(FrameKind::button, FrameLook::hint));
  parts::Touchable(hint, size);
  Area inside = Area(hint, size).Inside(0.12f);
  Build::CloseButton(inside.Right(0.96f), cancel);
  // Cut off before the label, which takes what remains. With a width of 0 the area is empty, but
  // its object is still the hint, and that is what such callers use.
  const Area button = inside.Right(buttonWidth);
  Build::Label(inside.Inside({0.2f, 0}), text);
  return button;
}

// Three ways out: closing the window stays in the editor, the first button drops the changes and
// leaves, the second saves and leaves.
SceneObject& BuildSaveQuestion(const Area& screen, LogicEditorManager& manager) {
  // Looks up dialogSave when it is pressed, not now: the manager gets that reference only after
  // this function has returned.
  const auto close = [&manager] { manager.dialogSave->SetActive(false); };
  Area window = Build::Window(screen, {9.6f, 3.9f}, "tUI_NotSaved", {&manager, close});
  const std::vector<Area> buttons = window.Bottom(1.1f).Columns(2);
  Build::Paragraph(window, "tUI_SaveQuestion");
  const Press discard(&manager, [&manager, close] {
    close();
    manager.DiscardChanges();
    manager.showHideEditor();
  });
  const Press save(&manager, [&manager, close] {
    close();
    manager.Save();
    // Leaves only if the flag says so after saving. Otherwise the editor stays open, with the
    // question already hidden.
    if (LogicEditorManager::saved) manager.showHideEditor();
  });
  Build::Button(buttons[0], {.text = "tUI_DontSave", .look = FrameLook::danger}, discard);
  Build::MainButton(buttons[1], {"tUI_Save"}, save);
  window.Object().SetActive(false);
  return window.Object();
}

// Gives the group tool its template, the frame drawn around chosen nodes and the hint shown while
// choosing.
void BuildGroups(NodeGroupUtility& groups, const EditorScreens& screens, SceneObject& holder) {
  const Theme::Colours& colours = Theme::Get().colours;
  groups.Object().Add<LogicEditorGroupPool>().groupTemplate = BuildGroupTemplate(holder);
  groups.areaValid = GroupFrameLook(colours.information.WithAlpha(0.1f), colours.information);
  groups.areaInvalid = GroupFrameLook(colours.danger.WithAlpha(0.15f), colours.danger);
  groups.nodeArea = BuildGroupFrame(holder, groups.areaValid);
  // Behind the lines and caps, so that the frame does not cover them.
  groups.nodeArea->Place().SetLocalPosition({0, 0, 0.08f});
  groups.nodeArea->Object().SetActive(false);
  const Area done = BuildHint(screens.logic, "tUI_GroupInfo", {&groups, &NodeGroupUtility::CancelSelection}, 2.2f);
  groups.selectionInfo = done.Object();
  groups.btnDone =
      Build::Button(done, {.text = "tUI_Done", .look = FrameLook::accent}, {&groups, &NodeGroupUtility::DoneSelection});
  // The pad reaches this button by its shortcut alone; the selection passes it by.
  ControllerSelectable::Shortcut(*groups.btnDone, eAction::UI_Action_Context1).disableSelection = true;
  BuildPanel::Add<LogicEditorGroupMenu>(screens.panels);
}

}  // namespace

// What works the graph lives outside of the screen, which is hidden while projects are loaded.
LogicEditorManager& BuildLogicEditor(const EditorScreens& screens) {
  const Area& screen = screens.logic;
  SceneObject& holder = CanvasPart(screen.Object(), "Canvas", kCanvasDepth);
  holder.Add<NodePainter>();
  CanvasView& view = holder.Add<CanvasView>();
  // Each opening of a graph lets the view return to where it was, or find a good start.
  LogicEditorManager::graphOpened.Add(&view, &CanvasView::Open);

  // In this order they come to life, and hear of each gesture.
  SceneObject& works = SceneObject::CreateInactive("Logic editor");
  works.Add<LevelEditorGestureHandler>();
  works.Add<LogicEditorNodePool>().holder = holder;
  LogicEditorManager& manager = works.Add<LogicEditorManager>();
  manager.drawer = works.Add<LogicNodeDrawer>();
  NodeGroupUtility& groups = works.Add<NodeGroupUtility>();
  manager.undo = works.Add<LogicEditorUndo>();
  // Manager and undo refer to each other, so this waits until both exist.
  manager.undo->manager = manager;

  manager.holder = holder;
  manager.ui = screen.Object();
  manager.inspector = CanvasPart(screens.panels.Object(), "Node inspector", 0).Add<LogicEditorNodeInspector>();
  // Manager and groups share one popup. It hangs below the canvas holder, which is why CanvasView
  // has to exclude it by name when it asks whether a press is on the canvas.
  manager.nodePopup = groups.popupInspector = LogicEditorNodePopupInspector::Create(holder);
  manager.connectInfo =
      BuildHint(screen, "tUI_ConnectInfo", {&manager, &LogicEditorManager::DisablePickConnection}).Object();
  manager.cloneInfo = BuildHint(screen, "tUI_CloneInfo", {&manager, &LogicEditorManager::CancelClone}).Object();
  manager.dialogSave = BuildSaveQuestion(screens.windows, manager);
  // The save question calls this to leave, once the changes are saved or dropped.
  manager.showHideEditor = [] { LevelEditorManager::SwitchUI(LevelEditorManager::Mode::Menu); };
  BuildPanel::Add<LogicEditorNewNodeWindow>(screens.panels);
  LogicEditorNodeNationsLinker::Create(screen);
  BuildEdges(*manager.drawer, holder);
  BuildGroups(groups, screens, holder);
  holder.Add<NodeWarnings>();
  // Needs manager.undo to be set, since the bar hands the undo its two buttons.
  holder.Add<CanvasToolbar>().Furnish(screen, manager, view);

  // With no node chosen the description is empty, and the missing node is not looked into.
  SimpleNodeHelper::GetCurrentNode = []() -> SimpleNodeHelper::Node {
    const Ref<LogicEditorNode> node = LogicEditorManager::CurrentNode;
    return {node, node ? LogicEditorNodeHelper::GetNodeDescription(*node) : ""};
  };

  holder.SetActive(true);
  // By now the references are filled in. Switched on any earlier, the components would come to
  // life without their holder, drawer or hints.
  works.SetActive(true);
  // After the toolbar, which gave the undo the buttons for undo and redo.
  manager.undo->Repaint();
  return manager;
}

}  // namespace game
