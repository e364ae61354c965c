// Sets what ships cost at a station, in percent of their usual price.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_Shop_ShipPrice : public LogicAction,
                         public ILogicNodeSerializable,
                         public ILogicNodeIdentifying,
                         public ILogicNodeDisplayName {
  LOGIC_ACTION(A_Shop_ShipPrice, LogicAction)

 public:
  // This action keeps the station in its own saved text, whereas the shop items of a group are
  // given theirs by the group.
  std::string fleetID;
  // 100 leaves the usual price and 50 halves it. Load raises a negative value to 0; execution
  // passes on what stands here.
  int pricePercent = 100;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return fleetID; }
  void SetIdentifying(const std::string& text) override { fleetID = text; }
  std::vector<std::string> GetDisplayName() const override;
};

}  // namespace game
