// The edges of the logic graph: which connections are allowed, how they are drawn and coloured, and how they follow
// their nodes. It keeps `next` and `prev` of the model in step with them.
//
// Whoever makes or removes many edges switches batch mode on with DisableColliderUpdate, which also skips the rules,
// and calls UpdateLineMakerData at the end.
#pragma once

#include <unordered_map>

#include "editor/graph/edges/Edge.h"
#include "editor/graph/model/LogicEditorNode.h"

namespace game {

class CombinedFreqLineCaps;
class CombinedFreqLineMaker;

class LogicNodeDrawer : public Behaviour {
  BEHAVIOUR(LogicNodeDrawer, Behaviour)

 public:
  enum class MoveMode { Single, Child };  // a dragged node moves alone, or with all that follows it
  using ConnectionException = game::ConnectionException;
  using Edge = game::Edge;

  LogicEditorNode& CreateNode(LogicEditorNode::Type type, Vec3 position);
  void SetupNode(LogicEditorNode& node);
  void RemoveNode(LogicEditorNode& node);
  // In the order of their creation, with the drag end node and those of collapsed groups.
  const std::vector<Ref<LogicEditorNode>>& GetNodes() const { return nodes; }
  void Clear();

  // Throws a ConnectionException, and changes nothing then. Initial edges are not checked.
  EdgePtr ConnectNodes(LogicEditorNode& source, LogicEditorNode& target, bool isInitialization,
                       bool skipLogicalConnection);
  void CheckConnection(const LogicEditorNode& source, const LogicEditorNode& target) const;
  static bool AreConnected(const LogicEditorNode& source, const LogicEditorNode& target);
  static int CountConnectingNodes(const LogicEditorNode& node);  // that follow it
  static int CountConnectingNodes(const LogicEditorNode& node, Node::Type type);
  static Node::Type GetConnectingType(const LogicEditorNode& node);  // of the one connected last
  int FindConnectingEdgeIndex(const LogicEditorNode& source, const LogicEditorNode& target) const;  // or -1
  const std::vector<EdgePtr>& EdgesOf(const LogicEditorNode& node) const;  // that are drawn to or from it
  const std::vector<EdgePtr>& Edges() const { return edgeOfMeshIndex; }

  void RemoveEdgeOfIndex(int selectedEdge, bool removeNodeConnections);
  void HideEdge(const Edge& edge) { RemoveEdgeOfIndex(edge.idx, false); }
  void BreakAllConnections(LogicEditorNode& node);
  void RemoveConnectingNodes(LogicEditorNode& node);
  void RemoveEdge();  // a tap on a cap: the first one marks the edge, the second one removes it

  // The rubber band, which ends at the drag end node.
  static EdgePtr VisibleConnectNodes(LogicEditorNode& source, LogicEditorNode& target);
  static void BreakVisibleConnections(LogicEditorNode& node);
  static void SetCapsAddMode(bool set);
  static bool IsCapsObject(const SceneObject* object);
  static void CapNodeConnect(LogicEditorNode& node, int hitTriangle);  // into that edge; throws as ConnectNodes does

  static void DisableColliderUpdate(bool disable);
  static void UpdateLinesToNode(const LogicEditorNode& node);  // seen after ApplyMove or UpdateLineMakerData
  static void UpdateLineMakerData();
  void UpdateAllLines();
  void ApplyMove();

  static void RecolorEdges();
  static void UpdateNodeLinesColor(const LogicEditorNode& node);
  static void ApplyColor();
  void SetConnectionColor(const LogicEditorNode& from, const LogicEditorNode& to, Color color);
  static Color SpecialCaseEdgeColor(const LogicEditorNode& from, const LogicEditorNode& to);  // clear for none
  static bool IsSpecialNode(const LogicEditorNode& node);  // its edges mean yes and no, or on and off
  static void SetDefaultMaterial();                        // no node is highlighted any more

  void SetMoveMode(int mode) { moveMode = MoveMode(mode); }
  // Lines shall not run behind the nodes that are there now. Whoever drags some leaves them out.
  void NotePlaces(const std::vector<Ref<LogicEditorNode>>& moving);
  void MoveGroupNodes(Vec3 delta);
  void UpdateNodesOnLeave(IMovable& movable);
  // How far these have to go so that none hides another one, or is hidden.
  Vec2 StepOffOthers(const std::vector<Ref<LogicEditorNode>>& moved) const;
  const std::vector<Ref<LogicEditorNode>>& MovingNodes() const { return groupMovingNodes; }  // of the last drag

  void OnCreate() override;
  void OnLateFrame() override;

  static inline Ref<LogicNodeDrawer> instance;
  static inline Ref<LogicEditorNode> DragMoveAreaNode;

  Ref<CombinedFreqLineMaker> lineMaker;
  Ref<CombinedFreqLineCaps> capsMaker;
  MaterialPtr capsNormalMat, capsAddMat;
  Ref<SceneObject> capRemoveObj;
  Ref<Renderer> capsRenderer;
  Color defaultEdgeColor;

 private:
  EdgePtr AddEdge(LogicEditorNode& source, LogicEditorNode& target);
  void PlaceEdge(Edge& edge);
  void RemoveEdgesOf(const LogicEditorNode& node);
  static void Disconnect(LogicEditorNode& from, LogicEditorNode& to);
  static void SpecialCaseEdgeRemove(LogicEditorNode& from, const LogicEditorNode& to);
  EdgePtr EdgeOfTriangle(int triangle) const;
  void MarkForRemoval(const EdgePtr& edge);
  void SetEdgeColor(int slot, Color color);
  Color ColorOf(const Edge& edge) const;
  void ToggleSpecialEdgesCaps(bool toggle);
  void HideEdgeCap(const Edge& edge);

  void BeginNodeMovement(IMovable& movable);
  void ProcessNodeMovement(IMovable& movable, Vec2 position);
  void PopulateGroupNodes(LogicEditorNode& node);

  std::vector<Ref<LogicEditorNode>> nodes;
  std::unordered_map<const LogicEditorNode*, std::vector<EdgePtr>> nodeEdges;  // the keys are only compared
  std::vector<EdgePtr> edgeOfMeshIndex;
  std::vector<Vec2> places;
  EdgePtr markedEdge;  // the remove icon stands on it
  bool disableColliderUpdate = false;
  MoveMode moveMode = MoveMode::Single;
  std::vector<Ref<LogicEditorNode>> groupMovingNodes;  // the dragged one first
  Vec3 lastNodePosition{0};
};

}  // namespace game
