// Ids of what campaigns create (a prefix for each kind, and a number), and the references by which nodes name them: one
// id, or several joined by ":".
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "logic/runtime/EntityKind.h"

namespace game {

class LogicAction;
class LogicCondition;
class LogicKind;
class Node;

enum class NodeFinalizationType { None = 0, Action = 1, Condition = 2, All = 255 };

class LogicHelper {
 public:
  static std::string GetPID(const LogicKind& kind);  // "" for a kind without ids
  static int PIDToInt(const ILogicIdentifiable& e);  // the number in its id; -1 without one
  static std::string GetUnitName(EntityKind kind);   // "Fleet"; "" for what is not on the map
  static bool IsValidName(std::string_view name);

  static std::string GetIdentifyingArrayItem(const ILogicNodeIdentifying& r, int idx);  // "" beyond its entries
  static std::optional<std::string> GetIndexedIdentifiable(const ILogicNodeIdentifying& r, int idx);
  // The first entry is written alone: actions then keep their others.
  static void SetIndexedIdentifiable(ILogicNodeIdentifying& r, int idx, const std::string& val);
  static std::shared_ptr<ILogicNodeIdentifying> GetIdentifying(const LogicEditorNode& n);
  static std::vector<EntityPtr> GetIdentifiable(const Node& n);  // with none for what does not exist

  static std::vector<int> GetSuccessorIds(const LogicEditorNode& node);
  static void PutSuccessorFirst(LogicEditorNode& node, int id);

  // Whether what it refers to is gone after it.
  static bool IsSuppressingFinalization(const Node& node, NodeFinalizationType finalizationType);
  static bool IsSuppressingFinalization(const LogicAction& action);
  static bool IsSuppressingFinalization(const LogicCondition& condition);
  // Whether it ends all entities of a kind.
  static bool IsTypeFinalizer(const LogicKind& kind);
  static bool IsSameTypeFinalizer(const LogicKind& finalizer, const LogicKind& kind);
};

}  // namespace game
