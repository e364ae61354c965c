/*
 * Keeps each entity in a map, for lookup by id, and in a list, for order, so whatever changes one
 * must change the other. The counter only rises until Clear sets it back to startId.
 */
#include "editor/graph/model/IdentifiableItem.h"

#include "base/Log.h"
#include "base/Numbers.h"

namespace game {

std::string IdentifiableItem::Increment() {
  return fmt::format("{}{}", prefix, nextId++);
}

void IdentifiableItem::Add(const EntityPtr& obj) {
  obj->SetID(Increment());
  Register(obj);
}

void IdentifiableItem::Register(const EntityPtr& obj) {
  const std::string id = obj->GetID();
  // The first holder of an id stays; the second is neither filed nor counted.
  if (!items.emplace(id, obj).second) return engine::Log::Error("The id " + id + " is given twice");
  filed.push_back(obj);
  SetMax(id);
}

// With the prefix "F" and nextId 3, "F7" makes it 8, while "F1" and "SS9" leave it at 3.
void IdentifiableItem::SetMax(const std::string& id) {
  if (!id.starts_with(prefix)) return;
  if (const auto number = engine::ParseInt(std::string_view(id).substr(prefix.size())))
    nextId = std::max(nextId, int64_t(*number) + 1);
}

void IdentifiableItem::Remove(const ILogicIdentifiable& obj) {
  const std::string id = obj.GetID();
  if (TryGetItem(id).get() == &obj) Remove(id);  // its twin of the same id stays
}

void IdentifiableItem::Remove(const std::string& id) {
  const EntityPtr entity = TryGetItem(id);
  if (!entity) return;
  // It leaves both before Removed(), so a lookup from there no longer finds it; `entity` keeps it
  // alive through that call.
  items.erase(id);
  std::erase(filed, entity);
  entity->Removed();
}

void IdentifiableItem::Replace(const EntityPtr& obj) {
  const EntityPtr old = TryGetItem(obj->GetID());
  if (!old) return Register(obj);
  std::ranges::replace(filed, old, obj);
  items[obj->GetID()] = obj;
}

void IdentifiableItem::Clear() {
  items.clear();
  filed.clear();
  nextId = startId;
}

EntityPtr IdentifiableItem::TryGetItem(const std::string& id) const {
  const auto found = id.empty() ? items.end() : items.find(id);
  return found == items.end() ? nullptr : found->second;
}

}  // namespace game
