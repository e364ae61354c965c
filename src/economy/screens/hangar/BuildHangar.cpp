/*
 * Arranges the hangar screen: tiles that lead to other screens along the top and bottom edges, the
 * ship pager above the lower row, and a corner menu for the star map, the settings and the main
 * menu. The first function cuts its strips from an Area of its own, while the second anchors its
 * corner to the whole hangar area. Settings and hangar take turns through SwitchScreens, and the
 * star map is told to hide the hangar while it is visible.
 */
#include "economy/screens/hangar/BuildHangar.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/BaseMenu.h"
#include "core/screens/BaseWindow.h"
#include "core/screens/SceneFrame.h"
#include "core/screens/settings/SettingsScreen.h"
#include "core/services/Trl.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/screens/UnockButton.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"
#include "universe/screens/StarMap.h"

namespace game {

void BuildHangarPanels(BaseScreens& base, PlayerShipsInBase& ships) {
  Area screen = base.Hangar();
  Area top = screen.Top(BaseScreens::kTopLine);
  const float tile = base.IsNarrow() ? 1.42f : 1.71f;
  // Each cut comes off the right end, so the tiles stand from right to left in the order of these
  // calls. Their widths add up to 1.1 + 3 * 1.42 = 5.36 on a narrow screen and 1.42 + 3 * 1.71 =
  // 6.55 on others, before gaps.
  base.AddTile(Door::inbox, top.Right(base.IsNarrow() ? 1.1f : 1.42f), {"", "window/mail"});
  base.BuildCredits(top);
  base.AddTile(Door::ships, top.Right(tile), {"tShips", "base/ship_shop"});
  base.AddTile(Door::skills, top.Right(tile), {"tUI_Skills", "base/skills"});
  base.AddTile(Door::dailyPay, top.Right(tile), {"tDailyRewardWindowTitle", "base/reward"});

  Area row = screen.Bottom(1.35f, 0.36f);
  // On a narrow screen the button is anchored to the right edge, outside the row, so the nine
  // columns keep the full width. Elsewhere it takes 2.7 off the row, which must happen before the
  // row is divided.
  Build::MainButton(base.IsNarrow() ? screen.At({1, 0}, {2.7f, 1.28f}) : row.Right(2.7f), {"tUI_Undock"}, {})
      .Object()
      .Add<UnockButton>();
  // Columns 1 and 3 stay empty and set the refuel tile apart from its neighbours.
  const std::vector<Area> tiles = row.Columns(9);
  base.AddTile(Door::trade, tiles[0], {"tUI_Trade", "base/trade"});
  SceneObject& refuel = Build::Tile(tiles[2], {"tUI_Refuel", "base/refuel"}, {}).Object();
  refuel.Add<RefuelAll>().price = Build::Badge(Area(refuel, tiles[2].Size()), "999" + Trl::credits_letter());
  base.AddTile(Door::upgrades, tiles[4], {"tUI_Upgrades", "base/upgrade"});
  base.AddTile(Door::equip, tiles[5], {"tUI_Equip", "base/equip"});
  base.AddTile(Door::paint, tiles[6], {"tUI_Paint", "base/paint"});
  base.AddTile(Door::station, tiles[7], {"tStation", "base/station"});
  base.AddTile(Door::jobs, tiles[8], {"tUI_Jobs", "base/jobs"});

  // Cut after the row of tiles and so placed above it. The two arrows leave at most 7.6 - 2 * 0.96
  // = 5.68 for the label.
  Area pager = screen.Bottom(0.96f).Middle({7.6f, 0.96f});
  Build::IconButton(pager.Left(0.96f), "window/previous", {ships, "ShowPrewPlane"});
  Build::IconButton(pager.Right(0.96f), "window/next", {ships, "ShowNextPlane"});
  ships.tm = Build::Label(pager, "", {Letters::label, Tone::text, true, Build::kMiddle, true});
}

void BuildBaseMenu(BaseScreens& base, Camera& camera) {
  SceneObject& hangar = base.Hangar().Object();
  SceneObject::Create("Base menu").Add<BaseMenu>().menuWindow = hangar;
  const Area settings = Build::Screen(camera, "Settings");
  StarMap& map = StarMap::Create(camera);
  map.Object().Add<BaseWindow>();
  map.Object().Add<MUI_HideObjectsWhenVisible>().objects = {hangar};
  BuildSettings(settings, SettingsPlace::base, {.close = SwitchScreens(settings.Object(), hangar)});
  settings.Object().Add<BaseWindow>();
  // Settings starts hidden; the corner button below swaps it with the hangar, and its close press
  // swaps them back.
  settings.Object().SetActive(false);
  // Three buttons of 0.96 use 2.88 of the 3.2 height, and the other 0.32 is left for gaps.
  Area corner = base.Hangar().At({-1, 0}, {4, 3.2f});
  Build::Button(corner.Top(0.96f), {"tUI_StarMap", "hud/map"}, {&map, &StarMap::Show});
  Build::Button(corner.Top(0.96f), {"tUI_Settings", "window/settings"},
                {&hangar, SwitchScreens(hangar, settings.Object())});
  Build::Button(corner.Top(0.96f), {"tUI_MainMenu", "hud/menu"}, {&hangar, MUI_click_LoadScene_Fade::LeaveToMenu});
}

}  // namespace game
