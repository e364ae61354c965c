/*
 * Files entities in one registry per kind and sends each call to the right one, either by a kind
 * or by testing an entity against the kinds in turn. When a kind has no registry of its own, a
 * lookup walks through all of them and filters what it finds. Ids are numbered by the registries'
 * counters, which RegisterItem also raises for entities that come with an id.
 */
#include "editor/graph/model/EntityRegistry.h"

#include "editor/graph/model/IdentifiableItem.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/LogicNationName.h"
#include "logic/actions/fleets/A_Create_Ground_Station.h"
#include "logic/actions/fleets/A_Create_Space_Station.h"
#include "logic/actions/fleets/LogicActionCreateFleetAtFleet.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_QuestLog_Add.h"
#include "logic/actions/world/A_CreateJumpgate.h"

namespace game {
namespace {

template <class T>
IdentifiableItem InitItems(int startId = 0) {
  return {EntityKind::Of<T>(), LogicHelper::GetPID(T::StaticKind()), startId};
}

// The order matters: a search without a filed kind takes the first hit, so "0" finds a text before
// a node of the same id. The list is never resized after the first call, which keeps the pointers
// from RegistryOf valid.
std::vector<IdentifiableItem>& IdentifiableItems() {
  static std::vector<IdentifiableItem> registries = {
      InitItems<A_CreateFleet>(),          InitItems<A_CreateJumpgate>(),
      InitItems<A_Create_Space_Station>(), InitItems<A_Create_Ground_Station>(),
      InitItems<A_QuestLog_Add>(),         InitItems<A_Dialoque>(),
      InitItems<LogicNationName>(),        {EntityKind::Of<LogicEditorNode>(), "", 0},
      InitItems<A_BeginChapter>(1)};
  return registries;
}

}  // namespace

void EntityRegistry::Reset() {
  for (IdentifiableItem& registry : IdentifiableItems()) registry.Clear();
}

void EntityRegistry::ClearItems(EntityKind kind) {
  if (IdentifiableItem* const registry = RegistryOf(kind)) registry->Clear();
}

// RegistryOf compares kinds for equality, so a subtype that shares its base's registry needs a
// line here. Without it ClearItems and lookups by number would find no registry for it.
EntityKind EntityRegistry::ParseType(EntityKind kind) {
  if (kind == EntityKind::Of<A_Dialoque_Question>()) return EntityKind::Of<A_Dialoque>();
  if (kind == EntityKind::Of<LogicActionCreateFleetAtFleet>()) return EntityKind::Of<A_CreateFleet>();
  return kind;
}

IdentifiableItem* EntityRegistry::RegistryOf(EntityKind kind) {
  const auto found = std::ranges::find(IdentifiableItems(), ParseType(kind), &IdentifiableItem::kind);
  return found == IdentifiableItems().end() ? nullptr : &*found;
}

IdentifiableItem* EntityRegistry::RegistryOf(const ILogicIdentifiable& item) {
  for (IdentifiableItem& registry : IdentifiableItems())
    if (registry.kind.Has(item)) return &registry;
  return nullptr;
}

void EntityRegistry::AddItem(const EntityPtr& item) {
  // A masked entity is numbered by the registry of its mask type but filed by its own, so
  // GetMaskType must name a filed kind.
  if (const auto* const masked = dynamic_cast<const ILogicMaskType*>(item.get())) {
    item->SetID(RegistryOf(masked->GetMaskType())->Increment());
    return RegisterItem(item);
  }
  if (IdentifiableItem* const registry = RegistryOf(*item)) registry->Add(item);
}

void EntityRegistry::AddItem(LogicEditorNode& node) {
  // The scene owns it, and it takes itself out of here when it goes.
  RegistryOf(EntityKind::Of<LogicEditorNode>())->Add(EntityPtr(EntityPtr(), &node));
}

void EntityRegistry::RegisterItem(const EntityPtr& item) {
  if (IdentifiableItem* const registry = RegistryOf(*item)) registry->Register(item);
  // Register raises only the counter of the registry that files the entity. A masked one took its
  // number elsewhere, so that counter is raised too and does not give the id out again.
  if (const auto* const masked = dynamic_cast<const ILogicMaskType*>(item.get()))
    RegistryOf(masked->GetMaskType())->SetMax(item->GetID());
}

void EntityRegistry::RemoveItem(const ILogicIdentifiable& obj) {
  if (IdentifiableItem* const registry = RegistryOf(obj)) registry->Remove(obj);
}

void EntityRegistry::ReplaceItem(const ILogicIdentifiable& old, const EntityPtr& item) {
  // The id comes first, because Replace finds the old entity by the id of the new one.
  item->SetID(old.GetID());
  if (IdentifiableItem* const registry = RegistryOf(old)) registry->Replace(item);
}

EntityPtr EntityRegistry::GetItem(const std::string& id) {
  return GetItem(EntityKind::Of<ILogicIdentifiable>(), id);
}

EntityPtr EntityRegistry::GetItem(EntityKind kind, const std::string& id) {
  // A filed kind searches its registry alone and does not check the type: asking for a question
  // may return a plain text, which the template's cast then turns into none.
  if (const IdentifiableItem* const registry = RegistryOf(kind)) return registry->TryGetItem(id);
  for (const IdentifiableItem& registry : IdentifiableItems())
    if (EntityPtr item = registry.TryGetItem(id); item && kind.Has(*item)) return item;
  return nullptr;
}

EntityPtr EntityRegistry::GetItem(EntityKind kind, int number) {
  const IdentifiableItem* const registry = number < 0 ? nullptr : RegistryOf(kind);
  return registry ? registry->TryGetItem(registry->prefix + engine::ToText(number)) : nullptr;
}

Ref<LogicEditorNode> EntityRegistry::GetNode(int id) {
  return GetItem<LogicEditorNode>(id).get();
}

std::string EntityRegistry::GetNameOf(const std::string& id) {
  const EntityPtr item = GetItem(id);
  return item ? item->GetName() : "";
}

std::vector<EntityPtr> EntityRegistry::GetItems(const ILogicNodeIdentifying& identifying) {
  const std::string reference = identifying.GetIdentifying();
  if (reference.empty()) return {};
  const std::vector<std::string_view> ids = engine::Split(reference, ':');
  std::vector<EntityPtr> found;
  // The outer loop runs over the registries, so "SS1:F2" gives F2 before SS1. Numbers are skipped,
  // as "0" may be both a text and a node; in "5:F2" the 5 leaves one null at the end.
  for (const IdentifiableItem& registry : IdentifiableItems())
    for (const std::string_view id : ids)
      if (EntityPtr item = engine::ParseInt(id) ? nullptr : registry.TryGetItem(std::string(id)))
        found.push_back(std::move(item));
  found.resize(ids.size());
  return found;
}

std::vector<EntityPtr> EntityRegistry::GetItems(EntityKind kind) {
  if (const IdentifiableItem* const registry = RegistryOf(kind)) return registry->GetItems();
  std::vector<EntityPtr> found;
  for (const IdentifiableItem& registry : IdentifiableItems())
    for (const EntityPtr& item : registry.GetItems())
      if (kind.Has(*item)) found.push_back(item);
  return found;
}

std::vector<LogicActionPtr> EntityRegistry::GetAllActions() {
  std::vector<LogicActionPtr> actions;
  for (const auto& node : GetItems<LogicEditorNode>()) actions.push_back(node->GetAction());
  return actions;
}

void EntityRegistry::UpdateIdentifiable(LogicEditorNode& node, bool skipChange) {
  if (!node.node) return;
  // What the node's own action creates comes before what it refers to. If neither exists, the link
  // is set to null, which drops an old one.
  EntityPtr entity = node.GetAction<ILogicIdentifiable>();
  if (const auto identifying = LogicHelper::GetIdentifying(node); identifying && !entity)
    entity = GetItem(*identifying);
  node.node->logicIdentifiable = entity;
  node.UpdateTitle();
  if (!skipChange && !LogicEditorManager::IsLoading()) LogicEditorManager::AlterChange();
}

}  // namespace game
