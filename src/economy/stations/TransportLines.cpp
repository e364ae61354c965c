/*
 * Finds the routes on which one player station makes what another needs, and moves the convoys of
 * all of them forward. On start a routine waits a frame, adds new lines, waits two seconds and
 * then processes each line once. The list is static, so it outlives the component and stays until
 * Reset or a load. Lines begin switched off, and finding them again leaves existing ones as they
 * are.
 */
#include "economy/stations/TransportLines.h"

#include "core/services/DevLog.h"
#include "mission/control/Mission.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

BEHAVIOUR_TABLE(TransportLines) {}

engine::Routine TransportLines::LookAfterLines() {
  co_await engine::NextFrame();
  FindAndAddNewLines();
  co_await engine::Seconds(2);
  // Lines raise this flag during Process and nothing there lowers it, so it has to be cleared
  // before the round begins.
  piratesPresent = false;
  Process();
}

void TransportLines::Process() {
  for (const TransportLinePtr& line : lines) line->Process();
  Mission::UpdateQuestLog();
}

void TransportLines::FindAndAddNewLines() {
  struct Profile {
    std::string id;
    FactoryManager::WareAmounts production{}, demand{};
  };
  std::vector<Profile> stations;
  for (const FleetPtr& fleet : FleetManager::GetAllFleets()) {
    if (!fleet->HasHangar() || !fleet->IsPlayerFleet() || fleet->id.empty()) continue;
    // This reference holds only until the next emplace_back, which may move the vector's contents,
    // so it must not be kept beyond this pass of the loop.
    Profile& station = stations.emplace_back(Profile{fleet->id});
    FactoryManager::FillDemandArray(station.id, station.production, station.demand);
  }
  for (auto one = stations.begin(); one != stations.end(); ++one) {
    // Starting after `one` visits each pair once, and the two calls cover both directions: three
    // stations make three pairs and six checks.
    for (auto other = one + 1; other != stations.end(); ++other) {
      TryAddNewTransportLine(one->id, other->id, one->production, other->demand);
      TryAddNewTransportLine(other->id, one->id, other->production, one->demand);
    }
  }
}

// Adds a line for each ware made at one end and needed at the other. How much is made or needed
// does not matter, only that both are above 0.
void TransportLines::TryAddNewTransportLine(const std::string& idFrom, const std::string& idTo,
                                            const FactoryManager::WareAmounts& productionFrom,
                                            const FactoryManager::WareAmounts& demandTo) {
  for (size_t ware = 0; ware < productionFrom.size(); ++ware)
    if (productionFrom[ware] > 0 && demandTo[ware] > 0) AddNewTransportLine(idFrom, idTo, eWare(ware));
}

void TransportLines::AddNewTransportLine(const std::string& idFrom, const std::string& idTo, eWare ware) {
  if (!HasLine(idFrom, idTo, ware)) AddLine(std::make_shared<TransportLine>(idFrom, idTo, ware));
}

bool TransportLines::HasLine(const std::string& idFrom, const std::string& idTo, eWare ware) {
  return std::ranges::any_of(lines, [&](const TransportLinePtr& line) { return line->IsEqual(idFrom, idTo, ware); });
}

void TransportLines::AddLine(TransportLinePtr l) {
  lines.push_back(std::move(l));
  DevLog::Log("New Line Added!");
}

bool TransportLines::HasPirates() {
  return std::ranges::any_of(lines, &TransportLine::HasPirates);
}

std::string TransportLines::GetQuestLogText() {
  std::string text;
  for (const TransportLinePtr& line : lines)
    if (line->HasPirates()) text += line->GetLogText() + "\n";
  return text;
}

std::string TransportLines::GetSaveString() {
  std::string saved;
  for (const TransportLinePtr& line : lines) saved += line->GetSaveString() + "|";
  return saved;
}

void TransportLines::LoadFromString(std::string_view s) {
  Reset();
  const SaveFields records(s, '|');
  // Each saved line ends with '|', so the last field is an empty rest and must not become a line.
  for (int i = 0; i < records.Count() - 1; ++i) lines.push_back(std::make_shared<TransportLine>(records.View(i)));
}

}  // namespace game
