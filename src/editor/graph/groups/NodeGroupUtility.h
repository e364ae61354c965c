// All groups of the logic graph: how they are made by tapping nodes, who belongs to them, and how they collapse into
// one node.
//
// After a load a node belongs to the first group whose rectangle holds it. Where that would give other members than the
// groups have (a collapsed group lies over loose nodes, or two groups overlap), each record ends with a further field
// that lists its members by their places in the logic file: "4;2.5;9.1;7.1|Intro|1|3;4;7".
#pragma once

#include <optional>
#include <string_view>

#include "ui/common/Common.h"

namespace game {

class IMovable;
class LogicEditorNode;
class LogicEditorNodePopupInspector;
class MUI_click_Effect;
class NodeGroup;

class NodeGroupUtility : public Behaviour {
  BEHAVIOUR(NodeGroupUtility, Behaviour)

 public:
  static std::string GetSave();             // the groups' records, joined by "@"
  static void Load(std::string_view save);  // before the graph, whose load ends with InitNodeGroups
  static void InitNodeGroups();
  static void Clear(bool gameExitCode = false);
  static const std::vector<Ref<NodeGroup>>& Groups() { return groups; }

  static NodeGroup& Create(bool doRegister);
  static void RemoveGroup(NodeGroup& group);   // its nodes stay
  static void DestroyGroup(NodeGroup& group);  // with its nodes
  static void Collapse(NodeGroup& group);
  static bool Expand(NodeGroup& group);  // false while another node lies in its place

  // While a group is resized.
  static void SelectGroup(const NodeGroup& group);
  static void RemoveGroupSelection(const NodeGroup& group);
  static void ProcessRangeSelection(NodeGroup& group);
  static void CheckNodeWithinGroup(LogicEditorNode& node);  // it joins the group that holds it

  // A quarter of the margin is kept from each side. With `checkWithinCollapsed` a collapsed group holds nothing.
  static bool IsWithinGroupRange(Vec2 position, const NodeGroup& group, float margin, bool checkWithinCollapsed);
  static bool IsOnEdge(Vec2 position, const NodeGroup& group);
  static bool IsOnBar(Vec2 position, const NodeGroup& group);

  // From here to DoneSelection or CancelSelection, taps on nodes put them into a new group or take them out.
  void CreateGroup();
  void DoneSelection();
  void CancelSelection();
  bool IsSelecting() const { return isSelecting; }
  bool IsCreating(const NodeGroup& group) const { return isSelecting && creatingGroup == &group; }

  void OnCreate() override;
  void OnDestroy() override;

  static inline Ref<NodeGroupUtility> instance;

  MaterialPtr areaValid, areaInvalid;
  Ref<MeshRenderer> nodeArea;      // shows where a collapsed group would expand
  Ref<SceneObject> selectionInfo;  // the hint while nodes are chosen
  Ref<MUI_click_Effect> btnDone;
  Ref<LogicEditorNodePopupInspector> popupInspector;

 private:
  static bool DoPlacesTellMembers();
  static void CollapseLoadedGroups();
  static NodeGroup* GroupAt(Vec2 position, bool checkWithinCollapsed);
  static bool IsPlaceTaken(const NodeGroup& group);
  void DisableSelection();
  static int64_t CountHidden(const NodeGroup& group, float higher);
  static void StepOffOtherRows(NodeGroup& group);
  void SelectNodeToAdd(LogicEditorNode& node);
  void AddRangedNodes();
  void RemoveRangedNodes();
  void SetInitialPosition(IMovable& e);
  void ProcessNodeMovement(LogicEditorNode& node, Vec3 pos);
  void FindNodeGroup(LogicEditorNode& node);
  void ProcessLeaveNode(IMovable& e);
  void ShowGroupArea();
  void HideGroupArea();

  static inline std::vector<Ref<NodeGroup>> groups;
  static inline std::vector<std::optional<std::string>> listedMembers;  // of each group, from Load to InitNodeGroups

  bool isSelecting = false;
  Ref<NodeGroup> creatingGroup;
  std::vector<Ref<LogicEditorNode>> addWithinRange;  // joined it by lying in its rectangle
  Vec3 posBeforeMove{0};
  std::vector<Ref<LogicEditorNode>> newMovedNodes;  // joined a group during this drag
};

}  // namespace game
