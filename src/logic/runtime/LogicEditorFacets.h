// The faces of campaign actions that only the editor looks at: how their nodes are labelled, and how authors fill them.
#pragma once

#include <string>
#include <vector>

#include "base/AnyEnum.h"
#include "logic/runtime/EntityKind.h"

namespace game {

class LogicAction;

// Labels its node itself.
class ILogicNodeDisplayName {
 public:
  virtual ~ILogicNodeDisplayName() = default;
  virtual std::vector<std::string> GetDisplayName() const = 0;  // up to two lines
};

class ILogicNodeDisplayIcon {
 public:
  virtual ~ILogicNodeDisplayIcon() = default;
  virtual engine::AnyEnum GetLargeIcon() const = 0;
  virtual engine::AnyEnum GetSmallIcon() const = 0;
};

// Refers to one entity, which the author picks from a list.
class ILogicNodePicker {
 public:
  virtual ~ILogicNodePicker() = default;
  virtual EntityKind GetPickType() const = 0;
  virtual EntityFilter GetFilterPickList() const { return nullptr; }
  virtual std::string GetTitle() const { return ""; }  // of the list; "" for the name of its node
};

// Its list has tabs.
class ILogicNodeGroupPicker {
 public:
  virtual ~ILogicNodeGroupPicker() = default;
  virtual std::vector<EntityKind> GetGroupTypes() const = 0;
};

// Holds one number, which is its identifying text.
class ILogicNumberPicker {
 public:
  virtual ~ILogicNumberPicker() = default;
  virtual std::string GetTitle() const { return ""; }
  virtual std::string GetDesc() const = 0;  // the key of a text with "{0}" for the number
  virtual bool AllowNegativeValues() const = 0;
};

// Has more to take over from its original than its own values. It is asked once it has its own id.
class ILogicClonable {
 public:
  virtual ~ILogicClonable() = default;
  virtual void CloneFrom(const ILogicEntity& other) = 0;
};

// How long what an action creates can be relied on: until the story waits for something else, or until it is removed.
enum class LifetimeType { None, Anytime, Lifetime };

class ILogicNodeLiveable {
 public:
  virtual ~ILogicNodeLiveable() = default;
  virtual LifetimeType GetLifetimeType() const = 0;
};

// Takes its number from the counter of another kind.
class ILogicMaskType {
 public:
  virtual ~ILogicMaskType() = default;
  virtual EntityKind GetMaskType() const = 0;
};

class IAddGroupShop {
 public:
  virtual ~IAddGroupShop() = default;
  virtual std::vector<LogicAction*> GetItems() = 0;  // valid until its list changes
};

}  // namespace game
