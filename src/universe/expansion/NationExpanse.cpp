/*
 * Reads each nation's growth settings from the balance data and turns them into holdings in star
 * systems. Initialize has to follow ReadAll, because it derives the threshold that
 * IsReadyForExpanseFrom compares with a sector's ratio. SettleIn finds or creates the sector,
 * registers a fleet there and wraps it in a unit that builds itself. The sectors are shared with
 * SectorInfo, whose totals and action flag feed the next decision.
 */
#include "universe/expansion/NationExpanse.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "base/Numbers.h"
#include "data/JsonResource.h"
#include "quests/jobs/RandomNames.h"
#include "universe/expansion/GroundExpanseUnit.h"
#include "universe/expansion/SpaceExpanseUnit.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

using engine::Json;
using UnitType = ExpanseModule::UnitType;

constexpr std::array<std::pair<UnitType, int>, 4> kUnitsExpanseFactor{
    {{UnitType::Mine, 5}, {UnitType::Outpost, 2}, {UnitType::Depot, 2}, {UnitType::Station, 10}}};

// Points that are not pairs of numbers are dropped. Both ends of a segment get its own slope, so
// the curve runs straight between keys: (0, 1) and (0.5, 0) give -2. Keys at the same time get 0
// instead of a division by zero.
engine::Curve ReadCurve(const Json& points) {
  std::vector<engine::Curve::Key> keys;
  for (const Json& point : points)
    if (point.is_array() && point.size() == 2 && point[0].is_number() && point[1].is_number())
      keys.push_back({point[0].get<float>(), point[1].get<float>()});
  for (size_t i = 1; i < keys.size(); ++i) {
    const float way = keys[i].time - keys[i - 1].time;
    keys[i].slopeIn = keys[i - 1].slopeOut = way > 0 ? (keys[i].value - keys[i - 1].value) / way : 0;
  }
  return engine::Curve(keys);
}

std::shared_ptr<NationExpanse> ReadNation(const Json& data) {
  const std::string name = engine::JsonText(data, "nation");
  const auto nation = engine::EnumByName<eNation>(name);
  if (!nation) {
    engine::Log::Error("balance/economy: _nations: there is no nation \"" + name + "\"");
    return nullptr;
  }
  auto expanse = std::make_shared<NationExpanse>();
  expanse->nation = *nation;
  expanse->expanseTendency = ReadCurve(engine::JsonMember(data, "expanseTendency"));
  for (const Json& unit : engine::JsonMember(data, "allowedUnits"))
    if (const auto type = engine::EnumByName<UnitType>(unit.is_string() ? unit.get<std::string>() : ""))
      expanse->allowedUnits |= int(*type);
  expanse->maxMines = engine::JsonInt(data, "maxMines", expanse->maxMines);
  expanse->maxOutposts = engine::JsonInt(data, "maxOutposts", expanse->maxOutposts);
  expanse->maxDepots = engine::JsonInt(data, "maxDepots", expanse->maxDepots);
  expanse->maxStations = engine::JsonInt(data, "maxStations", expanse->maxStations);
  return expanse;
}

}  // namespace

std::vector<std::shared_ptr<NationExpanse>> NationExpanse::ReadAll() {
  std::vector<std::shared_ptr<NationExpanse>> nations;
  for (const Json& nation : engine::JsonMember(engine::JsonResource("balance/economy"), "_nations"))
    if (auto expanse = ReadNation(nation)) nations.push_back(std::move(expanse));
  return nations;
}

// Sums the factors of the allowed types: mines and outposts give 5 + 2 = 7, all four give 19. It
// has to run again if allowedUnits changes.
void NationExpanse::Initialize() {
  ratioBeforeNewExpanse = 0;
  for (const auto& [type, factor] : kUnitsExpanseFactor)
    if (Allows(type)) ratioBeforeNewExpanse += factor;
}

bool NationExpanse::IsReadyForExpanseFrom(const SectorInfo* info, bool settleIfNoAction) const {
  if (!info) return false;
  const float ratio = float(info->expanseRatio), needed = float(ratioBeforeNewExpanse);
  const float progress = needed > 0 ? std::min(1.0f, ratio / needed) : 1;
  // Tendency lowers the bar: with 19 needed and a ratio of 10, it must be above 0.9, while at 0
  // the ratio itself must exceed 19.
  if ((expanseTendency.At(progress) + 1) * ratio > needed) return true;
  return settleIfNoAction && !info->anyActionTaken;
}

SectorInfo* NationExpanse::GetSectorInfo(std::string_view ssID) const {
  const auto found = std::ranges::find_if(sectors, [ssID](const auto& sector) { return sector->ID == ssID; });
  return found == sectors.end() ? nullptr : found->get();
}

SectorInfo& NationExpanse::GetOrCreateSector(const StarSystemPtr& ss) {
  if (SectorInfo* known = GetSectorInfo(ss->id)) return *known;
  ExpanseModule::NoteChange();
  return *sectors.emplace_back(std::make_unique<SectorInfo>(*this, ss));
}

ExpanseUnit& NationExpanse::SettleIn(const StarSystemPtr& ss, const SpaceLocation& loc, UnitType type) {
  SectorInfo& sector = GetOrCreateSector(ss);
  // SectorInfo::IsSelfFleet looks for this prefix when units are made anew from the fleets.
  // Without it the fleet would still count in the totals but get no unit there.
  const std::string id = fmt::format("{}{}", ExpanseModule::IDPrefix, ExpanseModule::nextFleetId++);
  const auto fleet = std::make_shared<Fleet>(id, *ss, loc.id, eFleetState::known, true);
  fleet->SetNation(nation);
  if (type != UnitType::Depot) fleet->SetName(RandomNames::GetStationName(-1));
  FleetManager::Add(*ss, fleet);

  std::unique_ptr<ExpanseUnit> unit;
  if (type == UnitType::Station) {
    unit = std::make_unique<SpaceExpanseUnit>(sector, fleet);
  } else if (type == UnitType::Mine) {
    unit = std::make_unique<GroundExpanseUnit>(sector, fleet);
  } else {
    unit = std::make_unique<ExpanseUnit>(sector, fleet, type);
  }
  sector.anyActionTaken = true;
  ExpanseModule::NoteChange();
  ExpanseUnit& added = *sector.units.emplace_back(std::move(unit));
  // Until now the fleet has no ships; a station also adds itself to the sector's totals in here.
  added.Build();
  return added;
}

engine::Xorshift NationExpanse::GetRandom(const SectorInfo& sector, int offset) const {
  // Skips the ID's first character and reads the rest as a number, so the ID must not be empty:
  // substr would throw. The same nation, sector and offset give the same seed.
  const auto star = uint32_t(engine::IntOr(std::string_view(sector.ID).substr(1), 0));
  return engine::Xorshift(uint32_t(offset) + star * 759992u + uint32_t(nation) * 104263988u - 919112765u);
}

}  // namespace game
