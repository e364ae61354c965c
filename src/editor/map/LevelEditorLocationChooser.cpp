/*
 * Runs one pick of a place in the current star system. Show stores what is placed along with the
 * filters and their messages, then draws a sign for each spot that may be listed. A tap on a sign
 * or on the bare map ends in ChooseNear, which gathers the places within reach. ShowList offers
 * them, and Select reports the chosen id through onLocationChoosen. The steps between work on
 * currentSystem, which DrawLocations renews, so the signs have to be drawn anew whenever the star
 * system changes.
 */
#include "editor/map/LevelEditorLocationChooser.h"

#include <ranges>

#include "editor/EditorControls.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/inspectors/lists/LE_LI_CustomList.h"
#include "editor/map/LevelEditorFleetOnMap.h"
#include "editor/map/LevelEditorManager.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"
#include "logic/runtime/LogicInterfaces.h"
#include "physics/BoxCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/MapViews.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

constexpr float kTapReach = 0.5f;  // in units of the screen, at every zoom
// The controls of the screen stand at depth 0, the map at 1, and its fleets behind that.
constexpr float kTapSurfaceDepth = 0.6f, kPlaceSignDepth = -0.5f;

bool EndsADrag() {
  return MUI_Input::drag || MUI_Input::WasDragging();
}

}  // namespace

BEHAVIOUR_TABLE(LevelEditorLocationChooser) {}

// Meant as the items filter of Show, where true lets a unit share its place with the new one.
// Whatever DefaultFilterStructures accepts therefore blocks the place.
bool LevelEditorLocationChooser::FilterSingleSpaceItem(ILogicIdentifiable& item) {
  return !SpaceUnitKinds::DefaultFilterStructures(item);
}

void LevelEditorLocationChooser::Furnish(const Area& screen) {
  allowBackgroundDrag = false;
  SceneObject& surface = parts::Child(screen, "Map surface", kTapSurfaceDepth);
  parts::Touchable(surface, parts::kWholeScreen);
  // Taps that hit no sign arrive here, so a near miss still finds the places around it.
  Press(this, &LevelEditorLocationChooser::Click).AddTo(surface);
  parts::Finish(surface.Add<ControllerSelectable>()).disableSelection = true;  // a pad takes the signs
  const Area corner = screen.At({1, 1}, {5.2f, screen.Height()});
  controls = Build::Spot(corner, "Hint");
  Area column(*controls, corner.Size());
  const Area place = column.Top(1.7f);
  Area hint = Area(Build::Panel(place, FrameLook::hint).Object(), place.Size()).Inside({0.28f, 0.14f});
  Build::Icon(hint.Left(0.42f, 0.22f), "map/place", Tone::information);
  Build::Label(hint.Top(0.55f, 0), "tChooseLocation", {.bold = true});
  Build::Paragraph(hint, "tUI_ChoosePlaceInfo", {Letters::label});
  locateBtn = Build::Button(column.Top(0.96f), {.text = "tUI_Locate", .icon = "map/center"},
                            {this, &LevelEditorLocationChooser::LocateCurrent})
                  .Object();
}

void LevelEditorLocationChooser::Show(const std::shared_ptr<ILogicLocalizable>& localizable, FilterLocation places,
                                      FilterSelectItem items, std::string placeRefused, std::string itemRefused) {
  currentItem = localizable;
  filter = std::move(places);
  filterItem = std::move(items);
  msgFilter = std::move(placeRefused);
  msgFilterItem = std::move(itemRefused);
  // Comes last, since drawing the signs already reads the item, the filter and msgFilter stored
  // above.
  Show();
}

// Also called by SetMapType when the author returns from the galaxy, with item and filters as they
// were. A new pick has to call it after AskOnMap, which hides the chooser and clears IsActive.
void LevelEditorLocationChooser::Show() {
  LevelEditorInspector::Show();
  game::Show(locateBtn, currentItem && !currentItem->GetLocationID().empty());
  DrawLocations();
  IsActive = true;
  MUI_Scroll::Locked = false;
}

// IsActive stays set here. SwitchUI clears it, and until then SetMapType brings the chooser back
// and CloseMap knows that somebody is waiting for an answer.
void LevelEditorLocationChooser::Hide() {
  LevelEditorInspector::Hide();
  MUI_Scroll::Locked = false;
}

// The signs hang below the map's holder and not below this panel, so they have to be hidden
// separately.
void LevelEditorLocationChooser::OnDisable() {
  LevelEditorInspector::OnDisable();
  game::Show(holder, false);
}

// The list takes the place of the hint, and locks the map while it is open.
void LevelEditorLocationChooser::OnLateFrame() {
  // Checked each frame, so the hint returns and the map is unlocked again however the list was
  // closed.
  const bool isAlone = Current().size() == 1;
  controls->SetActive(isAlone);
  if (isAlone) MUI_Scroll::Locked = false;
}

// Places that the map draws at one spot, like a planet's orbit and its surfaces, share a sign.
void LevelEditorLocationChooser::DrawLocations() {
  currentSystem = SpaceMap::GetCurrentStarSystem();
  // Cleared before the check for a star system, so no signs of the previous one remain if there is
  // none.
  EmptyHolder(*holder, 0);
  holder->SetActive(IsVisible());
  if (!currentSystem) return;
  std::vector<Vec2> drawn;
  const SpaceLocationPtr present = PresentPlace();
  for (const SpaceLocationPtr& place : currentSystem->loc) {
    const Vec2 spot(MapLayout::PlaceOf(*place));
    // A spot is noted in drawn once a place there has passed the other tests. A hidden place thus
    // does not keep a listed one at the same spot from getting its sign.
    if (!place->Accesible() || !IsListed(*place) || std::ranges::count(drawn, spot) > 0) continue;
    drawn.push_back(spot);
    SceneObject& sign = MapNode(*holder, place->id, Vec3(spot, kPlaceSignDepth));
    sign.SetTag(ZoomMap::kSign);
    sign.Place().SetLocalScale({Vec2(MapLayout::SignScale()), 1});
    MapShapes::Disc(sign, {0, 0, 0.001f}, 0.4f, Color::Hex(0x04070C, 0.6f));
    MapShapes::Icon(sign, "map/place", Vec3(0), 0.32f, Build::ColourOf(Tone::information));
    sign.Add<BoxCollider>().SetSize({0.4f, 0.4f, 0});
    const auto& forPad = sign.Add<ControllerSelectable>();
    // Compares spots and not ids: the sign may have been made for another place at the same spot,
    // such as the orbit when the item stands on the surface.
    if (present && spot == Vec2(MapLayout::PlaceOf(*present))) ControllerSelectionWindow::StartOn(forPad);
    // The sign passes on its spot, not its place, because several places may share it and the list
    // has to offer them all.
    Press(this, [this, spot] { ChooseNear(spot); }).AddTo(sign);
  }
}

// Needs currentSystem, which the callers have checked. The system's id is text and the item's a
// number, so the text is converted before they are compared.
SpaceLocationPtr LevelEditorLocationChooser::PresentPlace() const {
  const bool isHere = currentItem && SpaceMap::StarIdFromString(currentSystem->id) == currentItem->GetSystemID();
  return isHere ? currentSystem->GetLocation(currentItem->GetLocationID()) : nullptr;
}

void LevelEditorLocationChooser::Click() {
  // Turned into the holder's own coordinates, which takes out scrolling and zoom, so the point can
  // be compared with MapLayout::PlaceOf.
  ChooseNear(Vec2(holder->Place().PointFromWorld(MUI_Input::hitPointMUI)));
}

void LevelEditorLocationChooser::ChooseNear(Vec2 point) {
  if (EndsADrag() || !currentSystem) return;
  nearLocs.clear();
  for (const SpaceLocationPtr& place : currentSystem->loc | std::views::reverse) {
    // Map units times the scale give the distance that counts for the finger. At a scale of 2, a
    // place 0.2 units away counts as 0.4 and is taken, while one 0.3 away counts as 0.6 and is
    // not.
    const float distance = glm::distance(Vec2(MapLayout::PlaceOf(*place)), point) * MapLayout::Scale();
    if (place->Accesible() && IsListed(*place) && distance < kTapReach) nearLocs.push_back(place);
  }
  auto* const list = Find<LE_LI_CustomList>();
  // A tap near no place thus closes an open list. An open list must not outlive this point anyway,
  // as its callbacks index nearLocs, which has just been refilled.
  if (list && list->IsVisible()) list->Hide();
  if (list && !nearLocs.empty()) ShowList();
}

// Names, occupants and nearLocs run in parallel, and the index the list hands back is used on
// nearLocs.
void LevelEditorLocationChooser::ShowList() {
  std::vector<std::string> names, occupants;
  for (const SpaceLocationPtr& place : nearLocs) {
    const auto units = UnitsAt(*place);
    names.push_back(SpaceLocationUtility::GetName(*place));
    // The second text is empty for a free place, the unit's name for one unit, and for three units
    // "+3".
    occupants.push_back(units.empty()       ? ""
                        : units.size() == 1 ? units[0]->GetName()
                                            : fmt::format("+{}", units.size()));
  }
  LE_LI_CustomList& list = *Find<LE_LI_CustomList>();
  list.SetSecondText(std::move(occupants));
  list.Show(std::move(names), "tChooseLocation", {}, ListOrder::byName,
            [this](int i, std::string& reason) { return IsAllowed(*nearLocs[size_t(i)], reason); });
  // If the present place is not among them, find gives the end: with three places the index is 3,
  // which belongs to no row.
  list.SetActiveItem(int(std::ranges::find(nearLocs, PresentPlace()) - nearLocs.begin()));
  list.onClose = {};
  list.onSelect = {this, [this](int i) { Select(nearLocs[size_t(i)]->id); }};
}

std::vector<std::shared_ptr<ILogicIdentifiable>> LevelEditorLocationChooser::UnitsAt(const SpaceLocation& place) const {
  std::vector<EntityPtr> units = EntityRegistry::GetItems(EntityKind::Of<ILogicLocalizable>());
  std::erase_if(units, [&](const EntityPtr& unit) {
    const auto* const located = dynamic_cast<const ILogicLocalizable*>(unit.get());
    return !located || located->GetSystemID() != SpaceMap::StarIdFromString(currentSystem->id) ||
           located->GetLocationID() != place.id;
  });
  return units;
}

bool LevelEditorLocationChooser::IsAllowed(const SpaceLocation& place, std::string& reason) const {
  // Without filterItem nothing counts as taken, and a place without units passes too. If both
  // filters refuse, the message about the units wins. The reason is filled in even for an allowed
  // place, so the returned value decides.
  const bool isTaken =
      filterItem && !std::ranges::all_of(UnitsAt(place), [this](const EntityPtr& unit) { return filterItem(*unit); });
  reason = isTaken ? msgFilterItem : msgFilter;
  return !isTaken && FilterLocationItem(place);
}

// The change is recorded once the one who asked has stored it. Some units are named after their place.
void LevelEditorLocationChooser::Select(const std::string& id) {
  // The id refers into a place held by nearLocs. The copy stays valid whatever Hide and the
  // callback do to that list.
  const std::string chosen = id;
  Hide();
  onLocationChoosen(chosen);
  LogicEditorManager::AlterChange(LogicEditorManager::CurrentNode, NodeDirtyFlags::Name);
}

void LevelEditorLocationChooser::LocateCurrent() {
  if (!currentItem || !currentSystem) return;
  // Switching the system shows the star map, and as the pick is open SetMapType calls Show again.
  // That renews currentSystem, so the lookup below already searches the item's own system.
  if (SpaceMap::StarIdFromString(currentSystem->id) != currentItem->GetSystemID())
    LevelEditorManager::SetSystemID(currentItem->GetSystemID());
  if (const SpaceLocationPtr place = currentSystem->GetLocation(currentItem->GetLocationID())) {
    const Vec3 spot = MapLayout::PlaceOf(*place) * MapLayout::Scale();
    mapScroll->ScrollTo(spot.x, spot.y);
  }
  if (const auto* const entity = dynamic_cast<const ILogicIdentifiable*>(currentItem.get()))
    fleetMap->PingFleet(entity->GetID());
}

}  // namespace game
