/*
 * Gives a control a pad button of its own and keeps that button's sign beside it. The window is
 * looked up on start, and without it or an action the frame step does nothing. Each frame compares
 * the remembered state of the pad with ControllerInput, rebuilds the sign when it differs, and
 * then lets StepClick test the button. A click stamps a time shared by all controls, which keeps a
 * second one from answering in the same frame. Making a sign and clicking are static, so they also
 * serve objects without this behaviour.
 */
#include "flight/pad/ControllerSelectable.h"

#include "core/services/GameExtensions.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/pad/PadSign.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "input/TapGuard.h"
#include "physics/Collider.h"
#include "scene/Templates.h"
#include "scene/Time.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/MUI_Sound.h"
#include "ui/layout/KeepOnScreen.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(ControllerSelectable) {
  using S = ControllerSelectable;
  table.Fields<&S::disableSelection, &S::action, &S::showActionIcon, &S::iconLocation, &S::isWayOn, &S::isExpected,
               &S::customSelection, &S::excludeSubobjectsFromBounds, &S::includeObjectsInVisibilityBounds,
               &S::disableSelectionIfColliderVisible, &S::area, &S::iconSubobject>();
  table.Operation<&S::SetDisableSelection>("SetDisableSelection");
  table.Operation<&S::SetEnabledIfRendererDisabled>("SetEnabledIfRendererDisabled");
}

namespace {

// An icon's place as a side of its control: (-1, 1) is the upper left corner.
Vec2 SideOf(ControllerSelectable::eIconLocation location) {
  // In the order of eIconLocation. The first entry only fills the place of Default, which is
  // replaced by defIconLocation before the lookup.
  constexpr Vec2 kSides[] = {{0, 0}, {0, 1}, {1, 0}, {-1, 0}, {0, -1}, {-1, 1}, {1, 1}, {1, -1}, {-1, -1}};
  const bool isDefault = location == ControllerSelectable::eIconLocation::Default;
  return kSides[size_t(isDefault ? ControllerSelectable::defIconLocation : location)];
}

// Strictly smaller z, so a button never finds itself, and two at the same depth both count as
// nearest. Switched-off branches are skipped.
bool HasWayBackBefore(const SceneObject& object, float z) {
  if (!object.IsActive()) return false;
  if (object.Get<MUI_backButton>() && object.Place().Position().z < z) return true;
  return std::ranges::any_of(object.Children(), [z](const SceneObject* child) { return HasWayBackBefore(*child, z); });
}

// Works out where the middle of a sign goes. Both factors are multiples of the sign's height.
struct IconPlacer {
  Bounds control;
  Vec2 size;
  float sideFactor, cornerFactor;

  // What a key cap is wider than a round sign lies along the control's edge, or away from its side.
  Vec2 At(Vec2 side) const {
    const bool isCorner = side.x != 0 && side.y != 0;
    const float beyond = (isCorner ? cornerFactor : sideFactor) * size.y;
    Vec2 place = Vec2(control.Center()) + side * (Vec2(control.Size()) * 0.5f + beyond);
    // Take a sign of 3 by 1 and a control that ends at x 5. On the right with factor 0.2 the
    // middle moves from 5.2 to 6.2, so the inner edge stays at 4.7. At a right corner with factor
    // 0 it moves from 5 to 4, so the outer edge stays at 5.5.
    place.x += side.x * (size.x - size.y) * (isCorner ? -0.5f : 0.5f);
    return place;
  }

  // The first edge of the screen that cuts the icon sends it to the opposite side.
  Vec2 OnScreen(Vec2 side) const {
    const Camera* const camera = MUI_Input::GetCamera();
    if (!camera) return At(side);
    // How far the sign's middle may be from the camera's: in a view 20 wide, a sign 2 wide has 9
    // to each side.
    const Vec2 room = (GameExtensions::GetCameraFrustrumSizeAt(*camera, 1) - size) * 0.5f;
    const Vec2 place = At(side) - Vec2(camera->Place().Position());
    for (const int axis : {0, 1}) {
      if (std::abs(place[axis]) <= room[axis]) continue;
      // A side of 0 changes as well: a sign on top that is cut at the left goes to the upper right
      // corner.
      side[axis] = place[axis] < 0 ? 1 : -1;
      break;
    }
    return At(side);
  }
};

}  // namespace

// Tuning that the control already has is kept; only its action is replaced. The result can be
// tuned further.
ControllerSelectable& ControllerSelectable::Shortcut(const Component& control, eAction action) {
  ControllerSelectable& selectable = control.Object().GetOrAdd<ControllerSelectable>();
  selectable.action = action;
  return selectable;
}

void ControllerSelectable::OnCreate() {
  if (customSelection) customSelection->SetActive(false);
}

// The window is remembered, so a control that is moved into another window needs this call again.
void ControllerSelectable::UpdateParentWindow() {
  parentWindow = Object().GetUpwards<ControllerSelectionWindow>();
  // What only tunes the selection may stand where the pad never comes.
  if (!parentWindow && action != eAction::none) engine::Log::Error(Object().GetName() + " - no parent window");
}

void ControllerSelectable::OnEnable() {
  // Counted in frames by OnFrame before the first sign is made. It has to be asked before
  // ForceCreate, which would change the answer.
  delayedUpdateIcon = ControllerInput::IsCreated() ? 1 : 5;
  ControllerInput::ForceCreate();
}

void ControllerSelectable::OnFrame() {
  if (action == eAction::none || !parentWindow) return;
  const bool wasSignShown = haveJoystickUI;  // before this frame's press, which may be the one that wakes the pad
  // During the countdown changes of the pad are not looked at; the update at its end picks up the
  // latest state.
  if (delayedUpdateIcon > 0) {
    if (--delayedUpdateIcon == 0) UpdateActionIcon();
  } else if (haveJoystickUI != ControllerInput::HaveUIInputFromJoystick() ||
             labelsVersion != ControllerInput::LabelsVersion()) {
    UpdateActionIcon();
  }
  if (!ControllerInput::HaveAttachedJoystick()) return;
  const bool hasFocus = parentWindow->IsFocusWindow();
  const bool hasClickSign = parentWindow->showActionIconOnSelection && parentWindow->GetSelectedObject() == &Object();
  // The sign is hidden by opacity and not removed, so it can return in any frame without being
  // rebuilt. It gives way where the window shows one on the selection.
  if (iconSubobject) iconSubobject->SetOpacity(hasFocus && !hasClickSign && IsNearestOfItsKind() ? 1 : 0);
  // A deed waits until its sign was up before this frame, unless it is expected; other actions
  // work with the very press that wakes the pad.
  if (hasFocus && (wasSignShown || isExpected || !IsDeed(action))) StepClick();
}

// Of several ways back, the pad takes the one that the back key takes.
bool ControllerSelectable::IsNearestOfItsKind() const {
  return !Object().Get<MUI_backButton>() || !HasWayBackBefore(parentWindow->Object(), Place().Position().z);
}

void ControllerSelectable::StepClick() {
  // The time equals the stamp for the rest of the frame in which something was clicked, so the
  // first control to answer wins.
  if (action == eAction::none || !parentWindow || Time::Unscaled() <= lastActionClickTime) return;
  if (!ControllerInput::GetUIActionDown(action, parentWindow->checkOpenRemapScreen)) return;
  const MUI_click_Effect* const effect = Object().Get<MUI_click_Effect>();
  // Returning here leaves the stamp alone, so another control with the same action can still take
  // the press.
  if (IsDisabledIfColliderVisible() || (effect && effect->IsDisabled()) || !IsNearestOfItsKind()) return;
  ClickByPad(Object(), UiMessage::Click);
}

void ControllerSelectable::ClickByPad(SceneObject& control, Name message) {
  // Stamped before the guard is asked, so a click that the guard swallows still uses up the frame.
  lastActionClickTime = Time::Unscaled();
  if (engine::TapGuard::IsUp()) return;
  const MUI_click_Effect* const effect = control.Get<MUI_click_Effect>();
  if (effect && effect->SoundNumDown >= 0) MUI_Sound::Play(effect->SoundNumDown);
  control.Send(message);
}

bool ControllerSelectable::IsDisabledIfColliderVisible() const {
  // One active collider is enough; empty references and objects without a collider don't block.
  return std::ranges::any_of(disableSelectionIfColliderVisible, [](const Ref<SceneObject>& blocker) {
    const Collider* const collider = blocker ? blocker->Get<Collider>() : nullptr;
    return collider && collider->IsActive();
  });
}

void ControllerSelectable::UpdateActionIcon() {
  if (!parentWindow) return;
  // Both are noted even when no sign comes of it, or OnFrame would see a difference and try again
  // every frame.
  haveJoystickUI = ControllerInput::HaveUIInputFromJoystick();
  labelsVersion = ControllerInput::LabelsVersion();
  const bool isWanted = showActionIcon && action != eAction::none && haveJoystickUI;
  SceneObject* const icon =
      isWanted ? CreateActionIcon(Object(), action, iconLocation, iconSubobject.Get(), true, 0) : nullptr;
  // With no sign wanted or none to be had, the old one goes too.
  if (!icon) return DestroyActionIcon();
  iconSubobject = icon;
  if (auto* const list = Object().GetUpwards<MUI_ClippedScroll>()) list->ContentsChanged();
  ActionIconCreated(*icon);
}

void ControllerSelectable::DestroyActionIcon() {
  SceneObject::DestroyNow(iconSubobject.Get());
}

SceneObject* ControllerSelectable::CreateActionIcon(SceneObject& onObject, eAction action, eIconLocation iconLocation,
                                                    SceneObject* currIcon, bool checkIsOnScreen,
                                                    float addCornerOffset) {
  const std::optional<ControlLabel> label = ControllerInput::GetActionControlText(action);
  // Null also when the label belongs to another kind of device than the pad.
  if (!label || label->controllerType != engine::InputSource::pad) return nullptr;
  SceneObject& icon = currIcon ? *currIcon : SceneObject::Copy(*engine::Templates::Find(PadSign::kOnScreens));
  PadSign* const sign = icon.Get<PadSign>();
  if (!sign) {
    engine::Log::Error("error - no TextMesh");
    return nullptr;
  }
  sign->Show(label);
  icon.SetTag(ControllerSelectionWindow::kMark);
  // Taken off its control before scaling and measuring, so that the parent's scale doesn't enter
  // into the sign's local scale.
  icon.SetParent(nullptr);
  icon.SetActive(true);
  const float unit = KeepOnScreen::UnitAt(onObject);
  icon.Place().SetLocalScale({Vec2(unit), 1});

  const bool isText = onObject.Get<Text3D>() != nullptr;
  // Beside text the sign keeps half its height away, at corners at least that. Beside other
  // controls it is a fifth at a side, and with an offset of 0 the middle of a round sign sits
  // right on the corner.
  const IconPlacer placer{ControllerSelectionWindow::GetGraphicBounds(onObject, false),
                          Vec2(sign->Width(), PadSign::kHeight) * unit, isText ? 0.5f : 0.2f,
                          isText ? std::max(addCornerOffset, 0.5f) : addCornerOffset};
  const Vec2 side = SideOf(iconLocation);
  icon.SetParent(&onObject);
  // Placed after it has its parent again, a little in front of the control in depth.
  icon.Place().SetPosition(
      {checkIsOnScreen ? placer.OnScreen(side) : placer.At(side), onObject.Place().Position().z - 0.2f});
  return &icon;
}

}  // namespace game
