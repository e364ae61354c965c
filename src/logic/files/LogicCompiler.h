// Turns a campaign's graph into the nodes that run in play. An author draws one element at a time; here each chain of
// elements that can run together becomes one node, its conditions first and then its actions. Where the graph forks,
// joins, loops or waits for the player, the chain ends with an action that activates the next node.
#pragma once

#include <string>
#include <vector>

#include "data/Json.h"
#include "state/player/Handles.h"

namespace game {

class A_Dialoque_Question;
class A_Node_Activate;

class LogicCompiler {
 public:
  static constexpr int kAllReadable = -1;
  static constexpr int kNoFile = -2;

  LogicCompiler(const engine::Json& file, std::vector<LogicNodePtr>& compiled) : file_(file), compiled_(compiled) {}

  bool Compile();
  // The place of the first element that is neither an action nor a condition, or one of the constants above.
  static int FindUnreadable(const engine::Json& file);

 private:
  struct NodeData {  // an element as its author drew it
    int id = 0;
    bool isCondition = false;
    int typeId = -1;  // the kind of its condition, or its action's place in the table
    const engine::Json* saved = nullptr;
    std::vector<int> next, prev;
    LogicNodePtr createdNode;  // the one that holds it
    bool startsNode = false;   // it may not join the node of what comes before it
    bool entryPoint = false;   // something activates it
    bool branched = false;     // a chain that reached it was ended there
    bool merged = false;       // it stands for several alternatives, and its chain has yet to be followed
    int pathGroup = 0;         // of a fork that may only be left on one path
  };

  void ReadNodes();
  void AddBaseNations();
  void SetupConnections();
  void MergeLogicalOR();
  void MergeLogicalOR(const std::vector<int>& conditions, NodeData& n);
  void FindStarts();
  bool NeedsNodeOfItsOwn(const NodeData& n) const;
  std::vector<int> FindRoots();
  void ParseLogicRoot(NodeData& root, bool setActive);
  void MarkNodes();
  using Path = std::vector<std::pair<int, size_t>>;  // elements of a node, each with the successor that comes next
  void Join(NodeData& n, const LogicNodePtr& current, Path& path);

  LogicNodePtr CreateNode(const NodeData& n);
  LogicActionPtr SetupLogicNode(NodeData& n, const LogicNodePtr& target);
  void ClosePathsOfFork(const NodeData& n, LogicNode& target) const;
  void LinkAnswers(A_Dialoque_Question& question, const NodeData& n) const;
  void LinkTarget(A_Node_Activate& activation, const NodeData& n) const;
  static void AddNodeNextCall(LogicNode& target, const NodeData& n);
  static void UnchainNodes(const NodeData& from, NodeData& to);

  bool IsSelfCalling(const NodeData& n) const;
  std::string DebugNode(const NodeData& n) const;

  const engine::Json& file_;
  std::vector<LogicNodePtr>& compiled_;
  std::vector<NodeData> nodes_;
};

}  // namespace game
