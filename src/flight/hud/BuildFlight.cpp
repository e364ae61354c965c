/*
 * Builds the chase camera with its squadron, and the flight display with its controls, gauges and
 * signs. Layout works by cutting: Top, Left and their like take a strip off an area and leave the
 * rest, so the order of the calls is the order on the screen. The components that read input sit
 * on a separate pilot object, which sleeps until all of them are wired. BuildFlightDisplay returns
 * the parts and free areas that its caller goes on to use.
 */
#include "flight/hud/BuildFlight.h"

#include "audio/AudioSource.h"
#include "combat/targeting/AimComputer.h"
#include "flight/hud/BuildShipList.h"
#include "flight/hud/BuildThumbControls.h"
#include "flight/hud/ComboKill.h"
#include "flight/hud/ControllerShortcut.h"
#include "flight/hud/CurrentShipName.h"
#include "flight/hud/Gauges.h"
#include "flight/hud/SituationControls.h"
#include "flight/hud/Tutorial.h"
#include "flight/hud/TutorialSigns.h"
#include "flight/hud/UI_Display_ShipsCount.h"
#include "flight/hud/UI_Mission_Item.h"
#include "flight/pad/PadSign.h"
#include "flight/pilot/Accelerate.h"
#include "flight/pilot/EnergyConfig.h"
#include "flight/pilot/IO_Controller.h"
#include "flight/pilot/IO_MUI.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneShadow.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "mission/dialogue/BuildBoxes.h"
#include "mission/hud/CrosshairAimNew.h"
#include "physics/Layers.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_Button.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/game/SideNote.h"
#include "ui/layout/SlicedMesh.h"

namespace game {
namespace {

constexpr float kTopButton = 1, kTopGap = 0.16f;

Area Group(const Area& area, std::string_view name, eUIMissionItem role) {
  SceneObject& group = Build::Spot(area, name);
  group.Add<UI_Mission_Item>().type = role;
  // The same place, but on the new group: what is built in it belongs to the group and is switched
  // on and off with it.
  return area.On(group);
}

// It answers to any finger, at once: the other thumb may be on the stick.
SceneObject& ForFlight(MUI_click_Effect& button) {
  button.Object().Get<Renderer>()->SetMaterial(Theme::FrameMaterial(FrameKind::button, FrameLook::flight));
  button.Object().Add<MUI_Button>();
  button.SoundNumClick = 0;
  return button.Object();
}

void BuildStateBars(const Area& area) {
  const std::vector<Area> columns = area.Columns(3, 0.1f);
  // The column is a copy, so cutting the icon off its left end leaves the caller's alone. The bar
  // takes the remaining width and is centred in the height.
  const auto barAfter = [](Area column, const std::string& icon, Tone tone) {
    Build::Icon(column.Left(0.46f, 0.08f), icon, tone);
    return column.Middle({column.Width(), 0.22f});
  };
  const auto give = [](const Renderer& bar, eUIMissionItem role) { bar.Object().Add<UI_Mission_Item>().type = role; };
  constexpr int kSteps = 8;
  give(Gauges::Bar(barAfter(columns[0], "hud/shield", Tone::information), Tone::information, kSteps),
       eUIMissionItem::shield_bar);
  MeshRenderer& hull = Gauges::LossBar(barAfter(columns[1], "hud/hull", Tone::text), Tone::text, kSteps);
  hull.SetColor("_Color2", Color::Hex(0x5A1B20, 0.9f));
  give(hull, eUIMissionItem::HP_bar);

  // The heat is hidden while there is none, and then leaves a full bar.
  const Area boost = barAfter(columns[2], "hud/boost", Tone::accent);
  SceneObject& full = Gauges::LossBar(boost, Tone::accent, kSteps).Object();
  // Laid exactly over the full bar and built as its child. Only this upper one gets a role, so the
  // lower one stays as it is.
  MeshRenderer& heat = Gauges::LossBar(Area(full, boost.Size()), Tone::accent, kSteps);
  // Opaque, or the full bar right beneath would shine through.
  heat.SetColor("_Color2", Theme::Get().colours.glass.WithAlpha(1));
  give(heat, eUIMissionItem::tempBoost);
}

SceneObject& BuildPowerGauges(const Area& area, EnergyConfig& power) {
  struct System {
    const char *operation, *icon;
    Tone tone;
  };
  // The operations are found in EnergyConfig by these names. The order counts as well: it decides
  // which gauge goes into which place of power.r, with the shield at 0, the engine at 1 and the
  // weapon at 2.
  constexpr std::array<System, 3> kSystems{{{"Shield", "hud/shield", Tone::information},
                                            {"Engine", "hud/engine", Tone::accent},
                                            {"Weapon", "hud/weapon", Tone::text}}};
  SceneObject& group = Build::Spot(area, "Power");
  const std::vector<Area> columns = Area(group, area.Size()).Columns(3, kTopGap);
  for (size_t i = 0; i < columns.size(); ++i) {
    SceneObject& button = ForFlight(Build::Button(columns[i], {}, {power, kSystems[i].operation}));
    button.SetName(fmt::format("Power {}", kSystems[i].operation));
    // Replaces the button frame that ForFlight has just set, so it has to come after that call.
    button.Get<Renderer>()->SetMaterial(Theme::FrameMaterial(FrameKind::chip, FrameLook::flight));
    // Icon and gauge are 0.36 wide and moved 0.2 to either side, which leaves a gap of 0.04
    // between them.
    const Area half(button, Vec2(0.36f));
    Build::Icon(half.Moved({-0.2f, 0}), kSystems[i].icon, Tone::second);
    power.r[i] = Gauges::Power(half.Moved({0.2f, 0}), kSystems[i].tone);
  }
  return group;
}

void BuildCombo(Area area, ComboKill& combo) {
  // Both labels are written on this one strip, which is why the name starts out hidden.
  const Area words = area.Top(0.45f, 0.05f);
  combo.text = Build::Label(words, "", {Letters::row, Tone::text, true, Build::kMiddle, true});
  combo.name = Build::Label(words, "tComboKill", {Letters::label, Tone::text, true, Build::kMiddle, true}).Object();
  combo.name->SetActive(false);
  combo.progress = Gauges::Bar(area.Middle({2.6f, 0.16f}), Tone::accent);
  combo.audioSource = combo.Object().Add<engine::AudioSource>();
  combo.audioSource->clip = engine::AudioClip::Load("sound/fx/combo_kill_1");
  combo.audioSource->isFlat = true;
}

void BuildShadow() {
  SceneObject& shadow = SceneObject::Create("Shadow");
  parts::Show(shadow, SlicedMesh::Frame({12, 12}), std::make_shared<engine::Material>("blot", "shadow"));
  shadow.Add<PlaneShadow>();
}

}  // namespace

Camera& BuildChaseCamera() {
  SceneObject& squadron = SceneObject::Create("Squadron");
  squadron.Add<PlayerSquadron>();
  squadron.Add<Accelerate>();
  squadron.Add<AimComputer>();

  Camera& camera = SceneObject::Create("Chase camera").Add<Camera>();
  // Depth precision depends mostly on the near plane. With the far one at 20000, a much smaller
  // value here would make distant surfaces flicker through each other.
  camera.near = 2;
  camera.far = 20000;
  camera.fieldOfView = PlaneCamera::kUsualFOV;
  // The display has a camera of its own; this one would draw the interface a second time.
  camera.Sees(engine::Layers::kMui, false);
  camera.Object().Add<PlaneCamera>().vOffset = 5.2f;  // the ship stays below the target when the view zooms in
  CrosshairAimNew::Create();
  BuildShadow();
  return camera;
}

FlightDisplay BuildFlightDisplay(Camera& uiCamera) {
  const Area screen = Build::Display(uiCamera, "Flight");
  // What has to work on while the display is hidden stands beside it.
  SceneObject& pilot = SceneObject::CreateInactive("Steering");
  auto& steering = pilot.Add<PlaneSteering>();
  auto& buttons = pilot.Add<IO_MUI>();
  auto& pad = pilot.Add<IO_Controller>();
  // One interface for all three, so that touch, buttons and pad steer the same ship state.
  steering.ssi = buttons.ssi = pad.ssi = pilot.Add<ShipSteeringInterface>();
  steering.ingameUI = pad.ingameUI = screen.Object();
  steering.haveBackCannons = steering.inGameButtonsCollidersEnabled = true;
  auto& tutorial = pilot.Add<Tutorial>();
  auto& situation = screen.Object().Add<SituationControls>();

  // The negative margin widens the area by screenEdge on each side, so the thumb controls may
  // reach further out than the rest of the display.
  const Area touch = Group(screen, "Touch", eUIMissionItem::touchScreen).Inside(-parts::Distances().screenEdge);
  steering.uiMobile = touch.Object();
  BuildStick(touch, uiCamera, situation);
  std::vector<SceneObject*> movable = BuildThumbButtons(touch, buttons, situation, tutorial);
  const Area desk = Group(screen, "Desk", eUIMissionItem::PC);
  steering.uiPC = desk.Object();
  BuildWeaponReadouts(desk);

  // Three buttons and two gaps make 3.32, so the columns below come out 1 wide and the buttons
  // square. The rows of this corner add up to 3.06 with their gaps and fit into its height of 3.2.
  const float cornerWidth = 3 * kTopButton + 2 * kTopGap;
  Area corner = screen.At({1, 1}, {cornerWidth, 3.2f});
  const std::vector<Area> top = corner.Top(kTopButton, 0.26f).Columns(3, kTopGap);
  SceneObject& list = ForFlight(Build::IconButton(top[0], "hud/ships", {&buttons, &IO_MUI::OpenList}));
  SceneObject& map = ForFlight(Build::IconButton(top[1], "hud/map", {&buttons, &IO_MUI::OpenMap}));
  SceneObject& menu = ForFlight(Build::IconButton(top[2], "hud/menu", {&buttons, &IO_MUI::OpenMenu}));
  list.Add<UI_Display_ShipsCount>().tm = Build::Badge(Area(list, top[0].Size()).Moved({0.12f, -0.05f}), "0/0");
  SceneObject& power = BuildPowerGauges(corner.Top(0.54f, 0.3f), pilot.Add<EnergyConfig>());
  SceneObject& dock =
      ForFlight(Build::Button(corner.Top(0.96f), {"tAI_AutoDock", "hud/dock"}, {&buttons, &IO_MUI::AutoDock}));
  // Hidden at first. It goes back to the caller, who can show it.
  dock.SetActive(false);
  // The sign sits near the left end of the button's upper edge: 1.36 left of the centre, and 0.48
  // up, which is half of the button's height.
  PadSign::Create(Area(dock, {1.7f, 0}, {-cornerWidth / 2 + 0.3f, 0.48f}), eAction::AutoDock).hidesFromFingers = true;
  // The middle of a top button's lower edge.
  const Vec2 below(0, -kTopButton / 2);
  ControllerShortcut::Create(list, below, eAction::PlanesList);
  ControllerShortcut::Create(map, below, eAction::Map);
  ControllerShortcut::Create(menu, below, eAction::Menu);
  ControllerShortcut::Create(power, {-cornerWidth / 2 - 0.35f, 0}, eAction::PowerSetup);

  SceneObject& bars = Build::Spot(screen.At({0, -1}, {7.6f, 0.36f}), "State");
  Build::Frame(Area(bars, {7.9f, 0.62f}), FrameKind::chip, FrameLook::flight);  // before a bright ship or clouds
  BuildStateBars(Area(bars, {7.6f, 0.46f}));
  // The caller gets these together with the thumb buttons. The pointers own nothing, and map and
  // dock are also returned on their own.
  movable.insert(movable.end(), {&list, &map, &menu, &power, &dock, &bars});

  // On a screen 20 wide this leaves 12.76, and the middle takes its full 7. On one 14 wide only
  // 6.76 are left, and the middle shrinks to that.
  const float betweenCorners = screen.Width() - 2 * (cornerWidth + 0.3f);
  const float middleWidth = std::min(betweenCorners, 7.0f);
  Area middle = screen.At({0, 1}, {middleWidth, 4});
  const Area subtitles = middle.Top(1.15f, 0);
  // Cut from a copy, so the combo takes no room away from the middle.
  BuildCombo(Area(middle).Top(0.75f), pilot.Add<ComboKill>());
  // Called only for what it cuts off: the hint bubble moves down by this strip when there is a
  // leaderboard.
  if (Campaign::HasLeaderboard()) middle.Top(0.75f);
  BuildHintBubble(middle.Top(0).Middle({betweenCorners - 0.5f, 0}));  // its plate is wider than its words
  tutorial.signs = TutorialSigns::Create(screen.At({-1, 1}, {4.5f, 0}));
  SideNote::Create(screen.At({-1, 0}, {4.5f, 0.5f}).Moved({0, -0.75f}));  // between the objectives and the stick
  Build::Label(screen.At({-1, -1}, {2.4f, 0.7f}), "", {Letters::label, Tone::second, false, Build::kLeft, true})
      .Object()
      .Add<CurrentShipName>();

  steering.shipList = BuildShipList(uiCamera, screen.Object());
  // Last, because waking the object starts its components, and by now steering, buttons and pad
  // have their references, down to the ship list.
  pilot.SetActive(true);
  // What is left beside the middle, less a gap of 0.2: 6.3 on a screen 20 wide.
  const Area objectives = screen.At({-1, 1}, {(screen.Width() - middleWidth) / 2 - 0.2f, 3});
  return {steering, screen, objectives,         subtitles,
          map,      dock,   std::move(movable), {situation.restingStick.Get(), situation.heldStick.Get()}};
}

}  // namespace game
