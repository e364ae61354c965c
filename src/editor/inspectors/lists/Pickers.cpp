/*
 * Opens the scene's shared pickers on behalf of a panel, and shows chosen values in rows. Apart
 * from Place, the openers hide the panel, show the picker and tie its onClose to showing the panel
 * again; without the picker they leave the panel open. Place asks on the map and comes back
 * through LevelEditorManager. Nations pass through the lists as text ids, which IdOf and NationOf
 * convert.
 */
#include "editor/inspectors/lists/Pickers.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "economy/trade/Ware.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicNationName.h"
#include "editor/graph/windows/LogicEditorValidationInfo.h"
#include "editor/inspectors/lists/LE_LI_CustomList.h"
#include "editor/inspectors/lists/LE_LI_FilteredLogicList.h"
#include "editor/map/LevelEditorFleetShipDrawer.h"
#include "editor/map/LevelEditorLocationChooser.h"
#include "editor/map/LevelEditorManager.h"
#include "graphics/MeshRenderer.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"
#include "state/nations/Nations.h"
#include "state/player/Player.h"

namespace game {

namespace {

constexpr std::string_view kNationPrefix = "Nation";

// None, and the panel stays, in a scene without that picker.
template <class Picker>
Picker* MakeWayFor(LevelEditorInspector& panel) {
  Picker* const picker = LevelEditorInspector::Find<Picker>();
  if (picker) panel.Hide();
  return picker;
}

}  // namespace

void Pickers::ReturnTo(Panel& panel, Panel& picker) {
  // The lambda holds a reference, so the panel has to outlive it. For a list this must follow
  // Show, which clears onClose.
  picker.onClose = {&panel, [&panel] { panel.Show(); }};
}

void Pickers::Nation(Panel& panel, eNation current, const Callback<eNation>& chosen) {
  auto* const list = MakeWayFor<LE_LI_LogicList>(panel);
  if (!list) return;
  ListNations(*list);
  list->SetActiveItem(IdOf(current));
  // The list answers with text, so the id is turned back into a nation first. chosen is copied
  // because the tap comes after this function has returned.
  list->onSelect = [chosen](const std::string& id) { chosen(NationOf(id)); };
  ReturnTo(panel, *list);
}

void Pickers::Ware(Panel& panel, eWare current, const Callback<int>& chosen) {
  auto* const list = MakeWayFor<LE_LI_CustomList>(panel);
  if (!list) return;
  std::vector<std::string> names;
  // The names go in by enum number and are neither filtered nor sorted, so entry, row and ware
  // number agree: current marks its own row, and chosen receives the ware number. eWare::num lies
  // past the last row and marks none.
  for (int ware = 0; ware < int(eWare::num); ++ware) names.push_back(game::Ware::GetWareName(eWare(ware)));
  list->Show(std::move(names), "tChooseWare");
  list->SetActiveItem(int(current));
  list->onSelect = chosen;
  ReturnTo(panel, *list);
}

void Pickers::Entity(Panel& panel, const EntityKind& type, const std::string& title, const std::string& current,
                     const Chosen& chosen, const LE_LI_LogicList::FilterList& filter) {
  auto* const list = MakeWayFor<LE_LI_LogicList>(panel);
  if (!list) return;
  list->Show(type, title, filter);
  list->SetActiveItem(current);
  list->onSelect = chosen;
  ReturnTo(panel, *list);
}

void Pickers::Unit(Panel& panel, const std::string& title, const std::string& current, const Chosen& chosen,
                   const LE_LI_LogicList::FilterList& filter) {
  auto* const list = MakeWayFor<LE_LI_FilteredLogicList>(panel);
  if (!list) return;
  list->Show(title, SpaceUnitKinds::DefaultSpaceUnits(), {}, filter);
  list->SetActiveItem(current);
  list->onSelect = chosen;
  ReturnTo(panel, *list);
}

LevelEditorFleetShipDrawer* Pickers::Ship(Panel& panel) {
  auto* const drawer = MakeWayFor<LevelEditorFleetShipDrawer>(panel);
  if (!drawer) return nullptr;
  drawer->Show();
  ReturnTo(panel, *drawer);
  // What happens on a choice is left to the caller, who gets the drawer for it; null means that
  // the panel is still open.
  return drawer;
}

void Pickers::Place(Panel& panel, const std::shared_ptr<ILogicLocalizable>& unit, const PlaceRules& rules,
                    const Chosen& chosen) {
  auto* const chooser = LevelEditorInspector::Find<LevelEditorLocationChooser>();
  if (!chooser) return;
  // An empty key means that there is no reason to tell, and passes through untranslated.
  const auto reason = [](const std::string& key) { return key.empty() ? key : Trl::Get(key); };
  LevelEditorManager::AskOnMap(panel);
  chooser->Show(unit, rules.allowsPlace, rules.allowsNeighbour, reason(rules.placeRefused),
                reason(rules.neighbourRefused));
  chooser->onLocationChoosen = {
      &panel, [unit, chosen](const std::string& id) {
        // The unit has its system before chosen receives the place, and the map is rebuilt last,
        // when the handler is done with both. A system id without a readable number counts as 0.
        unit->SetSystemID(engine::IntOr(engine::CutCharacters(Player::currentStarSystemID, 1), 0));
        LevelEditorManager::ReturnToAsker();
        chosen(id);
        LevelEditorManager::instance->RebuildMap();
      }};
}

void Pickers::ListNations(LE_LI_LogicList& list, const LE_LI_LogicList::FilterList& filter) {
  // Keeps the order of the registry; the default would sort by name.
  list.Show(EntityKind::Of<LogicNationName>(), "tChooseNation", filter, ListOrder::asGiven);
}

eNation Pickers::NationOf(const std::string& id) {
  // eNation::num stands for no nation. Nation3 gives the nation numbered 3, while another prefix,
  // a missing number or one outside the enum gives num.
  if (!id.starts_with(kNationPrefix)) return eNation::num;
  return engine::EnumByNumber<eNation>(engine::IntOr(id.substr(kNationPrefix.size()), -1)).value_or(eNation::num);
}

std::string Pickers::IdOf(eNation nation) {
  return fmt::format("{}{}", kNationPrefix, int(nation));
}

LE_LI_LogicList::FilterList Pickers::AllBut(const std::string& id) {
  // id is captured by value, as the list keeps the filter and runs it again when its rows are
  // rebuilt.
  return [id](const ILogicIdentifiable& entity) { return entity.GetID() != id; };
}

std::string Pickers::NameOf(const ILogicIdentifiable& entity) {
  const std::string name = entity.GetName();
  // A name of blanks counts as none. Then the node's name and the id stand in, so a node named
  // Fleet and the id 12 give Fleet 12; without a node name it is the id alone.
  if (!engine::Trim(name).empty()) return name;
  const auto* const action = dynamic_cast<const LogicAction*>(&entity);
  const std::string kind = action && action->Node ? action->Node->GetName() : "";
  return kind.empty() ? entity.GetID() : kind + " " + entity.GetID();
}

void Pickers::ShowNation(const ValueRow& row, eNation nation, const std::string& unset) {
  // With no nation chosen the row shows the prompt instead of a name.
  nation == eNation::num ? row.Ask(unset) : row.Show(Nations::GetName(nation));
}

void Pickers::ShowWare(const ValueRow& row, eWare ware) {
  ware == eWare::num ? row.Ask("tChooseWare") : row.Show(game::Ware::GetWareName(ware));
}

void Pickers::ShowEntity(const ValueRow& row, const std::string& id, const std::string& unset) {
  const EntityPtr entity = EntityRegistry::GetItem(id);
  // Switched off before the early return, so that a row whose entity is not found does not keep
  // the badge of the one before.
  row.badge->Object().SetActive(false);
  if (!entity) return row.Ask(unset);
  row.Show(NameOf(*entity));
  Badge(*row.badge).Set(entity.get());
}

LogicEditorValidationInfo& Pickers::Badge(MeshRenderer& sign) {
  // Rows are painted again and again; this reuses the component that the sign already has.
  auto& info = sign.Object().GetOrAdd<LogicEditorValidationInfo>();
  info.meshFilter = sign;
  return info;
}

}  // namespace game
