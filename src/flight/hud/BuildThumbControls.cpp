/*
 * Lays out the flight controls at the two lower corners of the screen. BuildStick makes one stick
 * that rests in its place and another that VirtualJoystick shows under a finger. BuildThumbButtons
 * sets the weapons, boost, aim and rear guns round the main gun, ties each to a request of IO_MUI,
 * and fills in the fields of SituationControls and Tutorial that point at them.
 * BuildWeaponReadouts reuses the same icons, heat rings and counters without anything to press.
 * Parts whose look changes in flight are marked with a role instead of being returned.
 */
#include "flight/hud/BuildThumbControls.h"

#include "core/touch/VirtualJoystick.h"
#include "flight/hud/CannonFireIcon.h"
#include "flight/hud/CannonTemperatureColor.h"
#include "flight/hud/ControllerShortcut.h"
#include "flight/hud/Gauges.h"
#include "flight/hud/PressedLook.h"
#include "flight/hud/SituationControls.h"
#include "flight/hud/UI_Mission_Item.h"
#include "flight/pilot/IO_MUI.h"
#include "graphics/Atlas.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/Layers.h"
#include "physics/SphereCollider.h"
#include "scenery/behaviours/showing/ShowWhenTutorial.h"
#include "scenery/behaviours/showing/ShowWhenTutorials.h"
#include "ui/buttons/MUI_Button.h"
#include "ui/buttons/MUI_Continous.h"
#include "ui/layout/SlicedMesh.h"

namespace game {
namespace {

using Role = eUIMissionItem;

constexpr float kHeatTrack = 0.16f;   // around a button
// Aim and rear guns stand on this wider circle. Angles count from the right, anticlockwise: 135
// degrees gives (-0.71, 0.71), so Aim lies up and to the left of the main gun, by 1.15 weapon
// distances each way, and 92 degrees is almost straight above it.
constexpr float kOuterRound = 1.62f;  // of the inner buttons' distance
constexpr float kAimAngle = 135, kRearGunsAngle = 92;

// Buttons and readouts give their parts the same roles, so whatever works by role need not know
// which of the two was built.
void GiveRole(SceneObject& object, Role role) {
  object.Add<UI_Mission_Item>().type = role;
}

// --- The stick.

MeshRenderer& BuildStickPart(const Area& area, bool isKnob, float opacity) {
  // Base and knob are the same shape; only `_Knob` in the material tells which of them is drawn.
  MeshRenderer& part =
      Gauges::Shape(area, "thumb_stick", Build::ColourOf(isKnob ? Tone::text : Tone::second).WithAlpha(opacity));
  part.SetFloat("_Knob", isKnob ? 1 : 0);
  return part;
}

// --- The buttons.

enum class Clicks { whileHeld, once };

// The defaults describe a button that is held, does not aim and shows no heat, so a caller names
// only what differs. Designated initialisers must follow the order of these fields.
struct ThumbButton {
  const char* name;
  void (IO_MUI::*request)();
  Clicks clicks = Clicks::whileHeld;
  bool aims = false;  // one thumb cannot hold Aim and a weapon
  bool heats = false;
};

// Its area reaches to the outer edge of its heat.
Area BuildThumbButton(const Area& place, IO_MUI& requests, const ThumbButton& kind) {
  SceneObject& button = Build::Spot(place, kind.name);
  // The heat track goes on both sides: a button 1.2 wide that heats gets an area of 1.52. Callers
  // receive this larger area, so rings and shortcuts keep clear of the heat.
  const float margin = kind.heats ? kHeatTrack : 0;
  const Area area(button, place.Size() + 2 * margin);
  const Theme& theme = Theme::Get();
  auto& look = button.Add<PressedLook>();
  look.face = Gauges::Shape(area, "thumb_button", theme.colours.glass.WithAlpha(0.78f));
  look.face->Place().SetLocalPosition(Vec3(0));
  look.face->SetFloat("_Margin", margin);
  // The pressed look is copied only after `_Margin` is set, so both looks draw the button at the
  // same size. It must be a material of its own, or colouring it would change the normal look too.
  look.normal = look.face->GetMaterial();
  look.pressed = std::make_shared<engine::Material>(*look.normal);
  look.pressed->SetColor(theme.colours.canBeAdded.WithAlpha(0.85f));
  look.pressed->SetColor("_Line", theme.colours.text);

  // Touch is measured from the button without its heat track, plus 0.1: for a width of 1.2 the
  // radius is 0.7, whether the button heats or not.
  button.Add<engine::SphereCollider>().SetRadius(place.Width() / 2 + 0.1f);
  if (kind.clicks == Clicks::once) {
    button.Add<MUI_Button>();
  } else {
    button.Add<MUI_Continous>();
  }
  Press(&requests, kind.request).AddTo(button);
  // Aim is a second press on the same object, so it goes out together with the weapon's own
  // request.
  if (kind.aims) Press(&requests, &IO_MUI::Aim).AddTo(button);
  return area;
}

// The icon is found by the name of the cannon's type, so plasmaGun needs a picture called
// "eCannonType/plasmaGun".
std::string IconOf(const CannonKind& kind) {
  return "eCannonType/" + engine::NameOf(kind.type);
}

// Prepares one material for each kind of cannon that the button can fire, in the order of
// CannonKind::FiredBy. CannonFireIcon picks from them by position in that same order, so the two
// must not diverge. At least one kind has to exist for `type`.
void BuildWeaponIcon(const Area& area, eFireButtonType type) {
  const auto kinds = CannonKind::FiredBy(type);
  MeshRenderer& renderer = Build::Icon(area, IconOf(kinds.front()));
  auto& chooser = renderer.Object().Add<CannonFireIcon>();
  chooser.type = type;
  const engine::Atlas* const atlas = engine::Atlas::Find("icons");
  // Without the atlas the picture of the first kind stays, and `icon` is left empty, which
  // CannonFireIcon copes with by changing nothing.
  if (!atlas) return;
  for (const CannonKind& kind : kinds) {
    // Each copy differs only in the piece of the atlas that it shows: x and y of the place are the
    // scale, z and w the offset.
    const MaterialPtr& look = chooser.icon.emplace_back(std::make_shared<engine::Material>(*renderer.GetMaterial()));
    const Vec4 place = atlas->Place(IconOf(kind));
    look->SetTextureScale({place.x, place.y});
    look->SetTextureOffset({place.z, place.w});
  }
  // The materials now choose the piece of the atlas, so the mesh has to be a plain square that
  // fits all of them.
  renderer.mesh = SlicedMesh::Square();
  renderer.SetMaterial(chooser.icon.front());
}

// The steering sets the colour of its text; the accent comes from the material.
void BuildCounter(const Area& area, Role role) {
  Text3D& counter = Build::Label(area, "0", {Letters::label, Tone::text, true, Build::kMiddle, true});
  counter.SetMaterial(Text3D::DefaultMaterial());
  // The colour goes to the counter's own material, so that other texts with the default one keep
  // theirs.
  counter.OwnMaterial()->SetColor(Build::ColourOf(Tone::accent));
  GiveRole(counter.Object(), role);
}

// Upper and lower part just miss each other: the icon reaches from -0.12 to 0.38 of the button's
// middle, the counter from -0.45 to -0.15.
Area UpperPart(const Area& button) {
  return button.Middle(Vec2(0.5f)).Moved({0, 0.13f});
}

Area LowerPart(const Area& button) {
  return button.Middle({0.92f, 0.3f}).Moved({0, -0.3f});
}

// The ring is a wider copy of the button's shape. Round an area of 1.52 it measures about 1.75, so
// some 0.11 shows on each side, while the rest lies behind the button.
SceneObject& BuildTutorialRing(const Area& button) {
  SceneObject& hint = Build::Spot(button, "Tutorial ring");
  const Color accent = Build::ColourOf(Tone::accent);
  Gauges::Shape(Area(hint, button.Size() * 1.15f), "thumb_button", accent.WithAlpha(0.12f)).SetColor("_Line", accent);
  hint.Place().SetLocalPosition(engine::kForward * 0.05f);  // behind the button
  return hint;
}

// A ring that pulses round the button which this step of the tutorial is about.
SceneObject& PointAtInTutorial(const Area& button, eTutorial step) {
  SceneObject& ring = BuildTutorialRing(button);
  ring.Add<ShowWhenTutorial>().step = step;
  return ring;
}

// The same round the stick, for as long as the tutorial waits for the ship to be steered.
void PointAtStickInTutorial(const Area& stick) {
  auto& hint = BuildTutorialRing(stick).Add<ShowWhenTutorials>();
  hint.steps = {eTutorial::turnThePlane, eTutorial::approachEnemyFighters};
  hint.deleteStep = eTutorial::num;  // a story can begin the tutorial at any time
  hint.pulse = true;
}

void FillMainGun(const Area& button) {
  BuildWeaponIcon(button.Middle(Vec2(0.95f)), eFireButtonType::plasma);
  SceneObject& heat = Gauges::HeatRing(button).Object();
  // The order matters: CannonTemperatureColor takes the first colour for a ship with a plasma gun
  // and the second for one without.
  heat.Add<CannonTemperatureColor>().color = {Theme::Get().colours.hot, Theme::Get().colours.danger};
  GiveRole(heat, Role::tempPlasma);
  GiveRole(button.Object(), Role::firePlasma);
}

void FillWithHeat(const Area& button, const std::string& icon, Tone tone, Role heat) {
  Build::Icon(button.Middle(Vec2(0.58f)), icon, tone);
  GiveRole(Gauges::HeatRing(button).Object(), heat);
}

}  // namespace

void BuildStick(const Area& area, Camera& uiCamera, SituationControls& situation) {
  const Theme::Flight& places = Theme::Get().flight;
  const Vec2 size(2 * places.joystickRadius);
  // The corner is taken as an area without size, so the theme's distances run from the corner
  // itself to the middle of the stick.
  situation.restingStick = Build::Spot(area.At({-1, -1}, Vec2(0)).Moved({places.joystickX, places.joystickY}), "Stick");
  BuildStickPart(Area(*situation.restingStick, size), false, 0.8f);
  BuildStickPart(Area(*situation.restingStick, size * 0.4f), true, 0.5f);
  PointAtStickInTutorial(Area(*situation.restingStick, size * 0.8f));

  // Under the finger it keeps its size, whatever that of the other controls is.
  auto& joystick = area.Object().Add<VirtualJoystick>();
  // The held stick hangs on the camera and not on `area`, which is what keeps it free of the scale
  // of the other controls.
  situation.heldStick = joystick.pivot = SceneObject::Create("Held stick", &uiCamera.Object());
  joystick.bkg = BuildStickPart(Area(*joystick.pivot, Vec2(1)), false, 1).Object();
  joystick.stick = BuildStickPart(Area(*joystick.pivot, size * 0.4f), true, 1).Object();
  // Until a finger is down, only the resting stick is to be seen.
  joystick.Hide();
}

// The result lists the buttons in the order of the `add` calls: main gun, rocket, gun, ion, boost,
// aim, rear guns. Callers rely on that order, so a new button in between would shift those after
// it.
std::vector<SceneObject*> BuildThumbButtons(const Area& area, IO_MUI& requests, SituationControls& situation,
                                            Tutorial& tutorial) {
  const Theme::Flight& places = Theme::Get().flight;
  const Area centre = area.At({1, -1}, Vec2(0)).Moved({-places.mainWeaponX, places.mainWeaponY});
  std::vector<SceneObject*> buttons;
  // Places a button at an angle on a circle round the main gun. `round` stretches the circle: 1 is
  // the inner one, and 0 puts the main gun at the centre, whatever its angle.
  const auto add = [&](float radius, float degrees, float round, const ThumbButton& kind) {
    const Vec2 way =
        Vec2(std::cos(degrees * engine::kDegrees), std::sin(degrees * engine::kDegrees)) * places.weaponDistance;
    const Area button = BuildThumbButton(centre.Middle(Vec2(2 * radius)).Moved(way * round), requests, kind);
    buttons.push_back(&button.Object());
    return button;
  };
  const float small = places.weaponRadius;
  const Area main = add(places.mainWeaponRadius, 0, 0,
                        {.name = "ShootPlasma", .request = &IO_MUI::ShootPlasma, .aims = true, .heats = true});
  FillMainGun(main);
  PointAtInTutorial(main, eTutorial::shootFighter);

  const Area rocket =
      add(small, places.weaponAngles[0], 1,
          {.name = "LaunchRocket", .request = &IO_MUI::LaunchRocket, .clicks = Clicks::once, .aims = true});
  BuildWeaponIcon(UpperPart(rocket), eFireButtonType::rocket);
  BuildCounter(LowerPart(rocket), Role::ammoRocket);

  const Area gun =
      add(small, places.weaponAngles[1], 1, {.name = "ShootGun", .request = &IO_MUI::ShootGun, .aims = true});
  BuildWeaponIcon(UpperPart(gun), eFireButtonType::kinetic);
  BuildCounter(LowerPart(gun), Role::ammoGun);

  const Area ion = add(small, places.weaponAngles[2], 1,
                       {.name = "ShootIon", .request = &IO_MUI::ShootIon, .aims = true, .heats = true});
  FillWithHeat(ion, "eCannonType/ionCannon", Tone::text, Role::tempIon);
  GiveRole(ion.Object(), Role::fireIon);

  const Area boost =
      add(small, places.weaponAngles[3], 1, {.name = "Accelerate", .request = &IO_MUI::Accelerate, .heats = true});
  FillWithHeat(boost, "hud/boost", Tone::accent, Role::tempBoost);
  // Boost and aim share one step of the tutorial. The boost ring starts switched off, so that the
  // two do not point at different buttons at once; `tutorial` keeps both to switch them later.
  tutorial.boostRing = PointAtInTutorial(boost, eTutorial::lockFighter);
  tutorial.boostRing->SetActive(false);

  const Area aim = add(small, kAimAngle, kOuterRound, {.name = "Aim", .request = &IO_MUI::Aim});
  tutorial.aimRing = PointAtInTutorial(aim, eTutorial::lockFighter);
  // A word is wider than a count: it stands nearer to the middle of the ring. Its box then touches the icon's, so it is
  // drawn before that, together with all other texts.
  Text3D& word = Build::Label(aim.Middle({0.91f, 0.3f}).Moved({0, -0.18f}), "tAI_Aim",
                              {Letters::label, Tone::text, true, Build::kMiddle});
  // The word reaches from -0.33 to -0.03 and the icon from -0.03 to 0.43, so their boxes meet
  // exactly.
  const Renderer& icon = Build::Icon(aim.Middle(Vec2(0.46f)).Moved({0, 0.2f}), "hud/aim");
  word.Place().Move({0, 0, icon.Place().Position().z - word.Place().Position().z});

  const Area rear = add(small, kRearGunsAngle, kOuterRound,
                        {.name = "SwitchBackMode", .request = &IO_MUI::SwitchBackMode, .clicks = Clicks::once});
  // Both signs lie on the same spot, and their roles tell which mode of the guns each one stands
  // for.
  GiveRole(Build::Icon(rear.Middle(Vec2(0.62f)), "hud/guns_back").Object(), Role::mode_regular);
  GiveRole(Build::Icon(rear.Middle(Vec2(0.62f)), "hud/guns_front", Tone::accent).Object(), Role::mode_back);
  situation.rearGuns = rear.Object();

  const std::pair<Area, eAction> shortcuts[] = {{main, eAction::ShootPlasma},      {rocket, eAction::LaunchRocket},
                                                {gun, eAction::ShootGunOrIon},     {ion, eAction::ShootIon},
                                                {boost, eAction::Accelerate},      {aim, eAction::Aim},
                                                {rear, eAction::SwitchBackCannons}};
  // The sign of the key or pad button is centred on the upper edge of its button, half the height
  // above the middle.
  for (const auto& [button, action] : shortcuts)
    ControllerShortcut::Create(button.Object(), {0, button.Height() / 2}, action);
  // Main gun, boost and aim are left out, since only these four count as optional.
  situation.optionalWeapons = {rocket.Object(), gun.Object(), ion.Object(), rear.Object()};
  return buttons;
}

void BuildWeaponReadouts(const Area& area) {
  const std::vector<Area> places = area.At({1, -1}, {5.2f, 1.2f}).Columns(4);
  // Each call makes a new object, so a group that is used more than once is kept in a variable.
  // The object is needed to carry the role.
  const auto group = [&places](size_t i) { return Area(Build::Spot(places[i], "Weapon"), Vec2(1.2f)); };
  // The columns run from left to right, so the main gun is the one nearest to the corner.
  FillMainGun(group(3));
  const Area ion = group(2), gun = group(1), rocket = group(0);
  FillWithHeat(ion, "eCannonType/ionCannon", Tone::text, Role::tempIon);
  GiveRole(ion.Object(), Role::fireIon);
  BuildWeaponIcon(UpperPart(gun), eFireButtonType::kinetic);
  BuildCounter(LowerPart(gun), Role::ammoGun);
  BuildWeaponIcon(UpperPart(rocket), eFireButtonType::rocket);
  BuildCounter(LowerPart(rocket), Role::ammoRocket);
}

}  // namespace game
