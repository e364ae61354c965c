// The base's menu, and what it and the button of the star map open.
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/BaseMenu.h"
#include "core/screens/BaseWindow.h"
#include "core/screens/SceneFrame.h"
#include "core/screens/settings/SettingsScreen.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/base/BuildHangar.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/screens/ControlsHelpWindow.h"
#include "mission/hud/HiddenUIWindow.h"
#include "online/screens/BuildCommunity.h"
#include "online/screens/WindowLeaderboard.h"
#include "physics/Collider.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Sound.h"
#include "ui/game/ClickGameExit.h"
#include "ui/help/WindowHelperButton.h"
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"
#include "universe/screens/StarMap.h"

namespace game {
namespace {

SceneObject& InPlaceOf(SceneObject& hangar, SceneObject& screen) {
  screen.SetActive(false);
  screen.Add<BaseWindow>();
  screen.Add<MUI_HideObjectsWhenVisible>().objects = {hangar};
  return screen;
}

SceneObject& BuildBaseSettings(Camera& camera, SceneObject& hangar) {
  const Area screen = Build::Screen(camera, "Settings");
  // Closing the settings leads to the hangar itself, not to the menu they were opened from.
  BuildSettings(screen, SettingsPlace::base, {.close = SwitchScreens(screen.Object(), hangar)});
  return InPlaceOf(hangar, screen.Object());
}

WindowHelper& BuildHangarHelp(BaseScreens& base, Camera& camera) {
  // Looks up the click effect of a tile that must already stand, so the hangar's panels have to be
  // built before this help.
  const auto tile = [&base](Door door, const char* text) {
    return Build::Explained{*base.Tile(door).Object().Get<MUI_click_Effect>(), text};
  };
  // Pad or no pad is asked once, here, so the text keeps to what was in use when the screen was
  // built.
  WindowHelper& help = Build::Help(
      Build::Screen(camera, "Help").Middle({12, 5}),
      ControllerInput::HaveUIInputFromJoystick() ? "tHelp_Hangar_Pad" : "tHelp_Hangar",
      {tile(Door::trade, "tHelp_Trade"), tile(Door::upgrades, "tHelp_Upgrades"), tile(Door::equip, "tHelp_Equip"),
       tile(Door::station, "tHelp_Station"), tile(Door::jobs, "tHelp_Jobs")});
  help.Object().Add<BaseWindow>();
  return help;
}

void SaveAndLeave() {
  // While a scene is already loading, a further press neither saves nor leaves again.
  if (MUI_click_LoadScene_Fade::IsLoading()) return;
  PlayerShipsInBase::SaveGameNow();
  ClickGameExit::Leave();
}

}  // namespace

void BuildBaseMenu(BaseScreens& base, Camera& camera) {
  SceneObject& hangar = base.Hangar().Object();
  // On an object of its own, as it works on while the hangar's panels are hidden.
  SceneObject& owner = SceneObject::CreateInactive("Base menu");
  auto& menu = owner.Add<BaseMenu>();
  menu.menuWindow = hangar;

  const Area screen = base.Overlay(Door::menu);
  // The tile may already have a ControllerSelectable, so that one is reused and just given the
  // menu action.
  base.Tile(Door::menu).Object().GetOrAdd<ControllerSelectable>().action = eAction::Menu;
  Area window = Build::Window(screen, {10.4f, 4.5f}, "tAI_Menu", BaseScreens::Close(screen));
  // Bottom cuts its strip off the window, so this must come before the four columns, which share
  // what is left.
  const std::vector<Area> below = window.Bottom(1.1f).Columns(2);
  const std::vector<Area> tiles = window.Columns(4);
  // A tile built with this closes the menu and opens its target in one press. The screen is
  // captured by reference, which is fine as the lambda is used up within this function.
  const auto leadTo = [&screen](SceneObject& target) {
    return Press(&screen.Object(), SwitchScreens(screen.Object(), target));
  };
  Build::Tile(tiles[0], {"tUI_Settings", "window/settings"}, leadTo(BuildBaseSettings(camera, hangar))).SoundNumClick =
      int(UiSound::open);
  Build::Tile(tiles[1], {"tUI_Controls", "window/gamepad"},
              leadTo(InPlaceOf(hangar, ControlsHelpWindow::Create(camera).Object())))
      .SoundNumClick = int(UiSound::open);
  Build::Tile(tiles[2], {"tUI_HideDisplay", "window/hide"}, leadTo(HiddenUIWindow::Create(camera, {hangar}).Object()));
  // Unlike its neighbours this tile's press just closes the menu. The help is reached through the
  // WindowHelperButton added to the same tile, with the help window as its target.
  SceneObject& help = Build::Tile(tiles[3], {"tUI_Help", "window/help"}, BaseScreens::Close(screen)).Object();
  help.Add<WindowHelperButton>().target = BuildHangarHelp(base, camera);
  Build::Button(below[0], {ClickGameExit::Caption(), "window/exit"}, {&menu, SaveAndLeave});
  menu.buttonMenuLeaderboard = Build::Button(below[1], {"tUI_Leaderboard", "window/leaderboard"},
                                             leadTo(InPlaceOf(hangar, BuildLeaderboard(camera, hangar).Object())))
                                   .Object();
  // Activated last, so that BaseMenu starts with its window and its leaderboard button already
  // set.
  owner.SetActive(true);

  StarMap& map = StarMap::Create(camera);
  InPlaceOf(hangar, map.Object());
  // The map is opened by its own Show rather than by a switch of screens. The press is added to
  // the tile made earlier for the map's door.
  Press(&map, &StarMap::Show).AddTo(base.Tile(Door::map).Object());
}

}  // namespace game
