/*
 * Decides whether an entity is there when the story comes to a node. Validate settles the plain
 * cases, then a validator made for this one check gathers records from the callbacks of
 * PathTracer_V2::Trace: what a node means for the entity, and at which depth. AnalyzeDepth weighs
 * them once the walk is over. The roots are kept in a static list, which is filled again only
 * after rootSynced was cleared.
 */
#include "editor/graph/model/PathValidator.h"

#include "base/Log.h"
#include "editor/graph/model/EntityRegistry.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/PathTracer.h"

namespace game {
namespace {

// Null for what is not an action, so two such entities count as the same kind and only their IDs
// tell them apart.
const LogicKind* KindOfEntity(const ILogicIdentifiable& entity) {
  const auto* const action = dynamic_cast<const LogicAction*>(&entity);
  return action ? &action->GetKind() : nullptr;
}

}  // namespace

PathValidator::PathValidator(const ILogicIdentifiable& entity)
    : _nodeType(KindOfEntity(entity)), _nodeId(entity.GetID()) {
  if (const auto* const liveable = dynamic_cast<const ILogicNodeLiveable*>(&entity))
    _lifetime = liveable->GetLifetimeType();
}

PathValidator::Attribute PathValidator::Validate(Node& nodeToValidate, const ILogicIdentifiable& inTermsOf) {
  const auto* const action = dynamic_cast<const LogicAction*>(&inTermsOf);
  if (!action || !action->Node || !action->Node->node) return Attribute::OK;
  return Validate(nodeToValidate, *action->Node->node);
}

PathValidator::Attribute PathValidator::Validate(Node& nodeToValidate, const Node& inTermsOfNode) {
  const EntityPtr entity = inTermsOfNode.logicIdentifiable.lock();
  if (!entity) return Attribute::OK;
  // The story begins at a root, so only another root can supply what it needs.
  if (Node::IsRoot(nodeToValidate)) return Node::IsRoot(inTermsOfNode) ? Attribute::OK : Attribute::MissingContent;
  try {
    return PathValidator(*entity).Validate_V2(nodeToValidate);
  } catch (const std::exception& error) {
    engine::Log::Error(std::string("Error occured in node validate, but allow it, error: ") + error.what());
    return Attribute::OK;
  }
}

void PathValidator::SyncRoots() {
  if (std::exchange(rootSynced, true)) return;
  roots.clear();
  for (const auto& view : EntityRegistry::GetItems<LogicEditorNode>())
    if (view->node && Node::IsRoot(*view->node)) roots.push_back(view.get());
}

PathValidator::Attribute PathValidator::Validate_V2(Node& node) {
  SyncRoots();
  // When no node leads here, the trace calls neither callback, so the roots are not looked at and
  // the entity is missing.
  const int maxDepth = PathTracer_V2::Trace(
      node, [this](int depth) { PathFound(depth); }, [this](const Node& found, int depth) { NodeFound(found, depth); });
  return _foundMainContent ? AnalyzeDepth(maxDepth) : Attribute::MissingContent;
}

// What any start node creates counts as created, before all else.
void PathValidator::PathFound(int maxDepth) {
  // Roots lie one deeper than the maximum so far: with nodes at 1 and 2 that is 3, and the roots
  // get 4. While the flag is set, their conditions note no disposal.
  _isRootLookup = true;
  for (const Ref<LogicEditorNode>& root : roots)
    if (root && root->node) NodeFound(*root->node, maxDepth + 1);
  _isRootLookup = false;
}

void PathValidator::NodeFound(const Node& node, int depth) {
  if (!NamesTheEntity(node, depth)) return;
  const bool endsIt = LogicHelper::IsSuppressingFinalization(node, NodeFinalizationType::All);
  _foundMainContent |= !endsIt;
  pathValidations.push_back({endsIt ? Attribute::MissingContent : Attribute::OK, depth});
}

// A node that does not may still end it, which is noted here.
bool PathValidator::NamesTheEntity(const Node& node, int depth) {
  // A node with a condition is judged by that alone.
  if (const LogicConditionPtr condition = node.logicNode->GetCondition()) {
    if (IsEqualID(condition->id)) return true;
    if (_lifetime == LifetimeType::Anytime && !_isRootLookup) pathValidations.push_back({Attribute::Disposed, depth});
    return false;
  }
  if (const EntityPtr entity = node.logicIdentifiable.lock())
    return IsEqualID(entity->GetID()) && KindOfEntity(*entity) == _nodeType;
  const LogicActionPtr action = node.logicNode->GetAction();
  if (action && _nodeType && LogicHelper::IsSameTypeFinalizer(action->GetKind(), *_nodeType))
    pathValidations.push_back({Attribute::MissingContent, depth});
  return false;
}

// Only what lies nearer than the nearest node that has the entity counts against it.
PathValidator::Attribute PathValidator::AnalyzeDepth(int maxDepth) const {
  // Greater than the depths the trace told, so without a nearer OK all of its records count.
  int nearest = maxDepth;
  for (const PathValidation& record : pathValidations)
    if (record.attribute == Attribute::OK) nearest = std::min(nearest, record.depth);
  Attribute result = Attribute::OK;
  // An end at 2 counts against an OK at 3, but an end at 3 does not. OK stays in the result, as 1
  // and 2 give 3, so callers have to ask for the other values with Has.
  for (const PathValidation& record : pathValidations)
    if (record.depth < nearest) result = result | record.attribute;
  return result;
}

}  // namespace game
