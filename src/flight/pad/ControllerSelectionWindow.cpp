// Which window has the pad, what it has selected, and the frame around that.
#include "flight/pad/ControllerSelectionWindow.h"

#include "core/services/Platform.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/MeshRenderer.h"
#include "physics/Layers.h"
#include "scene/Templates.h"
#include "scene/Time.h"
#include "ui/common/MUI_Movable.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"
#include "ui/layout/KeepOnScreen.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_ClippedScroll_DontClip.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "ui/scrolling/MUI_Slide.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(ControllerSelectionWindow) {
  using W = ControllerSelectionWindow;
  table
      .Fields<&W::defaultFirstSelected, &W::selectNextAngleMargin, &W::selectNextPriorDistanceMul,
              &W::selectDirOnlyRightAngles, &W::scrollClippedScroll, &W::uiClickAction, &W::showActionIconOnSelection,
              &W::spaceMap, &W::mapArea, &W::mapRoom, &W::spaceGalaxyMap, &W::isSeeThrough, &W::checkOpenRemapScreen>();
}

namespace {

constexpr const char* kScreenFrame = "INPUT/Selection";
constexpr const char* kMapFrame = "INPUT/MapSelection";
constexpr float kFrameLine = 0.055f, kFrameCut = 0.24f, kMapFrameSize = 1.12f;
// Smaller z is nearer, as in GetFocusWindow, so this puts the frame in front of its control.
constexpr float kFrameDepth = -0.1f;
constexpr float kNearlyCentred = 0.1f;  // squared distance of a drawing's middle from its control's place
constexpr float kClickIconOffset = 0;   // right on the corner: the frame stands off its control already

// Builds both templates. The scale set at the end counts for the map frame; a screen frame gets
// its size from its control in ShowFrame.
void BuildSelectionFrame(SceneObject& top) {
  auto material = std::make_shared<engine::Material>("frame", "pad_selection");
  material->SetColor("_Fill", Color().WithAlpha(0));
  material->SetColor("_Line", Color());
  material->SetFloat("_LineWidth", kFrameLine);
  material->SetFloat("_Cut", kFrameCut);
  top.Add<MeshRenderer>().SetMaterial(std::move(material));
  top.Add<MUI_setup_SliceCorners>();
  top.Add<MUI_ClippedScroll_DontClip>().isOverlay = true;
  top.SetLayer(engine::Layers::kMui);
  top.Place().SetLocalScale({kMapFrameSize, kMapFrameSize, 1});
}

// Runs while static data is set up. ShowFrame dereferences what Find returns, so both names must
// be known before the first selection.
[[maybe_unused]] const bool areFramesRegistered = [] {
  engine::Templates::Register(kScreenFrame, BuildSelectionFrame);
  engine::Templates::Register(kMapFrame, BuildSelectionFrame);
  return true;
}();

SceneObject* CustomFrameOf(const SceneObject& control) {
  const ControllerSelectable* const tuning = control.Get<ControllerSelectable>();
  return tuning ? tuning->customSelection.Get() : nullptr;
}

// Goes by the control's position, not its bounds, measured downwards from the list's place. With
// the list at y 5, a height of 4 and scale 1, a control at y 3 is 2 below and inside; at y 0 it is
// 5 below and away, and at y 6 it is above and away.
bool IsScrolledAway(const SceneObject& control) {
  const MUI_ClippedScroll* const list = control.GetUpwards<MUI_ClippedScroll>();
  if (!list) return false;
  const float below = list->Place().Position().y - control.Place().Position().y;
  return below < 0 || below > list->scrollSize.y * list->Place().Scale().y;
}

}  // namespace

void ControllerSelectionWindow::OnEnable() {
  ControllerInput::ForceCreate();
  activeWindows.push_back(this);
  // Until SelectFirstControl sets this, OnChangedContents does nothing and OnFrame does not fill
  // an empty selection.
  afterSelectedFirstControl = false;
  controlsSeenInFrame = 0;
  SetSelection(nullptr);
  haveJoystickUI = ControllerInput::HaveUIInputFromJoystick();
  if (haveJoystickUI) Run(SelectFirstControlYielded());
}

void ControllerSelectionWindow::OnDisable() {
  SetSelection(nullptr);
  held.Ignore();
  isClickPressed = wasClickPressed = false;  // the press that closes it is no answer when it is open again
  StopScrolling();
  // Also sweeps out references whose window is gone.
  std::erase_if(activeWindows, [this](const auto& window) { return !window || window == this; });
}

Routine ControllerSelectionWindow::SelectFirstControlYielded() {
  co_await engine::NextFrame();  // the screen fills its lists, and they measure themselves
  co_await engine::NextFrame();
  // The pad may have gone out of use during the two frames. Without force, a selection made
  // meanwhile stays.
  if (haveJoystickUI) SelectFirstControl(false);
}

// The smallest z wins, and on a tie the window enabled earlier, because an equal z is skipped. A
// window that does not want the focus leaves it to the next one behind; null when none wants it.
ControllerSelectionWindow* ControllerSelectionWindow::GetFocusWindow() {
  ControllerSelectionWindow* nearest = nullptr;
  for (const Ref<ControllerSelectionWindow>& window : activeWindows) {
    if (!window || (nearest && window->Place().Position().z >= nearest->Place().Position().z)) continue;
    if (window->WantsFocus()) nearest = window.Get();
  }
  return nearest;
}

void ControllerSelectionWindow::IgnoreActionClickInThisFrame() {
  ignoreActionClickInThisFrame = engine::Time::Frame();
}

void ControllerSelectionWindow::StartOn(const Component& control) {
  if (auto* const window = control.Object().GetUpwards<ControllerSelectionWindow>())
    window->defaultFirstSelected = control.Object();
}

// Null clears the selection. A control of another window, or one that cannot be selected, is
// ignored and the present selection stays.
void ControllerSelectionWindow::SelectObject(SceneObject* go) {
  if (haveJoystickUI && (!go || (IsSelectableObject(*go) && go->IsWithin(Object())))) SetSelection(go);
}

// A stale selection is replaced first; the second call then fills in only if nothing is selected.
void ControllerSelectionWindow::OnChangedContents() {
  if (!haveJoystickUI || !afterSelectedFirstControl) return;
  UpdateSelectedValid();
  SelectFirstControl(false);
}

// Unlike UpdateSelectedValid, this puts nothing in place of the stale selection.
void ControllerSelectionWindow::ClearInalidSelection() {
  if (haveJoystickUI && IsSelectionStale()) SetSelection(nullptr);
}

// LeaveSelection hides the frame when a selection ends, so a frame still active without a selected
// control means that the control went some other way.
bool ControllerSelectionWindow::IsSelectionStale() const {
  return selected ? !IsSelectableObject(*selected) : selectionFrame && selectionFrame->IsActive();
}

void ControllerSelectionWindow::UpdateSelectedValid() {
  if (IsSelectionStale()) SelectFirstControl(true);
}

// The flag is set even when no control was found, so that OnFrame goes on trying until there is
// one.
void ControllerSelectionWindow::SelectFirstControl(bool force) {
  if (!selected || force) SetSelection(GetFirstSelectControl());
  afterSelectedFirstControl = true;
}

// Null is accepted in either mode, since OnEnable, OnDisable and FollowMode clear with it; a
// control is refused while the pad is not in use. The old selection is left completely before the
// new one is set up, even if both are the same control.
void ControllerSelectionWindow::SetSelection(SceneObject* go) {
  if (go && !haveJoystickUI) return;
  LeaveSelection();
  selected = go;
  if (!go) return;
  // On mobile and console, outside the editor, selecting a text field does not start typing in it.
  constexpr bool kTypesAtOnce = !(Platform::mobile || Platform::console) || Platform::editor;
  if (auto* const field = go->Get<MUI_InputText>(); field && kTypesAtOnce) field->SetKeyboardInputActive(true);
  ScrollIntoView(*go);  // first: the sign is placed by where the control is on the screen
  if (SceneObject* const frame = ShowFrame(*go)) ShowClickIcon(*frame);
}

void ControllerSelectionWindow::LeaveSelection() {
  if (selectionFrame) selectionFrame->SetActive(false);
  if (selectionActionIcon) selectionActionIcon->SetActive(false);
  // Emptied before the keyboard is closed, so whatever that sets off finds no selection.
  const Ref<SceneObject> left = std::exchange(selected, nullptr);
  if (!left) return;
  if (SceneObject* const frame = CustomFrameOf(*left)) frame->SetActive(false);
  // A field inside a screen keyboard is not closed, so moving on from it does not end the typing.
  if (auto* const field = left->Get<TextField>(); field && !left->GetUpwards<MUI_ScreenKeyboard>())
    field->CloseKeyboard();
}

// A control's own frame is just switched on and keeps its shape. Otherwise the window's one frame
// is reused, reshaped and hung below the control. KeepFrameInShape calls this again for the same
// control when the labels change.
SceneObject* ControllerSelectionWindow::ShowFrame(SceneObject& control) {
  if (SceneObject* const custom = CustomFrameOf(control)) {
    custom->SetActive(true);
    if (Renderer* const renderer = custom->Get<Renderer>()) renderer->SetEnabled(true);
    return custom;
  }
  const bool isOnMap = IsOnMap(control);
  // The two kinds come from different templates. The old frame has to go at once, so that the test
  // below finds none and copies the right one.
  if (std::exchange(isMapFrame, isOnMap) != isOnMap) SceneObject::DestroyNow(selectionFrame.Get());
  if (!selectionFrame) {
    selectionFrame = SceneObject::CopyInactive(*engine::Templates::Find(isOnMap ? kMapFrame : kScreenFrame));
    selectionFrame->SetTag(kMark);
    // Kept before the first resize, because the frame's own scale is overwritten below.
    selFrameOrgScale = selectionFrame->Place().LocalScale();
  }
  SceneObject& frame = *selectionFrame;
  const Bounds box = GetBounds(control, false);
  const float unit = KeepOnScreen::UnitAt(control);
  // World size is turned into interface units, then widened by 0.05 and two lines of 0.055. A box
  // of 2 by 1 at a unit of 0.5 gives 4.16 by 2.16.
  const Vec2 size = isOnMap ? Vec2(selFrameOrgScale) : Vec2(box.Size()) / unit + extendSelection + 2 * kFrameLine;
  // Without a parent, local scale is world scale. Calculate has to see the size in interface
  // units, so the unit is multiplied in after it.
  frame.SetParent(nullptr);
  frame.Place().SetLocalScale({size, 1});
  frame.SetActive(true);
  frame.Send(UiMessage::Calculate);
  frame.Place().SetLocalScale({size * unit, 1});  // now with its line and corners
  frame.SetParent(&control);
  const Vec2 offCentre = Vec2(box.Center() - control.Place().Position()) / unit;
  // An offset of (0.3, 0) gives 0.09 and counts as centred, so the frame sits on the control's
  // place; (0.3, 0.2) gives 0.13, and it moves to the middle of the drawing.
  const bool isCentred = glm::dot(offCentre, offCentre) < kNearlyCentred;
  frame.Place().SetLocalPosition(
      {isCentred ? Vec2(0) : Vec2(control.Place().PointFromWorld(box.Center())), kFrameDepth});
  return &frame;
}

void ControllerSelectionWindow::ShowClickIcon(SceneObject& frame) {
  using Location = ControllerSelectable::eIconLocation;
  // Noted before the early returns: otherwise a control without an icon would have its frame
  // rebuilt by KeepFrameInShape in every frame.
  labelsVersion = ControllerInput::LabelsVersion();
  const ControllerSelectable* const tuning = selected->Get<ControllerSelectable>();
  if (!showActionIconOnSelection || selected->Get<MUI_Movable>()) return;
  SceneObject* const icon =
      ControllerSelectable::CreateActionIcon(frame, uiClickAction, tuning ? tuning->iconLocation : Location::Default,
                                             selectionActionIcon.Get(), true, kClickIconOffset);
  if (!icon) return;
  icon->GetOrAdd<MUI_ClippedScroll_DontClip>().isOverlay = true;
  selectionActionIcon = icon;
}

void ControllerSelectionWindow::ScrollIntoView(const SceneObject& control) const {
  const bool isOnMap = IsOnMap(control);
  if (auto* const pages = control.GetUpwards<MUI_Slide>()) pages->Reveal(control);
  const auto reveal = [&](auto* view) {
    if (!view) return;
    // At a unit of 0.5 the margin is 0.15 in the world. On a map there is none, and one corner is
    // enough for a point.
    const Vec3 margin(Vec2(isOnMap ? 0 : extendEnsureVisible * KeepOnScreen::UnitAt(control)), 0);
    view->EnsureVisible(GetBounds(control, true).min - margin);
    if (!isOnMap) view->EnsureVisible(GetBounds(control, true).max + margin);
  };
  MUI_Scroll* const scroll = control.GetUpwards<MUI_Scroll>();
  // Relies on a control on the map having a MUI_Scroll above it.
  if (isOnMap && mapRoom != Vec2(0) && scroll->Object().Parent()) {
    const Vec2 place(scroll->Object().Parent()->Place().PointFromWorld(control.Place().Position()));
    // The shortest way back into the free area. With mapRoom (10, 6), x may run from -5 to 5 and y
    // from -3 to 3, so a place at (7, 1) gives (-2, 0); a place inside gives zero and the map
    // stays still.
    const Vec2 way = glm::clamp(place, mapRoom * -0.5f, mapRoom * 0.5f) - place;
    if (way != Vec2(0)) scroll->ScrollOffset(way.x, way.y);
    return;
  }
  // A control may lie in both kinds of scroller, or in neither; a missing one is skipped.
  reveal(scroll);
  reveal(control.GetUpwards<MUI_ClippedScroll>());
}

// The frame shows only where the pad acts, and keeps its size on a map that is zoomed.
void ControllerSelectionWindow::KeepFrameInShape() {
  if (!selected) return;
  if (labelsVersion != ControllerInput::LabelsVersion())
    if (SceneObject* const frame = ShowFrame(*selected)) ShowClickIcon(*frame);
  if (!selectionFrame) return;
  // At an opacity of 0.5 this is 2, and the product is 1 again. The floor limits it to 10 and
  // avoids a division by zero.
  const float bright = 1 / std::max(selected->Opacity(), 0.1f);  // it hangs below its control, which may be faint
  selectionFrame->SetOpacity(IsFocusWindow() && !IsScrolledAway(*selected) ? bright : 0);
  // The frame inherits its control's scale, so it is divided out: at a zoom of 2 the local scale
  // 1.12 becomes 0.56. A zoom of zero leaves the scale as it is.
  const float zoom = selected->Place().Scale().x / KeepOnScreen::UnitAt(*selected);
  if (isMapFrame && zoom > 0) selectionFrame->Place().SetLocalScale({Vec2(selFrameOrgScale) / zoom, 1});
}

}  // namespace game
