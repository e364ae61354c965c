/*
 * Lists the station's modules, or with construct those that can be built, one row for each kind.
 * Init must keep its order: counting finds the fleet and the modules, which the overview and the
 * rows then use. Without a fleet the counts stay at zero, so no rows appear and the farewell
 * replaces the facts.
 */
#include "economy/screens/station/StationOverviewWindow.h"

#include "core/services/Labelled.h"
#include "core/services/Listed.h"
#include "economy/screens/station/ModuleTag.h"
#include "economy/trade/Ware.h"
#include "graphics/Text3D.h"
#include "state/nations/Nations.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/services/Accent.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

// The ids of a style's modules follow each other, and its hangar comes last.
struct StationStyle {
  eShip first, hangar;
};
constexpr StationStyle kStationStyles[] = {{eShip::station_A_farm, eShip::station_A_landing_hangar},
                                           {eShip::station_B_farm, eShip::station_B_landing_hangar},
                                           {eShip::station_G_farm, eShip::station_G_landing_hangar}};

// The hangar tells the style; a station without any of these hangars gets the first style in the
// table.
StationStyle StyleOfStation(const Fleet& station) {
  for (const Fleet::sShip& module : station.GetShipsList())
    for (const StationStyle& style : kStationStyles)
      if (module.shipID == style.hangar) return style;
  return kStationStyles[0];
}

}  // namespace

BEHAVIOUR_TABLE(StationOverviewWindow) {}

void StationOverviewWindow::Init() {
  CountModules();
  PrintOverview();
  CreateTags();
}

void StationOverviewWindow::OnDisable() {
  Show(details, false);
}

// Only the counts are reset. shipByModule may keep older ids, so read it only where the count is
// above zero.
void StationOverviewWindow::CountModules() {
  modulesCount.fill(0);
  fleet = FleetManager::GetFleetByID(Player::GetDockFleetID());
  if (!fleet) return;
  if (construct) return CountModulesToBuild();
  for (const Fleet::sShip& module : fleet->GetShipsList()) {
    const eFactory factory = FactoryManager::GetFactoryFromShip(module.shipID);
    if (factory == eFactory::num) continue;
    ++modulesCount[size_t(factory)];
    shipByModule[size_t(factory)] = module.shipID;
  }
}

void StationOverviewWindow::CountModulesToBuild() const {
  const StationStyle style = StyleOfStation(*fleet);
  // The range ends before the hangar, so a hangar is never offered. The count of 1 makes each kind
  // appear as a single module.
  for (int id = int(style.first); id < int(style.hangar); ++id) {
    const auto factory = size_t(FactoryManager::GetFactoryFromShip(eShip(id)));
    modulesCount[factory] = 1;
    shipByModule[factory] = eShip(id);
  }
}

void StationOverviewWindow::PrintOverview() const {
  Show(overview.facts, bool(fleet));
  Show(overview.farewell, !fleet);
  if (!fleet) return Write(overview.production, "");
  Write(overview.nation, Nations::GetName(fleet->GetNation()));
  Write(overview.population, std::to_string(GetPopulation()));
  Write(overview.production, ProductionText());
}

// Needs a fleet, which PrintOverview checks first. A ware made once is listed by name alone, and
// one made 3 times gets an x and the 3 after it.
std::string StationOverviewWindow::ProductionText() const {
  FactoryManager::WareAmounts production, demand;
  FactoryManager::FillDemandArray(fleet->id, production, demand);
  std::vector<std::string> wares;
  for (size_t ware = 0; ware < production.size(); ++ware) {
    const int made = production[ware];
    if (made > 0) wares.push_back(Ware::GetWareName(eWare(ware)) + (made > 1 ? " " + Accent("x", made) : ""));
  }
  if (wares.empty()) return "";
  return "<color=#8FA9C2>" + Labelled("tProduction") + "</color> " + Listed(wares);
}

// Old rows are destroyed at once and the list emptied, since tags.size() gives the position of the
// next row. Kinds with no modules are skipped without leaving a gap: the first row lies on the
// template, the second one offsetY further.
void StationOverviewWindow::CreateTags() {
  for (const Ref<ModuleTag>& tag : tags) SceneObject::DestroyNow(&tag->Object());
  tags.clear();
  for (size_t factory = 0; factory < size_t(eFactory::landing_hangar); ++factory) {
    if (modulesCount[factory] < 1) continue;
    SceneObject& row = SceneObject::Copy(*tagTemplate, tagTemplate->Parent());
    row.Place().SetLocalPosition(tagTemplate->Place().LocalPosition() + Vec3(0, offsetY * float(tags.size()), 0));
    row.SetName(engine::NameOf(eFactory(factory)));
    row.SetActive(true);
    tags.emplace_back(row.Get<ModuleTag>())->Setup(shipByModule[factory], modulesCount[factory]);
  }
  // The scroll has to learn of the new rows after the last one is placed.
  if (auto* const list = tagTemplate->GetUpwards<MUI_ClippedScroll>()) list->ContentsChanged();
}

void StationOverviewWindow::Mark(eShip opened) {
  for (const Ref<ModuleTag>& tag : tags)
    if (tag) tag->Mark(opened);
}

}  // namespace game
