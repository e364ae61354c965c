// Base of the panels that list the ships of a fleet. A line is a kind of small ship with its count, or one big ship
// with the number of its model.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "universe/ships/eShip.h"

namespace game {

class LE_LI_ShipLines : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_ShipLines, LogicEditorInspector)

 public:
  void ShowAdd();
  void ChangeShip(int idx);

  // The picker's answers, in this order. They concern the line that was tapped or added last.
  void AddShip(eShip ship);
  void SetShip(eShip ship);
  void SetPreset(int id);
  void SetCount(int n);
  void RemoveCurrent(eShip ship);

 protected:
  struct Lines {
    template <class Action>
    explicit Lines(Action& action) : ships(action.ships), count(action.count), models(action.models) {
      count.resize(ships.size(), 1);  // a file may hold lists of different lengths
      models.resize(ships.size(), 0);
    }
    std::vector<eShip>& ships;
    std::vector<int>&count, &models;
  };

  virtual Lines GetLines() const = 0;
  void FurnishLines(Area area);
  void DrawList() const { DrawList(lines, GetLines()); }
  static void DrawList(const RowList& list, const Lines& shown);

 private:
  bool HasCurrent() const { return currentIdx < GetLines().ships.size(); }
  bool IsBigShip() const;

  static constexpr size_t kNoLine = SIZE_MAX;
  RowList lines;
  size_t currentIdx = kNoLine;
};

}  // namespace game
