// Base of the panels that list ships which the player can own, for the player or for a shop.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/files/SavedEnum.h"
#include "universe/ships/eShip.h"

namespace game {

class LevelEditorFleetShipDrawer;

class LE_LI_GroupShip : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_GroupShip, LogicEditorInspector)

 public:
  void SelectStation();
  void ShowAdd();
  void Select(int idx);

  // The picker's answers. They concern the entry that was tapped or added last.
  void AddShip(eShip ship);
  void ChangeShip(eShip ship);
  virtual void RemoveShip(eShip ship);  // but not the only one

 protected:
  void FurnishGroup(const Area& room, bool hasStation);
  void RemoveCurrent();
  virtual void PreparePicker(LevelEditorFleetShipDrawer& /*drawer*/, bool /*isNew*/) {}
  virtual std::string AmountOf(size_t /*idx*/) const { return ""; }

  virtual ILogicNodeIdentifying& Group() const = 0;
  virtual size_t Count() const = 0;
  virtual SavedEnum<ePlayerShip>& ShipOf(size_t idx) const = 0;
  virtual void Append() = 0;
  virtual void Erase(size_t idx) = 0;

  size_t currentIdx = SIZE_MAX;

 private:
  void Repaint() override;
  LevelEditorFleetShipDrawer* OpenPicker();
  void SetStation(const std::string& id);

  ValueRow station;
  RowList ships;
};

template <class T>
class LE_LI_GroupShipOf : public LogicEditorInspectorOf<T, LE_LI_GroupShip> {
  ILogicNodeIdentifying& Group() const override { return *this->action; }
  size_t Count() const override { return this->action->items.size(); }
  SavedEnum<ePlayerShip>& ShipOf(size_t idx) const override { return this->action->items[idx].ship; }
  void Append() override { this->action->items.emplace_back().Node = this->action->Node; }
  void Erase(size_t idx) override { this->action->items.erase(this->action->items.begin() + std::ptrdiff_t(idx)); }
};

}  // namespace game
