// One step in the building of the galaxy: a star system, a planet, a place, a wormhole. These actions belong to the
// universe's description alone; campaigns cannot use them.
#pragma once

#include <memory>
#include <string_view>

#include "logic/runtime/LogicInterfaces.h"

namespace game {

class WorldFields;

class WorldAction : public ILogicAction {
 public:
  static std::shared_ptr<WorldAction> Create(std::string_view name);  // none when there is no such one

  virtual void Read(WorldFields& fields) = 0;
  virtual void LogicAction_CheckData() const {}  // tells authors what is wrong, as error lines
  engine::Ref<LogicEditorNode> GetNode() const override { return nullptr; }
};

}  // namespace game
