// Tunes how the pad treats a control, and makes any object one. With an action it has a button of its own, which
// clicks it whatever is selected, and whose sign stands beside it:
//
//   ControllerSelectable::Shortcut(Build::Button(area, {"tUI_Jump"}, press), eAction::UI_Action_Context1);
#pragma once

#include "flight/pad/eAction.h"
#include "ui/common/Common.h"

namespace game {

class ControllerSelectionWindow;

class ControllerSelectable : public Behaviour {
  BEHAVIOUR(ControllerSelectable, Behaviour)

 public:
  enum class eIconLocation { Default, Top, Right, Left, Bottom, TopLeft, TopRight, BottomRight, BottomLeft };
  static constexpr eIconLocation defIconLocation = eIconLocation::TopLeft;

  static ControllerSelectable& Shortcut(const Component& control, eAction action);
  // Makes the sign of an action beside an object, or moves `currIcon` there. None: the action has no sign.
  static SceneObject* CreateActionIcon(SceneObject& onObject, eAction action, eIconLocation iconLocation,
                                       SceneObject* currIcon, bool checkIsOnScreen, float addCornerOffset);
  static void ClickByPad(SceneObject& control, Name message);  // with the sound of a press

  void UpdateActionIcon();
  void DestroyActionIcon();
  void StepClick();
  bool IsDisabledIfColliderVisible() const;
  void UpdateParentWindow();
  SceneObject* GetIconSubobject() const { return iconSubobject.Get(); }
  void SetDisableSelection(bool on) { disableSelection = on; }
  void SetEnabledIfRendererDisabled(bool on) { enabledIfRendererDisabled = on; }
  bool IsEnabledIfRendererDisabled() const { return enabledIfRendererDisabled; }

  void OnCreate() override;
  void OnStart() override { UpdateParentWindow(); }
  void OnEnable() override;
  void OnFrame() override;

  bool disableSelection = false;
  eAction action = eAction::none;
  bool showActionIcon = true;
  eIconLocation iconLocation = eIconLocation::Default;
  // It merely goes on, opens or closes something. Where the selection starts on it, the press that wakes the pad clicks
  // it at once; everything else is to be seen selected first.
  bool isWayOn = false;
  // What it does was chosen with a touch and is told beside it: its own button need not wait until its sign is seen.
  bool isExpected = false;
  Ref<SceneObject> customSelection;  // shown instead of the window's frame
  std::vector<Ref<SceneObject>> excludeSubobjectsFromBounds;
  std::vector<Ref<SceneObject>> includeObjectsInVisibilityBounds;  // scrolled into view with the control
  std::vector<Ref<SceneObject>> disableSelectionIfColliderVisible;
  Bounds area;  // in the control's own space: what counts as the control beyond its drawing, as the row of a switch
  Callbacks<SceneObject&> ActionIconCreated;

  static inline double lastActionClickTime = 0;  // a pad clicks one thing in a frame

 private:
  bool IsNearestOfItsKind() const;

  Ref<ControllerSelectionWindow> parentWindow;
  Ref<SceneObject> iconSubobject;
  int delayedUpdateIcon = 0;
  int labelsVersion = 0;
  bool haveJoystickUI = false;
  bool enabledIfRendererDisabled = false;
};

}  // namespace game
