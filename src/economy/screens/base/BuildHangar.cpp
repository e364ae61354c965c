// The hangar's own panels.
#include "economy/screens/base/BuildHangar.h"

#include "core/screens/GameSummary.h"
#include "economy/hangar/LoadPlayerShipOnEnable.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/hangar/RepairAll.h"
#include "economy/hangar/Wording.h"
#include "economy/screens/UnockButton.h"
#include "economy/screens/base/HangarParts.h"
#include "economy/screens/hangar/PlaneTagBase.h"
#include "economy/screens/hangar/PlanesListBase.h"
#include "economy/screens/hangar/ShowLevelUpButton.h"
#include "flight/hud/Gauges.h"
#include "flight/pad/ControllerNextSelection.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "universe/galaxy/MapText.h"

namespace game {
namespace {

constexpr float kListWidth = 4.3f, kValuesWidth = 4.48f, kValuesHeight = 4.88f;
constexpr float kShipTagHeight = 1.13f, kBesideScrollBar = 0.36f;

// Builds the row that PlanesListBase takes as its template and returns it inactive, so the row
// itself doesn't show in the list.
SceneObject& BuildShipTag(const Area& place) {
  Area row = hangar::BuildTouchArea(place, "Ship", {});
  auto& tag = row.Object().Add<PlaneTagBase>();
  tag.frame = Build::Frame(row, FrameKind::row);
  // A touch area of its own inside the row, so that a press on the icon changes the ship's state
  // while the rest of the row stands for the ship.
  Area state = hangar::BuildTouchArea(row.Right(0.9f, 0), "State", {tag, "ChangeState"});
  tag.settings = state.Object();
  tag.planeState = Build::Icon(state.Middle(Vec2(0.58f)), "ship_state/flying_ready");
  tag.portrait = Gauges::Shape(row.Left(1.5f, 0).Middle({1.6f, 0.9f}).Moved({0.04f, 0}), "ui", {});
  // A clear texture keeps the portrait empty until the tag gives it a picture.
  tag.portrait->SetTexture(engine::Texture::Clear());
  // The upper and lower margin is taken after the portrait is cut, so it narrows just the two
  // lines of text.
  row = row.Inside({0, 0.17f});
  tag.tn = Build::Label(row.Top(0.42f, 0), "", {Letters::row, Tone::text, true});
  tag.tl = Build::Label(row, "", {Letters::label, Tone::second});
  row.Object().SetActive(false);
  return row.Object();
}

// Returns the list, so that the caller can still set it up, as BuildParkedShips does with onMap.
PlanesListBase& BuildShips(const Area& place) {
  SceneObject& object = Build::Spot(place, "Ships");
  auto& list = object.Add<PlanesListBase>();
  list.planeTag = BuildShipTag(hangar::BuildOpenList(place.On(object)).content.Top(kShipTagHeight));
  return list;
}

void BuildStationPanel(const Area& place) {
  Area panel = Build::Panel(place).Inside({0, -0.16f});
  Build::Icon(panel.Left(0.52f, 0.22f), "map/home", Tone::accent);
  auto& station = Build::Label(panel.Top(0.44f, 0), "", {Letters::row, Tone::text, true}).Object().Add<GameSummary>();
  station.withCampaign = station.withDay = false;
  // Made inactive and switched on at the end, so that MapText already has its label when it is
  // first enabled.
  SceneObject& clock = SceneObject::CreateInactive("Clock", &panel.Object());
  clock.Add<MapText>().text = Build::Label(panel, "", {Letters::label, Tone::second});
  clock.SetActive(true);
}

// Each piece is cut from what the one before it left, so the calls run inwards from both ends: the
// station at the left, then from the right edge the inbox, the credits, ships, skills and daily
// pay. To move a tile, move its call. A narrow screen gets smaller widths and the same order.
void BuildTopLine(BaseScreens& base, Area line) {
  const bool isNarrow = base.IsNarrow();
  const float tile = isNarrow ? 1.52f : 1.71f;
  BuildStationPanel(line.Left(isNarrow ? 3.6f : kListWidth));
  base.AddTile(Door::inbox, line.Right(isNarrow ? 1.1f : 1.42f), {"", "window/mail"});
  base.BuildCredits(line);
  base.AddTile(Door::ships, line.Right(tile), {"tShips", "base/ship_shop"});
  base.AddTile(Door::skills, line.Right(tile), {"tUI_Skills", "base/skills"});
  base.AddTile(Door::dailyPay, line.Right(tile), {"tDailyRewardWindowTitle", "base/reward"});

  // Needs the tile of the skills door, so it has to follow the AddTile call for it.
  auto& levelUp = base.Tile(Door::skills).Object().Add<ShowLevelUpButton>();
  levelUp.points = Build::Badge(base.Tile(Door::skills), "+10");
  // The badge's text is the points. Its parent, which holds the text, is what ShowLevelUpButton
  // gets as the button.
  levelUp.button = levelUp.points->Object().Parent();
}

// Makes a tile whose work is done by the Service component on it, hence the empty press. A Service
// needs a price member that takes the badge's text, as RepairAll, RefuelAll and ReloadAmmo have.
template <class Service>
SceneObject& BuildService(const Area& place, const Face& face) {
  SceneObject& tile = Build::Tile(place, face, {}).Object();
  tile.Add<Service>().price = Build::Badge(Area(tile, place.Size()), wording::Price(999));
  return tile;
}

// The pad stays in the row, however many of these are greyed. Of a tile's links the first that leads anywhere counts.
void LinkForPad(const std::vector<SceneObject*>& row) {
  // Links are added by growing distance, so the nearest tile comes first among a tile's links. For
  // five tiles the steps 1 to 4 give 4 + 3 + 2 + 1 = 10 pairs, each linked both ways. If the
  // second tile is grey, the first one's next link leads to the third. A row of one or none gets
  // no links.
  for (size_t step = 1; step < row.size(); ++step) {
    for (size_t i = step; i < row.size(); ++i) {
      row[i]->Add<ControllerNextSelection>().left = row[i - step];
      row[i - step]->Add<ControllerNextSelection>().right = row[i];
    }
  }
}

// Nine equal columns: six lead through a door and three are services that act on the spot.
void BuildServices(BaseScreens& base, const Area& row) {
  const std::vector<Area> tiles = row.Columns(9, base.IsNarrow() ? 0.06f : Area::kGap);
  base.AddTile(Door::trade, tiles[0], {"tUI_Trade", "base/trade"});
  SceneObject& repair = BuildService<RepairAll>(tiles[1], {"tUI_Repair", "base/repair"});
  SceneObject& refuel = BuildService<RefuelAll>(tiles[2], {"tUI_Refuel", "base/refuel"});
  SceneObject& rearm = BuildService<ReloadAmmo>(tiles[3], {"tUI_Rearm", "base/rearm"});
  base.AddTile(Door::upgrades, tiles[4], {"tUI_Upgrades", "base/upgrade"});
  base.AddTile(Door::equip, tiles[5], {"tUI_Equip", "base/equip"});
  base.AddTile(Door::paint, tiles[6], {"tUI_Paint", "base/paint"});
  base.AddTile(Door::station, tiles[7], {"tStation", "base/station"});
  base.AddTile(Door::jobs, tiles[8], {"tUI_Jobs", "base/jobs"});
  // Comes last, as it looks up tiles made above. The row begins and ends with a door, so the pad
  // can cross the three services from either side.
  LinkForPad({&base.Tile(Door::trade).Object(), &repair, &refuel, &rearm, &base.Tile(Door::upgrades).Object()});
}

// The main button has no press of its own; the UnockButton added to it does the work.
void BuildUndock(const Area& place) {
  Build::MainButton(place, {.text = "tUI_Undock", .isWayOn = true}, {}).Object().Add<UnockButton>();
}

// A tap on it parks the ship, or takes it along.
void BuildState(const Area& place, PlayerShipsInBase& ships) {
  // The arrows are cut off first, and what is left between them becomes the button.
  const Area between = hangar::BuildArrows(place, {&ships, &PlayerShipsInBase::ShowPrewPlane},
                                           {&ships, &PlayerShipsInBase::ShowNextPlane});
  SceneObject& button = Build::Button(between, {}, {&ships, &PlayerShipsInBase::ChangePlaneState}).Object();
  button.SetName("Park or take along");
  Area face = Area(button, between.Size()).Inside({0.22f, 0.06f});
  // The icon, the number and the text are handed to PlayerShipsInBase, which also answers the
  // press and the arrows. So the state shown and the ship it belongs to are kept in one place.
  ships.stateIcon = Build::Icon(face.Left(0.52f), "ship_state/flying_ready");
  ships.shipNum = Build::Label(face.Right(0.7f), "", {Letters::label, Tone::accent, false, Build::kRight});
  ships.tmState = Build::Label(face, "", {Letters::row, Tone::text, true, Build::kMiddle});
}

}  // namespace

// Cuts the screen from the outside in: the top line, the services at the bottom, the strip above
// them, and last the two side columns from the middle. Later panels get what earlier ones left, so
// a change in the order changes the sizes.
void BuildHangarPanels(BaseScreens& base, PlayerShipsInBase& ships) {
  Area screen = base.Hangar();
  screen.Object().Add<LoadPlayerShipOnEnable>();
  BuildTopLine(base, screen.Top(BaseScreens::kTopLine, 0.22f));

  Area services = screen.Bottom(1.35f, 0.36f);
  Area strip = screen.Bottom(0.96f, 0.22f);
  if (base.IsNarrow()) {
    // The button grows by 0.1 at its upper and lower edge, from 0.96 to 1.16, and moves up by 0.1.
    // Its lower edge therefore stays in line with the strip, and the upper one rises by 0.2.
    BuildUndock(strip.Right(2.7f).Moved({0, 0.1f}).Inside({0, -0.1f}));
    base.AddTile(Door::menu, strip.Left(0.96f), {"", "hud/menu"});
    base.AddTile(Door::map, strip.Left(0.96f, 0.3f), {"", "hud/map"});
    // Placed after the other pieces are cut, so it is centred in what they left and never wider
    // than that.
    BuildState(strip.Middle({std::min(strip.Width(), 7.2f), strip.Height()}), ships);
  } else {
    // Taken from the row of services before BuildServices divides it, so the nine tiles share the
    // rest.
    BuildUndock(services.Right(2.7f));
    // Placed before the menu and the map are cut, so it stands in the middle of the whole strip
    // although those two differ in width.
    BuildState(strip.Middle({7.6f, strip.Height()}), ships);
    base.AddTile(Door::menu, strip.Left(0.96f), {"", "hud/menu"});
    base.AddTile(Door::map, strip.Right(3.4f), {"tUI_StarMap", "hud/map"});
  }
  BuildServices(base, services);

  BuildShips(screen.Left(kListWidth + kBesideScrollBar));
  // The height comes to 4.88 + 0.1 = 4.98, the same as these values get in the ship shop.
  hangar::BuildValues(screen.Right(kValuesWidth).Top(kValuesHeight + 0.1f));
}

SceneObject& BuildParkedShips(const Area& screen) {
  SceneObject& object = parts::Child(screen, "Parked ships", -2);
  const Area room(object, screen.Size());
  // The window closes the object made here, not the screen of the map it lies on.
  BuildShips(Build::Window(room, {6.6f, 7.4f}, "tUI_ParkedShips", BaseScreens::Close(room))).onMap = true;
  return object;
}

}  // namespace game
