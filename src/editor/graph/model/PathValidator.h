// Tells whether a node can rely on what it refers to: is that created on a way that leads to the node, and not removed
// again before it?
//
// It walks back from the node and notes how far away each node lies that names the entity or ends it. The entity is
// missing when none names it, or when one that ends it lies nearer than all that name it.
#pragma once

#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class LogicKind;
class Node;

class PathValidator {
 public:
  NAMED_ENUM_IN(PathValidator, Attribute, OK = 1, MissingContent = 2, Disposed = 4)  // several at once, too
  friend constexpr Attribute operator|(Attribute a, Attribute b) { return Attribute(int(a) | int(b)); }
  static constexpr bool Has(Attribute all, Attribute one) { return (int(all) & int(one)) != 0; }

  // The second node is the one that creates the entity.
  static Attribute Validate(Node& nodeToValidate, const Node& inTermsOfNode);
  static Attribute Validate(Node& nodeToValidate, const ILogicIdentifiable& inTermsOf);  // OK for what no node creates

  static inline bool rootSynced = false;  // whoever changes nodes or edges clears it

 private:
  struct PathValidation {
    Attribute attribute;
    int depth;
  };

  explicit PathValidator(const ILogicIdentifiable& entity);
  static void SyncRoots();
  Attribute Validate_V2(Node& node);
  void PathFound(int maxDepth);
  void NodeFound(const Node& node, int depth);
  bool NamesTheEntity(const Node& node, int depth);
  bool IsEqualID(const std::string& id) const { return !id.empty() && id == _nodeId; }
  Attribute AnalyzeDepth(int maxDepth) const;

  static inline std::vector<engine::Ref<LogicEditorNode>> roots;

  const LogicKind* _nodeType = nullptr;
  std::string _nodeId;
  LifetimeType _lifetime = LifetimeType::None;
  bool _isRootLookup = false;
  bool _foundMainContent = false;
  std::vector<PathValidation> pathValidations;
};

}  // namespace game
