// The controller of the campaign editor's graph: it loads and saves it, records each change for undo, and adds,
// connects, clones and removes nodes. It exists while the editor's scene is loaded; without it the static operations
// do nothing.
#pragma once

#include "data/Json.h"
#include "editor/graph/edges/Edge.h"
#include "editor/graph/model/EntityRegistry.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/NodeDirtyFlags.h"
#include "ui/common/Common.h"

namespace game {

class LogicEditorNodeInspector;
class LogicEditorNodePopupInspector;
class LogicEditorUndo;
class LogicNodeDrawer;
class MUI_click_Effect;

class LogicEditorManager : public Behaviour, public EntityRegistry {
  BEHAVIOUR(LogicEditorManager, Behaviour)

 public:
  enum class NodeOpenAction { View, Delete, Clone };
  using EdgeConnected = Callback<const Edge&>;
  using NodeList = std::vector<Ref<LogicEditorNode>>;

  static constexpr int InitialNodesCount = 3;  // they start the campaign, and can be neither deleted nor rewired

  static bool IsValid();  // a campaign is edited, and not just tried out
  static bool IsLoading() { return instance && instance->isLoading; }
  static bool IsInitialNode(const LogicEditorNode& node);
  static const NodeList& GetNodes();  // in the order of their creation

  // What is no JSON object gives the graph of a new project. The groups must have been loaded before.
  static void Load(const engine::Json& save, bool isUndo);
  static void LoadDefault();
  static void Clear();
  engine::Json GetSave() const;
  static void SaveAll();  // into the current project
  // After every change: the project is unsaved, and undo has one more step.
  static void AlterChange();
  static void AlterChange(const Ref<LogicEditorNode>& node, NodeDirtyFlags flags);
  static void UpdateFleetSelection();  // lets those fleets blink on the map that the story selects

  void Save();
  void CloseEditor();  // asks first when there are unsaved changes
  void DiscardChanges();
  void Exit();
  void Play();

  LogicEditorNode& AddNode(int kind);  // 0 an action, 1 a condition; still without its element
  LogicActionPtr CreateActionNode(LogicEditorNode& node, const LogicKind& kind);
  template <class T>
  std::shared_ptr<T> CreateActionNode(LogicEditorNode& node) {
    return std::static_pointer_cast<T>(CreateActionNode(node, T::StaticKind()));
  }
  static void RemoveNode(LogicEditorNode& node);
  static void RemoveVisibleNode(LogicEditorNode& node);

  static bool IsPicking();  // a hint asks for a tap: on a node, or on the place for a copy
  static void EndModes();   // closes all panels, and ends connecting, cloning and the choice of a group's nodes
  void EnableNodeSelection();
  void DisableNodeSelection();
  void SelectNode(LogicEditorNode& node);
  void NodePopup(LogicEditorNode& node);
  void ShowInspector(LogicEditorNode& node);
  static void ProcessNodeAction(NodeOpenAction action);  // on the current node

  // The next node that is tapped is connected to this one.
  static void PickConnection(LogicEditorNode& node, EdgeConnected callback);
  void DisablePickConnection();
  static EdgePtr ConnectNodes(LogicEditorNode& from, LogicEditorNode& to);  // none when refused; the author is told why
  static void BreakConnection(LogicEditorNode& from, LogicEditorNode& to);
  static void RemoveConnectingNodes(LogicEditorNode& node);  // the edges that leave it

  // The next tap on the empty canvas places a copy of the current node.
  void BeginClone();
  void CancelClone();
  void CloneAtPosition(Vec2 screenPoint);
  LogicEditorNode& CloneNode(const LogicEditorNode& source, Vec3 pos);  // without edges

  static Vec3 CalculatePosition(Vec2 screenPoint);  // on the canvas
  static Vec2 MultiplyDrag(Vec2 drag);              // from units of the screen to those of the canvas

  void OnCreate() override;
  void OnStart() override;
  void OnLateFrame() override;
  void OnDestroy() override;

  static inline Ref<LogicEditorManager> instance;
  static inline Ref<LogicEditorNode> CurrentNode;
  static inline bool saved = true;
  static inline Callbacks<> graphChanged;  // by the author, by undo or by a load
  static inline Callbacks<> graphOpened;   // another project's is shown

  Ref<SceneObject> holder;  // all nodes lie below it; it is moved and scaled to pan and zoom
  Ref<SceneObject> ui;
  Ref<LogicEditorNodeInspector> inspector;
  Ref<LogicEditorNodePopupInspector> nodePopup;
  Ref<SceneObject> connectInfo, cloneInfo;  // hints
  Ref<MUI_click_Effect> btnSave;
  Ref<LogicEditorUndo> undo;
  Ref<SceneObject> dialogSave;
  Callback<> showHideEditor;    // leaves the graph for the editor's menu
  Callback<> showSaveLastGame;  // offers to keep the state that a test has reached
  Ref<LogicNodeDrawer> drawer;

 private:
  static void SetSaved(bool isSaved);
  bool IsShown() const { return ui && ui->IsActiveInHierarchy(); }
  void ShowLoadedGraph();
  void CreateDefaultNodes();
  void MoveToPointer(IMovable& movable, Vec2 pointer);
  Vec3 FindPlaceForNode() const;
  Vec2 PlaceBehind(Vec2 last) const;
  bool IsFreePlace(Vec2 place) const;
  void Enlist(LogicEditorNode& node);
  EdgePtr RequestConnection(LogicEditorNode& from, LogicEditorNode& to);
  bool FinishPickConnection(LogicEditorNode& tapped);
  void ProcessGroupNodeAction(NodeOpenAction action, LogicEditorNode& groupNode);

  NodeList nodes;
  bool isLoading = false;
  Ref<LogicEditorNode> nodeToConnect;
  EdgeConnected clickConnectionCallback;
  Ref<LogicEditorNode> cloneSource;
  bool waitNextCloneFrame = false;  // the release that began the cloning places nothing
};

}  // namespace game
