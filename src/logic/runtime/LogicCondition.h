// One test on the state of the game, which a node of the campaign asks before its actions run.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "base/EnumNames.h"
#include "logic/files/LogicFields.h"
#include "logic/runtime/LogicInterfaces.h"

namespace game {

class LogicCondition;
using LogicConditionPtr = std::shared_ptr<LogicCondition>;

class LogicCondition : public ILogicEntity,
                       public ILogicNodeSerializable,
                       public ILogicNodeIdentifying,
                       public ILogicNationRef {
 public:
  NAMED_ENUM_IN(LogicCondition, eCondition, fleet_destroyed, player_at_fleet, docked_in_fleet, docked_in_other_fleet,
                need_reload, timeOver, scoreOver, reputation, gold, fleetHasShip, jumpgateCompleted, jumpgateProgress,
                jumpgateConstructionParts, playerCargo, playerUndocked, playerDocked, fleetAlive, fleetArrived,
                playerShipCount, needRepair, needRefuel, num)
  NAMED_ENUM_IN(LogicCondition, Comparer, NotSet, Less, Greater)
  static constexpr char SEPARATOR = '|';

  LogicCondition() = default;
  explicit LogicCondition(engine::Ref<LogicEditorNode> node) : Node(node) {}

  bool Check() const;
  bool Compare(int x, int y) const;  // never holds for equal values
  bool PlayerAtFleet() const;

  // The two values of a condition that has two. What is missing reads as nothing, and is reported.
  template <class First, class Second>
  std::pair<First, Second> GetData(bool raiseError = true) const {
    if (raiseError) ReportMissingData();
    std::pair<First, Second> values{};
    ReadFields(id, SEPARATOR, values.first, values.second);
    return values;
  }
  template <class First, class Second>
  void SetData(const First& first, const Second& second) {
    id = JoinFields(SEPARATOR, first, second);
  }

  std::string GetComparerChar() const;
  std::string GetComparerName() const;
  LogicConditionPtr Copy(engine::Ref<LogicEditorNode> node) const;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return id; }
  void SetIdentifying(const std::string& text) override { id = text; }
  std::vector<eNation> GetNationRef() const override;
  engine::Ref<LogicEditorNode> GetNode() const override { return Node; }

  eCondition condition = eCondition::fleet_destroyed;
  SavedEnum<Comparer> comparer = Comparer::NotSet;
  std::string id;  // what it asks about: a fleet, a number, or two values
  engine::Ref<LogicEditorNode> Node;

 private:
  bool CompareWithId(int x) const;
  bool IsOver(int x) const;
  void ReportMissingData() const;
};

}  // namespace game
