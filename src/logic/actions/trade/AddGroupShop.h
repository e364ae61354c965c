// One element of a story that carries several items for the same station: ships for the player, ships or wares on sale.
#pragma once

#include "logic/actions/trade/A_AddPlayerShip.h"
#include "logic/actions/trade/A_Shop_AddShip.h"
#include "logic/actions/trade/A_Shop_AddWare.h"
#include "logic/files/LogicFields.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

// The items are held by value, so Item must be a concrete action with Save, Load and
// SetIdentifying. The station in shopID counts for all of them: Save writes it once in front, and
// Load hands it down to each.
template <class Item>
class AddGroupShop : public LogicAction,
                     public ILogicNodeSerializable,
                     public ILogicNodeIdentifying,
                     public IAddGroupShop,
                     public ILogicClonable {
 public:
  std::string shopID;
  std::vector<Item> items;

  void LogicAction_Execute() override {
    for (Item& item : items) item.LogicAction_Execute();
  }

  std::string Save() const override {
    std::string text = shopID;
    // Each item is copied, because Save is const and SetIdentifying changes the item. With shopID
    // F7 and two items the text is F7|first|second, where the items part their own fields by
    // semicolons.
    for (Item item : items) {
      item.SetIdentifying(shopID);  // as it will be read
      text += "|" + item.Save();
    }
    return text;
  }
  void Load(std::string_view save) override {
    // An empty text leaves the group as it is.
    if (save.empty()) return;
    const std::vector<std::string_view> fields = engine::Split(save, '|');
    ReadField(fields[0], shopID);
    // Field 0 is the station, so the items begin at 1. They are appended, and what the list
    // already holds stays.
    for (size_t i = 1; i < fields.size(); ++i) {
      Item& item = items.emplace_back();
      item.Node = Node;
      item.Load(fields[i]);
      // This comes after Load, so the group's station wins over one in the item's own text, which
      // A_AddPlayerShip has.
      item.SetIdentifying(shopID);
    }
  }
  std::string GetIdentifying() const override { return shopID; }
  void SetIdentifying(const std::string& text) override { shopID = text; }
  std::vector<LogicAction*> GetItems() override {
    std::vector<LogicAction*> actions;
    // The pointers lead into the vector and hold only until items is resized or destroyed.
    for (Item& item : items) actions.push_back(&item);
    return actions;
  }
  void CloneFrom(const ILogicEntity&) override {}  // its items are values, and were copied with it
};

class PlayerAddGroupShip : public AddGroupShop<LogicActionAddPlayerShipNow> {
  LOGIC_ACTION(PlayerAddGroupShip, LogicAction)
};
class PlayerAddGroupShipFleet : public AddGroupShop<LogicActionAddPlayerShipFleet> {
  LOGIC_ACTION(PlayerAddGroupShipFleet, LogicAction)
};
class ShopAddGroupShip : public AddGroupShop<A_Shop_AddShip> {
  LOGIC_ACTION(ShopAddGroupShip, LogicAction)
};
class ShopAddGroupWare : public AddGroupShop<A_Shop_AddWare> {
  LOGIC_ACTION(ShopAddGroupWare, LogicAction)
};

}  // namespace game
