// What a ControllerSelectionWindow does in each frame: it moves the selection, scrolls, drives sliders and clicks.
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "input/Input.h"
#include "scene/Time.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_MultilineInputText.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

using engine::Time;

namespace {

constexpr size_t kMostAnswers = 3;
constexpr int kAngleToAnotherRow = 88;  // degrees; what stands in the same row is at 90

bool IsSideways(Vec2 direction) {
  return std::abs(direction.x) > std::abs(direction.y);
}

bool IsWayOn(const SceneObject& control) {
  const ControllerSelectable* const tuning = control.Get<ControllerSelectable>();
  return tuning && tuning->isWayOn;
}

bool AreSideBySide(const Bounds& a, const Bounds& b) {
  return a.min.y < b.max.y && b.min.y < a.max.y;
}

}  // namespace

void ControllerSelectionWindow::OnFrame() {
  if (ControllerInput::HaveAttachedJoystick()) {
    PollButtons();
    held.Read(checkOpenRemapScreen);
    if (held.Held() == Vec2(0)) changedSelectionFromCurrSelDir = false;
  }
  FollowMode();
  if (haveJoystickUI) UpdateSelectedValid();
  if (!haveJoystickUI || !IsFocusWindow()) {
    held.Ignore();
    selDirNextAfterRelease = Vec2(0);
    return StopScrolling();
  }
  if (!selected && afterSelectedFirstControl) SelectFirstControl(false);  // it went with its control, or comes late
  FollowTyping();

  MUI_Slider* const slider = selected ? selected->Get<MUI_Slider>() : nullptr;
  if (IsScrolling()) {
    Scroll();
  } else {
    Move(slider && !changedSelectionFromCurrSelDir ? DriveSlider(*slider) : held.Step());
  }
  if (spaceMap) MoveMap();
}

// Asking is what lets these buttons take the screens over from the fingers.
void ControllerSelectionWindow::PollButtons() {
  using enum eAction;
  wasClickPressed =
      std::exchange(isClickPressed, ControllerInput::GetUIActionDown(uiClickAction, checkOpenRemapScreen));
  for (const eAction action :
       {UI_Action_OK, UI_Action_Cancel, UI_Action_Context1, UI_Action_Context2, UI_Action_Prev, UI_Action_Next})
    if (ControllerInput::GetUIActionDown(action, checkOpenRemapScreen)) return;
}

// The press that wakes the pad only shows the selection: nobody confirms what they have not seen. But the way on from a
// screen is in plain sight, and nothing is lost by it.
void ControllerSelectionWindow::FollowMode() {
  if (haveJoystickUI == ControllerInput::HaveUIInputFromJoystick()) return;
  haveJoystickUI = !haveJoystickUI;
  if (!haveJoystickUI) return SetSelection(nullptr);
  SelectFirstControl(false);
  held.Ignore();
  IgnoreActionClickInThisFrame();
  if (!isClickPressed && !wasClickPressed) return;
  firstPressed = nullptr;
  secondPress.Await();
  if (selected && IsFocusWindow() && IsWayOn(*selected)) ControllerSelectable::ClickByPad(*selected, UiMessage::Click);
}

// The line that is typed into is the selected one, whoever opened it. Keys are no pad meanwhile, so up and down are
// read here: they lead out of it, and out of a box from its first and last line.
void ControllerSelectionWindow::FollowTyping() {
  const int step = int(engine::Input::WentDown(engine::Key::up)) - int(engine::Input::WentDown(engine::Key::down));
  if (const Ref<MUI_MultilineInputText> box = MUI_MultilineInputText::currentInputOwner; box && step != 0) {
    if (box->GetCursorLine() != (step > 0 ? 0 : int(box->GetLines().size()) - 1)) return;
    box->CloseKeyboard();
    if (!selected && IsSelectableObject(box->Object())) SetSelection(&box->Object());  // it was typed into at once
    return Move({0, step});
  }
  const Ref<MUI_InputText> field = MUI_InputText::currentInputOwner;
  if (!field || !afterSelectedFirstControl) return;
  if (selected != &field->Object()) return SelectObject(&field->Object());
  Move({0, step});
}

void ControllerSelectionWindow::Move(Vec2 direction) {
  if (direction == Vec2(0)) return;
  SceneObject* next = selected ? GetNextControlFromDir(direction) : GetFirstSelectControl();
  if (!next && !spaceMap) {
    StartScrolling(direction);
    if (selected && !IsScrolling() && !IsSideways(direction))
      next = SearchNextControl({0, direction.y}, kAngleToAnotherRow);
  }
  if (!next) return;
  SetSelection(next);
  secondPress = {};
  selDirNextAfterRelease = Vec2(0);
  changedSelectionFromCurrSelDir = true;
}

// Up and down leave a slider at once. Sideways moves its knob, but a tap goes on to a control that stands beside it.
// Returns where the selection shall go.
Vec2 ControllerSelectionWindow::DriveSlider(MUI_Slider& slider) {
  const bool isHeld = held.Held() != Vec2(0);
  const Vec2 asked = isHeld ? held.Held() : selDirNextAfterRelease;
  const Vec2 upOrDown = IsSideways(held.Step()) ? Vec2(0) : held.Step();
  const SceneObject* target = asked == Vec2(0) ? nullptr : GetNextControlFromDir(asked);
  if (target && IsSideways(asked) &&
      (IsOnMap(*target) || !AreSideBySide(GetBounds(*selected, false), GetBounds(*target, false))))
    target = nullptr;

  if (target && !held.HasRepeated()) {
    if (!isHeld) return std::exchange(selDirNextAfterRelease, Vec2(0));
    if (selDirNextAfterRelease == Vec2(0)) selDirNextAfterRelease = held.Step();
    return upOrDown;
  }
  float push = HeldDirection::OfButtons(checkOpenRemapScreen).x;
  if (const Vec2 stick = ControllerInput::GetUISelectionVector(checkOpenRemapScreen); push == 0 && IsSideways(stick))
    push = stick.x;
  if (push != 0) {
    slider.SetVal(slider.GetVal() + push * Time::UnscaledDelta() * sliderSpeed);
    selDirNextAfterRelease = Vec2(0);
  }
  return upOrDown;
}

void ControllerSelectionWindow::StartScrolling(Vec2 direction) {
  MUI_Scroll* const plain = selected ? selected->GetUpwards<MUI_Scroll>() : Object().GetBelow<MUI_Scroll>();
  MUI_ClippedScroll* list =
      selected ? selected->GetUpwards<MUI_ClippedScroll>() : Object().GetBelow<MUI_ClippedScroll>();
  if (!plain && !list) list = scrollClippedScroll.Get();
  const bool isSideways = IsSideways(direction);
  scrollingDir = isSideways ? Vec2(direction.x, 0) : Vec2(0, direction.y);
  scrollingInputType = held.IsFromStick();
  if (plain && plain->size[isSideways ? 0 : 1] > 0) {
    scrollingScroller = plain;
  } else if (list && (isSideways ? list->HaveClippedContentsX() : list->HaveClippedContentsY())) {
    scrollingClippedScroll = list;
  }
}

void ControllerSelectionWindow::StopScrolling() {
  scrollingScroller = nullptr;
  scrollingClippedScroll = nullptr;
}

bool ControllerSelectionWindow::IsScrolling() {
  if (scrollingScroller && !scrollingScroller->IsActive()) scrollingScroller = nullptr;
  if (scrollingClippedScroll && !(scrollingClippedScroll->IsActive() && scrollingClippedScroll->HaveClippedContents()))
    scrollingClippedScroll = nullptr;
  return scrollingScroller || scrollingClippedScroll;
}

void ControllerSelectionWindow::Scroll() {
  const int axis = IsSideways(scrollingDir) ? 0 : 1;
  const Vec2 input = scrollingInputType ? ControllerInput::GetUISelectionVector(checkOpenRemapScreen)
                                        : HeldDirection::OfButtons(checkOpenRemapScreen);
  if (input[axis] * scrollingDir[axis] <= 0) return StopScrolling();
  Vec2 way(0);
  way[axis] = input[axis] * Time::UnscaledDelta() * -scrollerSpeed;
  if (scrollingScroller) {
    scrollingScroller->ScrollOffset(way.x, way.y);
  } else {
    scrollingClippedScroll->ScrollOffset(way.x, way.y);
  }
}

void ControllerSelectionWindow::MoveMap() const {
  Vec2 stick = spaceGalaxyMap ? ControllerInput::GetUISelectionVector(true) : Vec2(0);
  if (stick == Vec2(0)) stick = ControllerInput::GetUIBaseCameraVector();
  if (stick == Vec2(0)) return;
  MUI_Scroll* const map = mapArea ? mapArea.Get() : Object().GetBelow<MUI_Scroll>();
  if (!map) return;
  const Vec2 way = stick * Time::UnscaledDelta() * -map->speed;  // a screen's height in a second, at any zoom
  map->ScrollOffset(way.x, way.y);
}

void ControllerSelectionWindow::OnLateFrame() {
  if (!haveJoystickUI) return;
  Click();
  KeepFrameInShape();
}

void ControllerSelectionWindow::Click() {
  if (!selected || ignoreActionClickInThisFrame == Time::Frame()) return;
  if (Time::Unscaled() <= ControllerSelectable::lastActionClickTime || selected->Get<MUI_Slider>()) return;
  if (!ControllerInput::GetUIActionDown(uiClickAction, checkOpenRemapScreen) || !IsFocusWindow()) return;
  if (secondPress.MayCome() && selected != firstPressed) return;
  firstPressed = selected;
  secondPress.Await();
  static const Name kControllerClick("ControllerClick");
  const Ref<SceneObject> clicked = selected;
  const bool isQuestion = GetSelectableControls().size() <= kMostAnswers;
  ControllerSelectable::ClickByPad(*clicked, clicked->Get<MUI_InputText>() ? kControllerClick : UiMessage::Click);
  // Who comes back from where a control led finds it selected again. No question begins on its last answer.
  if (!IsActive() && !isQuestion && clicked && !clicked->Get<MUI_backButton>()) oneTimeFirstSelected = clicked;
}

}  // namespace game
