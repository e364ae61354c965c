// All that the open project creates and other nodes can refer to, by id: fleets and gates ("F0"), space and ground
// stations ("SS0", "GS0"), objectives ("Q0"), texts ("0"), nations ("Nation4"), the canvas's nodes ("0") and chapters
// ("CH1"). They are searched in this order. What is not there is none.
#pragma once

#include <string>
#include <vector>

#include "logic/runtime/EntityKind.h"
#include "state/player/Handles.h"

namespace game {

class IdentifiableItem;

class EntityRegistry {
 public:
  static void Reset();  // all empty, and counting from the start
  static void ClearItems(EntityKind kind);

  static void AddItem(const EntityPtr& item);  // gives it its id
  static void AddItem(LogicEditorNode& node);
  static void RegisterItem(const EntityPtr& item);  // it has one
  static void RemoveItem(const ILogicIdentifiable& obj);
  // Another entity takes its place, under the same id and without Removed(): a text becomes a question.
  static void ReplaceItem(const ILogicIdentifiable& old, const EntityPtr& item);

  static EntityPtr GetItem(const std::string& id);
  static EntityPtr GetItem(const ILogicNodeIdentifying& identifying) { return GetItem(identifying.GetIdentifying()); }
  static EntityPtr GetItem(EntityKind kind, const std::string& id);
  static EntityPtr GetItem(EntityKind kind, int number);
  template <class T, class Id>  // by id or by number
  static std::shared_ptr<T> GetItem(const Id& id) {
    if constexpr (std::is_base_of_v<ILogicNodeIdentifying, Id>) {
      return GetItem<T>(id.GetIdentifying());
    } else {
      return std::dynamic_pointer_cast<T>(GetItem(EntityKind::Of<T>(), id));
    }
  }
  static engine::Ref<LogicEditorNode> GetNode(int id);
  static std::string GetNameOf(const std::string& id);

  // One place for each entry of a text like "SS1:F2". What is found comes first, in the order of the search; plain
  // numbers are never found.
  static std::vector<EntityPtr> GetItems(const ILogicNodeIdentifying& identifying);
  static std::vector<EntityPtr> GetItems(EntityKind kind);
  template <class T>
  static std::vector<std::shared_ptr<T>> GetItems() {
    return Only<T>(GetItems(EntityKind::Of<T>()));
  }
  template <class T>
  static bool HasAnyItemOf() {
    return !GetItems(EntityKind::Of<T>()).empty();
  }
  // Those of all nodes, whether they create something or not.
  template <class T>
  static std::vector<std::shared_ptr<T>> GetActions() {
    return Only<T>(GetAllActions());
  }

  // Looks up again what the node creates or refers to, and labels it.
  static void UpdateIdentifiable(LogicEditorNode& node, bool skipChange);

 private:
  static EntityKind ParseType(EntityKind kind);  // the kind under which it is filed
  static IdentifiableItem* RegistryOf(EntityKind kind);
  static IdentifiableItem* RegistryOf(const ILogicIdentifiable& item);
  static std::vector<LogicActionPtr> GetAllActions();
  template <class T, class Any>
  static std::vector<std::shared_ptr<T>> Only(const std::vector<Any>& all) {
    std::vector<std::shared_ptr<T>> found;
    for (const Any& any : all)
      if (auto one = std::dynamic_pointer_cast<T>(any)) found.push_back(std::move(one));
    return found;
  }
};

}  // namespace game
