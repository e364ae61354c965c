// The entities of one kind in the open project, by their ids, and the counter from which new ones are numbered. Numbers
// that became free are not given out again.
#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "logic/runtime/EntityKind.h"

namespace game {

class IdentifiableItem {
 public:
  IdentifiableItem(EntityKind entityKind, std::string pid, int firstId)
      : kind(entityKind), prefix(std::move(pid)), startId(firstId), nextId(firstId) {}

  std::string Increment();              // the next id
  void Add(const EntityPtr& obj);       // gives it its id
  void Register(const EntityPtr& obj);  // it has one; an error line when that is taken
  void SetMax(const std::string& id);   // new ids are higher than this one
  void Remove(const ILogicIdentifiable& obj);
  void Remove(const std::string& id);  // tells the entity
  void Replace(const EntityPtr& obj);  // the one that has its id, which is not told
  void Clear();

  EntityPtr TryGetItem(const std::string& id) const;
  bool HasAnyItem() const { return !filed.empty(); }
  const std::vector<EntityPtr>& GetItems() const { return filed; }

  const EntityKind kind;
  const std::string prefix;

 private:
  const int startId;
  int64_t nextId;  // files may hold the highest int
  std::unordered_map<std::string, EntityPtr> items;
  std::vector<EntityPtr> filed;  // the same, in the order in which they came
};

}  // namespace game
