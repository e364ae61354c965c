// Lets a pad work a screen that was made for fingers: keeps one control selected and framed, moves the selection with
// the direction pad or the stick, scrolls, drives sliders, and clicks. Of all enabled windows only the nearest reacts.
// Build gives one to every screen and to everything that has a veil.
//
// The next control is found by geometry: of those within 60 degrees of the direction, the one with the least sum of
// angle and weighted distance wins, and one outside the selection's list only when there is none inside. Where that
// finds none and nothing scrolls, up and down still lead to another row, however far aside its controls stand.
//
// ControllerSelectionWindow.cpp holds focus and selection, ControllerSearch.cpp what is a control and which comes next,
// ControllerSteps.cpp what happens in each frame.
#pragma once

#include <functional>

#include "flight/pad/HeldDirection.h"
#include "flight/pad/eAction.h"
#include "input/SecondTap.h"
#include "ui/common/Common.h"

namespace game {

class MUI_ClippedScroll;
class MUI_Scroll;
class MUI_Slider;

class ControllerSelectionWindow : public Behaviour {
  BEHAVIOUR(ControllerSelectionWindow, Behaviour)

 public:
  using NextControl = std::function<SceneObject*(SceneObject& selected, Vec2 direction)>;

  static constexpr float cameraSpeedX = 90, cameraSpeedY = 90, cameraSpeedZoom = 2;  // for cameras that the pad moves
  static inline const Name kMark{"PadMark"};  // the tag of frames and signs, which are no part of their control

  static ControllerSelectionWindow* GetFocusWindow();
  bool IsFocusWindow() const { return GetFocusWindow() == this; }
  static void IgnoreActionClickInThisFrame();
  static void StartOn(const Component& control);  // it is the first one selected in its window

  void SelectObject(SceneObject* go);  // a control of this window, or none; only while the pad is in use
  SceneObject* GetSelectedObject() const { return selected.Get(); }
  void OnChangedContents();
  void ClearInalidSelection();
  void SelectFurthermostControl();
  void SetCallbackNextControlFromDir(NextControl callback) { callbackNextControlFromDir = std::move(callback); }
  void SetDefaultFirstSelected(SceneObject* go) { defaultFirstSelected = go; }
  void OneTimeChangeDefaultFirstSelected(SceneObject* go) { oneTimeFirstSelected = go; }
  void OneTimeChangeCurrentAsDefaultFirstSelected() { oneTimeFirstSelected = selected; }
  void SetUIClickAction(eAction action) { uiClickAction = action; }
  void SetShowActionIconOnSelection(bool on) { showActionIconOnSelection = on; }

  static bool IsSelectableObject(const SceneObject& go);
  static bool HasSelectable(const SceneObject& go);  // it is a control, or there is one below it
  static Bounds GetGraphicBounds(const SceneObject& go, bool forEnsureVisible);  // in the world, flat
  Bounds GetBounds(const SceneObject& go, bool forEnsureVisible) const;
  const std::vector<SceneObject*>& GetSelectableControls();  // good until the next call
  SceneObject* GetFirstSelectControl();
  SceneObject* GetNextControlFromDir(Vec2 selDir);
  void SelectFirstControl(bool force);
  void SetSelection(SceneObject* go);
  void UpdateSelectedValid();

  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;
  void OnLateFrame() override;

  Ref<SceneObject> defaultFirstSelected;
  int selectNextAngleMargin = 60;  // degrees
  int selectNextPriorDistanceMul = 20;
  bool selectDirOnlyRightAngles = false;
  Ref<MUI_ClippedScroll> scrollClippedScroll;  // scrolled when the selection lies in no list
  eAction uiClickAction = eAction::UI_Action_OK;
  bool showActionIconOnSelection = false;
  // The controls in its MUI_Scroll are points with a frame of their own, and the camera stick moves the map.
  bool spaceMap = false;
  Ref<MUI_Scroll> mapArea;           // when it is not the first one in the window
  Vec2 mapRoom{0};                   // what no panel hides of it, around its parent; 0: the whole screen
  bool spaceGalaxyMap = false;       // the selection stick moves it, too
  bool isSeeThrough = false;         // while it has no controls, it leaves the pad to what lies behind
  bool checkOpenRemapScreen = true;  // off on the remapping screen itself

 private:
  // In units of the interface.
  static constexpr float extendTextX = 0.08f, extendTextY = 0.05f;
  static constexpr float extendSelection = 0.05f, extendEnsureVisible = 0.3f;
  static constexpr float sliderSpeed = 0.75f, scrollerSpeed = 10;  // in a second

  bool WantsFocus() const;
  bool IsOnMap(const SceneObject& go) const;
  SceneObject* SearchNextControl(Vec2 direction, int widestAngle);
  Routine SelectFirstControlYielded();
  bool IsSelectionStale() const;
  void LeaveSelection();
  SceneObject* ShowFrame(SceneObject& control);
  void ShowClickIcon(SceneObject& frame);
  void ScrollIntoView(const SceneObject& control) const;
  void KeepFrameInShape();

  void PollButtons();
  void FollowMode();
  void FollowTyping();
  void StopScrolling();
  bool IsScrolling();
  void StartScrolling(Vec2 direction);
  void Scroll();
  Vec2 DriveSlider(MUI_Slider& slider);
  void Move(Vec2 direction);
  void MoveMap() const;
  void Click();

  static inline uint32_t ignoreActionClickInThisFrame = 0;
  // As with a double click, the second press is meant for the control that took the first one. None took the press that
  // woke the pad.
  static inline Ref<SceneObject> firstPressed;
  static inline engine::SecondTap secondPress;
  static inline std::vector<Ref<ControllerSelectionWindow>> activeWindows;  // in the order of their enabling

  bool haveJoystickUI = false;
  bool isClickPressed = false, wasClickPressed = false;  // in this frame, and in the one before
  std::vector<SceneObject*> selControls;
  Ref<SceneObject> selected, oneTimeFirstSelected;
  Ref<SceneObject> selectionFrame, selectionActionIcon;
  bool isMapFrame = false;
  Vec3 selFrameOrgScale{0};
  int labelsVersion = 0;
  bool afterSelectedFirstControl = false;
  NextControl callbackNextControlFromDir;
  mutable uint32_t controlsSeenInFrame = 0;
  mutable bool hasControls = false;

  HeldDirection held;
  bool changedSelectionFromCurrSelDir = false;
  Vec2 selDirNextAfterRelease{0};  // a slider is left sideways when the direction is let go
  Ref<MUI_Scroll> scrollingScroller;
  Ref<MUI_ClippedScroll> scrollingClippedScroll;
  Vec2 scrollingDir{0};
  bool scrollingInputType = false;  // by the stick
};

}  // namespace game
