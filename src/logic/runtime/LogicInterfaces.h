// The faces of campaign actions and conditions, through which files, the compiler and the campaign editor handle them
// without knowing their classes.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "scene/Ref.h"
#include "state/nations/eNation.h"

namespace game {

class LogicEditorNode;

class ILogicEntity {
 public:
  virtual ~ILogicEntity() = default;
  virtual engine::Ref<LogicEditorNode> GetNode() const = 0;  // its node on the editor's canvas; none in play
  virtual void NodeRemoved() {}
};

class ILogicAction : public virtual ILogicEntity {
 public:
  virtual void LogicAction_Execute() = 0;
};

// Has a text for its values in campaign files: fields joined by ";", lists by "@", pairs by "|".
class ILogicNodeSerializable {
 public:
  virtual ~ILogicNodeSerializable() = default;
  virtual std::string Save() const = 0;
  virtual void Load(std::string_view save) = 0;
};

// Belongs to a star system.
class ILogicLocalizable {
 public:
  virtual ~ILogicLocalizable() = default;
  virtual int GetSystemID() const = 0;
  virtual void SetSystemID(int number) = 0;
  virtual std::string GetLocationID() const = 0;
};

// Names what it creates or refers to: one id, or several joined by ":".
class ILogicNodeIdentifying {
 public:
  virtual ~ILogicNodeIdentifying() = default;
  virtual std::string GetIdentifying() const = 0;
  virtual void SetIdentifying(const std::string& text) = 0;
};

// Creates something that other nodes refer to by its id.
class ILogicIdentifiable : public virtual ILogicNodeIdentifying {
 public:
  virtual void SetID(const std::string& id) = 0;
  virtual std::string GetID() const = 0;
  virtual void Removed() {}
  virtual std::string GetName() const = 0;
  virtual void SetName(const std::string& name) = 0;
  virtual std::string GetPID() const = 0;  // what its ids begin with
};

class ILogicNationRef {
 public:
  virtual ~ILogicNationRef() = default;
  virtual std::vector<eNation> GetNationRef() const = 0;
};

class ILogicDockable {
 public:
  virtual ~ILogicDockable() = default;
  virtual bool IsDockable() const = 0;
};

}  // namespace game
