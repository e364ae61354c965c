// The questions that many panels ask. Each hides the panel, opens a picker, and shows the panel again before the answer
// comes. The other half shows such an answer in a row.
#pragma once

#include "economy/trade/eWare.h"
#include "editor/inspectors/lists/LE_LI_LogicList.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"
#include "state/nations/eNation.h"

namespace game {

class LevelEditorFleetShipDrawer;
class LogicEditorValidationInfo;
class SpaceLocation;

class Pickers {
 public:
  using Panel = LevelEditorInspector;
  using Chosen = Callback<const std::string&>;  // the id of an entity

  static void Nation(Panel& panel, eNation current, const Callback<eNation>& chosen);
  static void Ware(Panel& panel, eWare current, const Callback<int>& chosen);
  static void Entity(Panel& panel, const EntityKind& type, const std::string& title, const std::string& current,
                     const Chosen& chosen, const LE_LI_LogicList::FilterList& filter = {});
  static void Unit(Panel& panel, const std::string& title, const std::string& current, const Chosen& chosen,
                   const LE_LI_LogicList::FilterList& filter = {});  // fleets and stations, on tabs
  static LevelEditorFleetShipDrawer* Ship(Panel& panel);             // the caller sets its callbacks
  static void ReturnTo(Panel& panel, Panel& picker);                 // when the picker closes

  // What is refused on the map, and the keys of the reasons. Places without a reason are hidden.
  struct PlaceRules {
    std::function<bool(const SpaceLocation&)> allowsPlace = {};
    std::string placeRefused = {};
    std::function<bool(ILogicIdentifiable&)> allowsNeighbour = {};
    std::string neighbourRefused = {};
  };
  // Gives the unit its star system; `chosen` gets the place's id.
  static void Place(Panel& panel, const std::shared_ptr<ILogicLocalizable>& unit, const PlaceRules& rules,
                    const Chosen& chosen);

  static void ListNations(LE_LI_LogicList& list, const LE_LI_LogicList::FilterList& filter = {});
  static eNation NationOf(const std::string& id);
  static std::string IdOf(eNation nation);
  static LE_LI_LogicList::FilterList AllBut(const std::string& id);
  static std::string NameOf(const ILogicIdentifiable& entity);  // its kind and id while it has no name

  static void ShowNation(const ValueRow& row, eNation nation, const std::string& unset = "tChooseNation");
  static void ShowWare(const ValueRow& row, eWare ware);
  static void ShowEntity(const ValueRow& row, const std::string& id, const std::string& unset);  // with its warning
  static LogicEditorValidationInfo& Badge(MeshRenderer& sign);
};

}  // namespace game
