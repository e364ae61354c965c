/*
 * Tells about the fleet or the place that was tapped on the map, and offers the jump there. Setup
 * picks the fleet, gives it to JumpManager, prints the panel, moves the selection mark and then
 * opens or closes the jump window. Printing has two stages: the Describe methods gather title,
 * subtitle and lines, then the Print methods cut their room from the top of one shared area. What
 * is left of that area gives the panel's height.
 */
#include "universe/screens/FleetWindow.h"

#include "base/Text.h"
#include "core/services/EnumStringFast.h"
#include "core/services/InARow.h"
#include "core/services/Labelled.h"
#include "economy/stations/FactoryManager.h"
#include "economy/stations/StationsForSell.h"
#include "economy/trade/Credits.h"
#include "economy/trade/ShopManager.h"
#include "quests/jobs/Quest.h"
#include "state/nations/Nations.h"
#include "state/player/Player.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/services/Accent.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/FlightSettingsWindow.h"
#include "universe/screens/MapLayout.h"
#include "universe/travel/JumpGates.h"
#include "universe/travel/JumpManager.h"

namespace game {
namespace {

constexpr float kShownDistance = 0.05f;  // for one unit of space
constexpr float kLineHeight = 0.42f;

Tone ToneOf(const Fleet& fleet) {
  if (fleet.IsEnemy()) return Tone::danger;
  return fleet.IsPlayerFleet() ? Tone::accent : Tone::success;
}

void PrintWare(Area chip, eWare ware, int amount) {
  // The icon takes 0.42 at most and less than half of a narrow chip, so the amount keeps its room.
  Build::Icon(chip.Left(std::min(0.42f, chip.Width() * 0.48f), 0.02f), "IconAtlas/eWare/" + engine::NameOf(ware));
  Build::Label(chip, fmt::format("×{}", amount), {Letters::label, Tone::accent, true, Build::kMiddle});
}

SpaceLocationPtr LocationOf(Fleet& fleet) {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  return ss ? ss->GetLocation(fleet.GetSpaceLocationID(true)) : nullptr;
}

}  // namespace

BEHAVIOUR_TABLE(FleetWindow) {
  table.Fields<&FleetWindow::size, &FleetWindow::jumpWindow, &FleetWindow::selection, &FleetWindow::showJumpButton>();
  table.Operation<&FleetWindow::Setup>("Setup");
  table.Operation<&FleetWindow::Hide>("Hide");
}

void FleetWindow::Open(const FleetPtr& f) {
  Object().SetActive(true);
  Setup(f);
}

// The last tap is not forgotten here: tapping the same fleet after closing still moves on to the
// next one at that place.
void FleetWindow::Hide() {
  if (jumpWindow) jumpWindow->Object().SetActive(false);
  if (selection) selection->SetActive(false);
  Object().SetActive(false);
}

void FleetWindow::Setup(const FleetPtr& f) {
  // A first tap shows the tapped fleet, and further taps on it go through those at the same place.
  // With A, B and C there in this order, four taps on A show A, B, C and A.
  fleet = std::exchange(lastTapped, f) == f ? FindFleetInOrder(f) : f;
  lastFleet = fleet;
  JumpManager::SetFleet(fleet);
  // Must run before CanJump, which reads the isJumpForbidden that is found out while describing.
  Print();
  if (selection) {
    selection->SetActive(true);
    const Vec3 place = MapLayout::PlaceOf(*fleet);
    selection->Place().SetLocalPosition({place.x, place.y, selection->Place().LocalPosition().z});
  }
  if (!jumpWindow) return;
  jumpWindow->Object().SetActive(false);  // it plans anew whenever it is shown
  jumpWindow->Object().SetActive(CanJump());
}

FleetPtr FleetWindow::FindFleetInOrder(const FleetPtr& f) const {
  std::vector<FleetPtr> there = FleetManager::GetAllFleetsAtPosition(f->GetPosition());
  // A hidden fleet must not turn up by repeated tapping.
  std::erase_if(there, [](const FleetPtr& hidden) { return hidden->IsHidden(); });
  const auto last = std::ranges::find(there, lastFleet);
  // Alone there, or the fleet shown last has left: begin again with the tapped one.
  if (there.size() < 2 || last == there.end()) return f;
  return std::next(last) == there.end() ? there.front() : *std::next(last);
}

bool FleetWindow::CanJump() const {
  if (!showJumpButton || isJumpForbidden) return false;
  // Whoever came to the player's own place during the flight is in the sky only after a jump, and whoever changed sides
  // there fights on the new one only then.
  if (fleet->IsAlive() && (!fleet->IsSpawnedInCurrentLocation() || fleet->HasChangedSides())) return true;
  // Saves hold the player's place in whole numbers.
  return fleet->DistanceTo(Player::spacePosition) > Fleet::mergeFleetDistance;
}

void FleetWindow::Print() {
  lines.clear();
  subtitle.clear();
  // Not all the ways below set these two, so values of the fleet shown before would otherwise
  // remain.
  hasWares = isJumpForbidden = false;
  // Asked first, as a temporary fleet stands for a mere place and is described by what lies there.
  if (FleetManager::IsTmpFleet(fleet)) {
    DescribePlace();
  } else if (fleet->GetFleetType() == eFleetType::uninspected) {
    title = EnumStringFast::ToTrlString(eFleetType::uninspected);
    lines.push_back({"", Trl::Get("tUnknownSignal"), Tone::second});
  } else {
    DescribeFleet();
  }
  AddDistance();

  while (Object().ChildCount() > 0) SceneObject::DestroyNow(Object().Child(0));
  // The panel is as high as what it tells.
  const Area whole(Object(), size);
  // Each print step takes its part from this area, so the order of the calls is the order on the
  // panel.
  Area area(Build::Spot(whole, "Content"), size);
  area = area.Inside(Theme::Get().distances.sidePanel);
  PrintHeader(area);
  PrintLines(area);
  if (hasWares) PrintWares(area);
  // Built last, when the height is known: with a size of 10 and 4 left over it is 6 high. As the
  // first child it comes before the texts that were made earlier.
  Build::Panel(whole.At({0, 1}, {size.x, size.y - std::max(0.0f, area.Height())})).Object().SetChildIndex(0);
}

void FleetWindow::DescribePlace() {
  const SpaceLocationPtr place = LocationOf(*fleet);
  // A place with an icon, or with an id that begins with "P", goes by its own name. Otherwise it
  // is called a wormhole, or else by the name of the star system.
  title = place && place->icon != eSpaceLocationIcon::none ? SpaceLocationUtility::GetName(*place) : "";
  if (place && place->id.starts_with("P")) title = SpaceLocationUtility::GetName(*place);
  if (title.empty())
    title = place && place->IsWormhole() ? Trl::Get("tWormhole") : SpaceMap::GetCurrentStarSystem()->GetMyName();
  if (!DescribeWormhole()) lines.push_back({"", Trl::Get("tEmptySpaceLocation"), Tone::second});
}

void FleetWindow::DescribeFleet() {
  const std::string nation = Nations::GetName(fleet->GetNation());
  title = fleet->nameID.empty() ? EnumStringFast::ToTrlString(fleet->GetFleetType()) : fleet->GetMyName();
  subtitle = nation;
  // Relies on the order of eFleetType: the values up to carrier get a ship count, so a new value
  // must be put on the right side of it.
  if (fleet->GetFleetType() <= eFleetType::carrier)
    lines.push_back({"hud/ships", Labelled("tShips", Accent(std::to_string(fleet->GetSize())))});
  // At a wormhole the job, the dock and the wares are left out, and the jump is not forbidden by a
  // job.
  if (DescribeWormhole()) return;
  hasWares = !fleet->IsEnemy();
  DescribeJob();
  DescribeDock();
  if (!fleet->IsEnemy() && fleet->HasShipyard())
    lines.push_back({"base/ship_shop", Trl::Get("tHasShipyard"), Tone::success});
}

// Returns true once it has told of a wormhole, and the callers then add no lines of their own.
bool FleetWindow::DescribeWormhole() {
  const SpaceLocationPtr place = LocationOf(*fleet);
  if (!place || !place->IsWormhole()) return false;
  const WormholePtr link = SpaceMap::GetWormhole(Player::currentStarSystemID, place->GetSpacePosition());
  if (!link) return false;
  // A link is stored once for both directions, so the current system may be either end and the
  // other one is the goal.
  const bool isEndA = link->system_A_ID == Player::currentStarSystemID;
  const StarSystemPtr other = SpaceMap::GetStarSystem(isEndA ? link->system_B_ID : link->system_A_ID);
  // Where it leads is told only after the player has jumped through it.
  const bool isKnown = JumpedWormholes::Has(link) && other;
  lines.push_back({"map/wormhole", isKnown ? InARow(Trl::Get("tWormholeTo"), Accent(other->GetMyName()))
                                           : Trl::Get("tUnknownWormhole")});
  const JumpGatePtr gate = JumpGates::Get(fleet->id);
  // From 100 percent on the gate is finished, and the lines about its construction are dropped.
  if (!gate || gate->GetPercent() > 99) return true;
  lines.push_back({"base/build", Trl::Get("tJumpGateUnderConstruction"), Tone::second});
  if (!DockingPermission::IsBlocked(fleet)) lines.push_back({"map/dock_open", Trl::Get("tCanDock"), Tone::success});
  return true;
}

void FleetWindow::DescribeJob() {
  const IQuestPtr job = Quest::GetCurrentQuest();
  if (!job) return;
  isJumpForbidden = !job->CanJumpToFleet(*fleet);
  if (job->IsFleetObjective(*fleet)) lines.push_back({"map/job", job->GetQuestLog(), Tone::accent});
}

void FleetWindow::DescribeDock() {
  if (!DockingPermission::CanDockAtFleet(fleet)) return;
  lines.push_back({"map/dock_open", Trl::Get("tCanDock"), Tone::success});
  const ShipShopPtr shop = ShopManager::GetShipShop(fleet->id);
  // At 100 percent the prices are the usual ones and not worth a line.
  if (shop && shop->GetShipsNum() > 0 && shop->GetShipPricePercent() != 100)
    lines.push_back({"map/ships_for_sale",
                     Trl::GetFormat("tShipsShopPrices", std::to_string(shop->GetShipPricePercent())), Tone::success});
  if (StationsForSell::Contains(fleet->id))
    lines.push_back(
        {"base/credits", Trl::GetFormat("tUI_StationForSale", Credits(StationsForSell::GetPrice(fleet->id)))});
}

void FleetWindow::AddDistance() {
  // The fraction is cut off: 1990 units of space make 99.5 and are shown as 99.
  const int distance = int(glm::distance(Player::spacePosition, fleet->GetPosition()) * kShownDistance);
  // Put in front, so the distance leads whatever was described before.
  lines.insert(lines.begin(), {"map/distance", Labelled("tDistance", Accent(std::to_string(distance)))});
}

void FleetWindow::PrintHeader(Area& area) const {
  if (title.empty()) return;
  Area header = area.Top(0.9f, 0.16f);
  if (!FleetManager::IsTmpFleet(fleet)) {
    const Area badge = header.Left(0.9f, 0.22f);
    Build::Frame(badge, FrameKind::button);
    Build::Icon(badge.Middle(Vec2(0.56f)), "eFleetType/near/" + engine::NameOf(fleet->GetFleetType()),
                fleet->GetFleetType() == eFleetType::uninspected ? Tone::second : ToneOf(*fleet));
  }
  // The subtitle cuts its strip off the bottom first, and the title gets the rest of the header.
  if (!subtitle.empty()) Build::Label(header.Bottom(0.34f, 0.04f), subtitle, {Letters::label, Tone::second});
  Build::Label(header, title, {Letters::title, Tone::text, true});
  Build::Rule(area.Top(0, 0.16f));
}

void FleetWindow::PrintLines(Area& area) const {
  constexpr float kIcon = 0.36f, kAfterIcon = 0.18f;
  for (const Line& line : lines) {
    const Writing writing{Letters::row, line.tone};
    const engine::TextFormat format = Theme::Text(Theme::Get().texts.row, Build::ColourOf(line.tone));
    const float width = area.Width() - (line.icon.empty() ? 0 : kIcon + kAfterIcon);
    // A little too long: drawn smaller. Whole sentences take as many lines as they need.
    const float fill = engine::TextLayout::Size(line.text, format).x / width;
    // Text up to 1.3 times the width stays in one row. Beyond that a tenth is added for uneven
    // line ends: a fill of 2 gives int(2.2) + 1 = 3 rows, and 6 is the most.
    const int rows = fill < 1.3f ? 1 : std::min(int(fill * 1.1f) + 1, 6);
    Area row = area.Top(std::max(kLineHeight, format.LineHeight() * float(rows)), 0.02f);
    if (!line.icon.empty())
      Build::Icon(row.Left(kIcon, kAfterIcon).At({0, 1}, {kIcon, kLineHeight}), line.icon, line.tone);
    if (rows == 1) {
      Build::Label(row, line.text, writing);
    } else {
      Build::Paragraph(row, line.text, writing);
    }
  }
}

void FleetWindow::PrintWares(Area& panel) const {
  FactoryManager::WareAmounts production{}, demand{};
  FactoryManager::FillDemandArray(fleet->id, production, demand);
  const auto countKinds = [](const FactoryManager::WareAmounts& amounts) {
    return int(std::ranges::count_if(amounts, [](int amount) { return amount > 0; }));
  };
  constexpr float kHeading = 0.36f, kGap = 0.07f, kChip = 0.52f;
  constexpr int kColumns = 4;
  // Each row below counts a gap after it, and the last one is not needed, hence the negative
  // start. Five kinds of demand alone need -0.07 + 0.43 + 2 * 0.59 = 1.54. Without wares it stays
  // negative and nothing is printed.
  float needed = -kGap;
  for (const int kinds : {countKinds(demand), countKinds(production)})
    if (kinds > 0) needed += kHeading + kGap + float((kinds + kColumns - 1) / kColumns) * (kChip + kGap);
  if (needed < 0) return;
  panel.Top(0.08f, 0);
  // What finds no room is scrolled.
  const bool isLong = needed > panel.Height();
  Area area = panel.Top(std::min(needed, panel.Height()), 0);
  if (isLong) {
    const Build::List list = Build::ScrollList(area.Inside({-0.08f, 0}).Moved({0.08f, 0}));
    list.view->AutoAdjustToContents(true);
    // From here on the chips go into the list's content, which may be longer than the panel.
    area = list.content;
  }

  const auto print = [&](const char* heading, const FactoryManager::WareAmounts& amounts) {
    if (countKinds(amounts) == 0) return;
    Build::Label(area.Top(kHeading, kGap), engine::ToUpper(Trl::Get(heading)), {Letters::label, Tone::second, true});
    // Four columns have three gaps between them: a width of 4.21 gives chips of 1.
    const float width = (area.Width() - kGap * float(kColumns - 1)) / float(kColumns);
    Area row = area.Top(kChip, kGap);
    int inRow = 0;
    for (size_t ware = 0; ware < amounts.size(); ++ware) {
      if (amounts[ware] < 1) continue;
      // A new row is begun only when a fifth chip really comes, and that chip counts as its first.
      // So four kinds fill one row, just as the height above was reckoned.
      if (inRow++ == kColumns) {
        row = area.Top(kChip, kGap);
        inRow = 1;
      }
      Area chip = row.Left(width, kGap);
      Build::Frame(chip, FrameKind::chip);
      // The index in the amounts is the number of the ware in eWare.
      PrintWare(chip.Inside({0.06f, 0.04f}), eWare(int(ware)), amounts[ware]);
    }
  };
  print("tDemand", demand);
  print("tProduction", production);
}

}  // namespace game
