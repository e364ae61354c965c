// Devices, actions and vibration. Labels and the remapping screen are in ControllerLabels.cpp.
#include "flight/pad/ControllerInput.h"

#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "flight/pad/ControllerGlyphs.h"
#include "flight/pad/ControllerMap.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/RemapScreen.h"
#include "graphics/Screen.h"
#include "input/Input.h"
#include "input/Pads.h"
#include "scene/Templates.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"

namespace game {

using engine::Actions;
using engine::Input;
using engine::InputSource;
using engine::Pads;
using engine::Time;

BEHAVIOUR_TABLE(ControllerInput) {
  table.Order(-90);  // after the dispatcher of touches, before all who ask
}

namespace {

constexpr const char* kInputTemplate = "INPUT/ControllerInput";
// False only where there is an accelerometer and no editor; there the mouse and the keyboard stay
// switched off as sources of actions.
constexpr bool kHasDesk = !Platform::haveAccelerometer || Platform::editor;
constexpr float kLeastFlyUse = 0.1f, kLeastStickUse = 0.2f;  // a stick pushed less does not take the screens over

// Runs during static initialization, so that ForceCreate can find the template later. Both
// behaviours sit on one object because StartYielded looks for the RemapScreen beside itself.
[[maybe_unused]] const bool isInputRegistered = [] {
  engine::Templates::Register(kInputTemplate, [](SceneObject& top) {
    top.Add<ControllerInput>();
    top.Add<RemapScreen>();
  });
  return true;
}();

// The action's value is the index into ACTION_BUTTONS; a value outside the list gives an empty
// name.
Name ButtonOf(eAction action) {
  const std::vector<Name>& buttons = ControllerInput::ACTION_BUTTONS();
  return size_t(action) < buttons.size() ? buttons[size_t(action)] : Name();
}

// With toAxis, a button that merely pushes the axis to one side does not count; without it, any
// enabled binding of the source does.
bool IsBound(eAction action, InputSource source, bool toAxis) {
  return std::ranges::any_of(Actions::Bindings(ButtonOf(action)), [=](const engine::Binding& binding) {
    return binding.isEnabled && binding.source == source && (binding.isAxis || !toAxis);
  });
}

bool HasFlyAxis(InputSource source) {
  const bool needsAxis = source == InputSource::mouse;  // a pad may steer with buttons
  return IsBound(eAction::FlyHorizontal, source, needsAxis) || IsBound(eAction::FlyVertical, source, needsAxis);
}

bool IsMovedByPad(eAction axis, float least) {
  return std::abs(Actions::Value(ButtonOf(axis))) > least && Actions::IsFromPad(ButtonOf(axis));
}

const Pads::Pad* FirstRealPad() {
  for (const Pads::Pad& pad : Pads::Attached())
    if (!pad.isKeyboard) return &pad;
  return nullptr;
}

// The middle of the screen is 0, its upper and lower edge 1 and -1.
Vec2 PointerFromMiddle() {
  // Both axes are divided by the height, so x reaches its limit before the screen's edge: at
  // 1920x1080, x = 1500 gives (3000 - 1920) / 1080 = 1, and whatever lies further right is clamped
  // to 1.
  const Vec2 size(engine::Screen::Width(), engine::Screen::Height());
  return glm::clamp((2.0f * Input::MousePosition() - size) / size.y, -1.0f, 1.0f);
}

}  // namespace

const std::vector<eAction> ControllerInput::helpActions = [] {
  using enum game::eAction;
  return std::vector{FlyVertical, FlyVertical,   FlyHorizontal, FlyHorizontal, Accelerate,        Aim,
                     ShootPlasma, ShootGunOrIon, ShootIon,      LaunchRocket,  SwitchBackCannons, PowerSetup,
                     PowerShield, PowerWeapons,  PowerEngine,   PlanesList,    NextPlane,         Pause,
                     Menu,        AutoDock,      Map,           ControlsHelp};
}();

const std::vector<Name>& ControllerInput::ACTION_BUTTONS() {
  // Built on the first call and kept. Indexing it by action works as long as the values of eAction
  // run from 0 without gaps.
  static const auto names = [] {
    std::vector<Name> all;
    for (const eAction action : engine::ValuesOf<eAction>()) all.push_back(engine::NameOf(action));
    return all;
  }();
  return names;
}

void ControllerInput::ForceCreate() {
  if (instance) return;
  const SceneObject* const source = engine::Templates::Find(kInputTemplate);
  if (!source) return;
  SceneObject& object = SceneObject::Copy(*source);
  object.KeepAcrossScenes();
  instance = object.Get<ControllerInput>();  // at once, also while a scene is being built
}

bool ControllerInput::IsCreated() {
  return instance && instance->startedDelayed;
}

void ControllerInput::SetEnabled(bool enabled) {
  ForceCreate();
  if (instance) instance->isEnabled = enabled;
}

void ControllerInput::OnCreate() {
  if (!instance) instance = this;
}

// A second copy never starts: its startedDelayed stays false, and OnFrame returns at once.
void ControllerInput::OnStart() {
  if (instance != this) return;
  ControllerGlyphs::Init();
  Run(StartYielded());
}

Routine ControllerInput::StartYielded() {
  co_await engine::NextFrame();
  co_await engine::NextFrame();
  // Use defines the missing actions, so it comes before UpdateLocalization, which gives the
  // actions their texts.
  ControllerMap::Stored().Use();
  remapScreen = Object().Get<RemapScreen>();
  if (remapScreen) remapScreen->changed = {this, [this] { ++labelsVersion; }};
  UpdateLocalization();
  useMouseInput = kHasDesk;
  Actions::SetEnabled(InputSource::keyboard, kHasDesk);
  Actions::SetEnabled(InputSource::mouse, kHasDesk);
  // Has to precede the next line: HaveAttachedJoystick asks Answers, which is false until this is
  // set.
  startedDelayed = true;
  uiInputFromJoystick = lastHaveAttachedJoystick = HaveAttachedJoystick();
  // Without this time OnFrame would find no pad input newer than the last touch and switch the
  // screens back to fingers.
  if (uiInputFromJoystick) lastJoyInputTime = Time::Unscaled();
}

void ControllerInput::OnFrame() {
  if (!startedDelayed) return;
  // Comes before uiInputFromJoystick is computed anew, since a lost pad is judged by who held the
  // screens in the previous frame.
  WatchPadInUse();
  // A finger that steers or drags clicks nothing, but takes over all the same.
  const bool isPadMouse = framesAsMouse > 0;
  // While the pad plays the mouse, a press of the mouse must not be taken for a touch, so the two
  // branches exclude each other.
  if (isPadMouse) {
    --framesAsMouse;
    lastJoyInputTime = Time::Unscaled();
  } else if (Input::MouseWentDown()) {
    lastTouchTime = Time::Unscaled();
    wasTouchOfMouse = Input::ScreenTouches().empty();
  }
  const bool isAttached = HaveAttachedJoystick();
  // Plugging a pad in counts as using it, even before a button is pressed.
  if (isAttached && !lastHaveAttachedJoystick) lastJoyInputTime = Time::Unscaled();
  lastHaveAttachedJoystick = isAttached;
  const double lastFingerTime = std::max(lastTouchTime, MUI_Input::lastMUIClickTimeUnscaled);
  // On equal times the finger wins, as the comparison is strict.
  uiInputFromJoystick = isAttached && (isPadMouse || lastJoyInputTime > lastFingerTime);
}

void ControllerInput::PadIsMouse() {
  if (instance) instance->framesAsMouse = 3;  // the press, its release, and one after the click
}

void ControllerInput::WatchPadInUse() {
  const Pads::Pad* const pad = Pads::InUse();
  const std::optional<int> id = pad ? std::optional(pad->id) : std::nullopt;
  // Cleared before the early return, so that the loss is reported for one frame only.
  wasPadLost = false;
  if (id == padInUse) return;
  const bool isStillThere = std::ranges::any_of(Pads::Attached(), [&](const Pads::Pad& p) { return p.id == padInUse; });
  // Changing over to another pad while the old one is still attached is no loss; it only renews
  // the labels.
  wasPadLost = uiInputFromJoystick && padInUse && !isStillThere;
  padInUse = id;
  ++labelsVersion;
}

bool ControllerInput::HaveAttachedJoystick() {
  return Answers() && !Pads::Attached().empty();
}

bool ControllerInput::HaveAttachedMouse() {
  ForceCreate();
  return Answers() && Actions::IsEnabled(InputSource::mouse);
}

bool ControllerInput::HaveAttachedKeyboard() {
  return Answers() && Actions::IsEnabled(InputSource::keyboard);
}

bool ControllerInput::HaveAttachedMouseWithMappedFlySteering() {
  return HaveAttachedMouse() && HasFlyAxis(InputSource::mouse);
}

bool ControllerInput::HaveAttachedJoystickWithMappedFlySteering() {
  return HaveAttachedJoystick() && HasFlyAxis(InputSource::pad);
}

bool ControllerInput::HaveAttachedJoystickSupportingVibration() {
  return Answers() && FirstRealPad() && FirstRealPad()->motors > 0;
}

bool ControllerInput::HaveUIInputFromJoystick() {
  return Answers() && instance->uiInputFromJoystick;
}

bool ControllerInput::WasPadLost() {
  return Answers() && instance->wasPadLost;
}

bool ControllerInput::AreSignsOfUse() {
  return Answers() && (instance->uiInputFromJoystick || instance->wasTouchOfMouse);
}

bool ControllerInput::IsPadTheKeyboard() {
  return !Pads::InUse() || Pads::InUse()->isKeyboard;
}

// The common path of held and freshly pressed buttons; isPressed is Actions::IsDown or
// Actions::WentDown. Since the pad's time is noted here, a press that nobody asks for, or that is
// refused by the checks above it, does not turn the screens over to the pad.
bool ControllerInput::TakeButton(eAction action, bool checkOpenRemapScreen, bool (*isPressed)(Name)) {
  ForceCreate();
  if (MUI_data::isEditingLayout || !Answers() || (checkOpenRemapScreen && IsRemapScreenOpen())) return false;
  if (!isPressed(ButtonOf(action))) return false;
  if (Actions::IsFromPad(ButtonOf(action))) instance->lastJoyInputTime = Time::Unscaled();
  return true;
}

bool ControllerInput::GetActionHold(eAction action, bool checkOpenRemapScreen) {
  return TakeButton(action, checkOpenRemapScreen, Actions::IsDown);
}

bool ControllerInput::GetActionDown(eAction action, bool checkOpenRemapScreen) {
  // The press that has closed a screen does nothing in the flight behind it.
  if (!IsScreenAction(action) && ControllerSelectable::lastActionClickTime == Time::Unscaled()) return false;
  return TakeButton(action, checkOpenRemapScreen, Actions::WentDown);
}

bool ControllerInput::GetMenu() {
  if (GetActionDown(eAction::Menu, true)) return true;
  if (!Answers() || MUI_data::isEditingLayout) return false;
  // The back key stands in for Menu only while no key is bound to it, as in the default map, which
  // gives Menu just a pad button. Otherwise a rebound Menu would still answer to the old key.
  return Platform::PC && !IsBound(eAction::Menu, InputSource::keyboard, false) && MUI_Input::backKeyCode != 0 &&
         Input::WentDown(engine::Key(MUI_Input::backKeyCode));
}

// The threshold decides only whether the pad counts as used; the values are returned unfiltered. A
// stick at 0.15 takes the screens over when it steers (0.1) but not when it selects (0.2), and
// both callers receive 0.15.
Vec2 ControllerInput::TakeStick(eAction x, eAction y, float leastUse) {
  ForceCreate();
  if (!Answers()) return Vec2(0);
  if (IsMovedByPad(x, leastUse) || IsMovedByPad(y, leastUse)) instance->lastJoyInputTime = Time::Unscaled();
  return {Actions::Value(ButtonOf(x)), Actions::Value(ButtonOf(y))};
}

Vec2 ControllerInput::GetUISelectionVector(bool check) {
  if (check && IsRemapScreenOpen()) return Vec2(0);
  return TakeStick(eAction::UI_Selection_AxisX, eAction::UI_Selection_AxisY, kLeastStickUse);
}

Vec2 ControllerInput::GetUIBaseCameraVector() {
  return TakeStick(eAction::UI_BaseCamera_AxisX, eAction::UI_BaseCamera_AxisY, kLeastStickUse);
}

void ControllerInput::UseMouse(bool use) {
  if (instance) instance->useMouseInput = use && kHasDesk;
}

// The pad wins over the mouse, which comes back a second later unless a pad can steer.
Vec2 ControllerInput::GetFlyVector() {
  Vec2 fly = TakeStick(eAction::FlyHorizontal, eAction::FlyVertical, kLeastFlyUse);
  if (!Answers()) return fly;
  ControllerInput& self = *instance;
  const double now = Time::Unscaled();
  // A stick moved at 10.0 switches the mouse off and puts the next check at 11.0. Holding it does
  // not push that time on, because this branch needs useMouseInput to be true.
  if (self.useMouseInput && (IsMovedByPad(eAction::FlyHorizontal, 0) || IsMovedByPad(eAction::FlyVertical, 0))) {
    self.useMouseInput = false;
    self.nextCheckRestoreMouseInput = now + 1;
  }
  // From then on looks every 0.1 seconds whether a pad with a steering binding is still attached;
  // the mouse returns once there is none.
  if (self.nextCheckRestoreMouseInput < now) {
    self.nextCheckRestoreMouseInput = now + 0.1;
    if (kHasDesk && !HaveAttachedJoystickWithMappedFlySteering()) self.useMouseInput = true;
  }
  if (!self.useMouseInput) return fly;
  // The pointer fills only an axis that is exactly 0, and only if a mouse axis is bound to it, so
  // each axis can be steered by a different device.
  if (fly.x == 0 && IsBound(eAction::FlyHorizontal, InputSource::mouse, true)) fly.x = PointerFromMiddle().x;
  if (fly.y == 0 && IsBound(eAction::FlyVertical, InputSource::mouse, true)) fly.y = PointerFromMiddle().y;
  return fly;
}

void ControllerInput::StartVibration(int motorIndex, float level, float time) {
  if (level <= 0 || !MUI_data::Get(eCheck::useJoystickVibration) || !HaveAttachedJoystickSupportingVibration()) return;
  // The check above guarantees a real pad with at least one motor, so the index cannot become
  // negative. On a pad with one motor the gun's index 1 becomes min(1, 0) = 0.
  Pads::Rumble(std::min(motorIndex, FirstRealPad()->motors - 1), level, time);
}

}  // namespace game
