/*
 * Keeps the open panels in one static stack and ties them to the input dispatcher. OnEnable puts a
 * panel on the stack and OnDisable takes it off, unless it only steps aside for a drag, when
 * dontClear keeps its place. The first panel that allows it hooks taps and drags: a tap outside
 * closes the stack, a drag hides it until dragEnd. Init has to run before Find can return a panel.
 */
#include "editor/inspectors/framework/LevelEditorInspector.h"

#include <ranges>

#include "graphics/Camera.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {
namespace {

// As they were added to the dispatcher, to take them off again.
Callback<> outsideTapHook, dragBeginHook, dragEndHook;

}  // namespace

BEHAVIOUR_TABLE(LevelEditorInspector) {
  table.Operation<&LevelEditorInspector::Apply>("Apply");
}

// Hooks and lists are static and outlive a scene, so they are emptied before the camera is looked
// for. Without a camera the list stays empty and Find returns null.
void LevelEditorInspector::Init() {
  UnhookInput();
  MUI_Input::dragEnd.Remove(dragEndHook);
  stack.clear();
  inspectors.clear();
  const Camera* const camera = MUI_Input::GetCamera();
  if (!camera) return;
  for (LevelEditorInspector* const panel : camera->Object().GetAllBelow<LevelEditorInspector>(engine::Search::all))
    if (!panel->IsEmbedded()) inspectors.emplace_back(panel);
}

// Searches from the end: of two panels of the same class, the later one in the scene wins.
LevelEditorInspector* LevelEditorInspector::Find(const engine::Kind& type) {
  for (const Ref<LevelEditorInspector>& panel : inspectors | std::views::reverse)
    if (panel && &panel->GetKind() == &type) return panel.Get();
  return nullptr;
}

void LevelEditorInspector::Show() {
  if (!disableInternalShow) Show_Internal();
}

void LevelEditorInspector::Show(Passed) {
  LevelEditorInspector::Show();
}

void LevelEditorInspector::Show_Internal() {
  if (IsEmbedded()) return Object().SetActive(true);
  MUI_Scroll::Locked = true;
  // TestInsideClick compares this stamp for equality, so it holds for the current frame only.
  discardClick = engine::Time::Unscaled();
  Window::Show();
}

void LevelEditorInspector::Hide() {
  onClose();
  Hide_Internal();
}

void LevelEditorInspector::Hide_Internal() {
  if (Active == this) Active = nullptr;
  Object().SetActive(false);
  HideImmedietly();  // one that has stepped aside for a drag is inactive already
}

void LevelEditorInspector::HideImmedietly() {
  if (!IsStacked()) return;
  // Tested before the erase, while this panel still counts: a size of 1 means that it is the last.
  if (stack.size() <= 1 && allowBackgroundDrag) UnhookInput();
  // It must leave the stack before SetActive, which can come back here through OnDisable; that
  // inner call then ends at IsStacked.
  std::erase(stack, Ref<LevelEditorInspector>(this));
  if (stack.empty()) MUI_Scroll::Locked = false;
  Object().SetActive(false);
}

void LevelEditorInspector::HideAll() {
  // While this is set, Show does nothing, so an onClose that wants to bring its caller back cannot
  // reopen it. The old value is put back at the end, which keeps nested calls working.
  const bool wasDisabled = std::exchange(disableInternalShow, true);
  // One that hides may take others with it.
  for (int a = int(stack.size()) - 1; a >= 0; a = std::min(a, int(stack.size())) - 1)
    if (const Ref<LevelEditorInspector> panel = stack[size_t(a)]) panel->Hide();
  disableInternalShow = wasDisabled;
}

void LevelEditorInspector::HideOther(const LevelEditorInspector* current) {
  const bool wasDisabled = std::exchange(disableInternalShow, true);
  // A copy, because Hide erases from the stack. IsStacked is asked again for each panel, since an
  // earlier one may have closed it already.
  const auto open = stack;
  for (const Ref<LevelEditorInspector>& panel : open | std::views::reverse)
    if (panel && panel.Get() != current && panel->IsStacked()) panel->Hide();
  if (Active && Active.Get() != current) Active->Hide();
  disableInternalShow = wasDisabled;
}

void LevelEditorInspector::OnEnable() {
  onEnable();
  if (disableInternalShow || IsEmbedded()) return;
  dontClear = false;
  // Has to come before the panel is added, as the empty stack marks the first one. A panel back
  // from a drag is still stacked and is not added twice.
  if (stack.empty() && allowBackgroundDrag) HookInput();
  if (!IsStacked()) stack.emplace_back(this);
  inspectorChanged(*this);
}

void LevelEditorInspector::OnDisable() {
  if (!IsEmbedded() && (stack.empty() || (stack.size() == 1 && IsStacked()))) MUI_Scroll::Locked = false;
  onDisable();
  discardClick = 0;
  // The flag is used up here, so it spares the panel one removal only.
  if (!std::exchange(dontClear, false)) HideImmedietly();
}

bool LevelEditorInspector::GoesWithTheScene(const SceneObject& panel) {
  for (const SceneObject* object = &panel; object; object = object->Parent())
    if (!object->IsActive()) return false;
  return true;
}

bool LevelEditorInspector::IsStacked() const {
  return std::ranges::any_of(stack, [this](const Ref<LevelEditorInspector>& panel) { return panel.Get() == this; });
}

void LevelEditorInspector::HookInput() {
  UnhookInput();
  outsideTapHook = MUI_Input::beforeClick.Add(&TestInsideClick);
  dragBeginHook = MUI_Input::dragBegin.Add(&TestDrag);
}

void LevelEditorInspector::UnhookInput() {
  MUI_Input::beforeClick.Remove(outsideTapHook);
  MUI_Input::dragBegin.Remove(dragBeginHook);
}

void LevelEditorInspector::TestInsideClick() {
  if (!MUI_Input::IsPressValid()) return;
  const bool endsDrag = MUI_Input::drag || MUI_Input::WasDragging();
  if (stack.empty() || MUI_Input::MUIObject || endsDrag) return;
  bool isDiscarded = false;
  for (const Ref<LevelEditorInspector>& panel : stack) {
    if (!panel || panel->discardClick != engine::Time::Unscaled()) continue;
    panel->discardClick = 0;
    isDiscarded = true;
  }
  // One panel shown in this very frame saves the whole stack from the tap that opened it.
  if (!isDiscarded) HideAll();
}

void LevelEditorInspector::TestDrag() {
  const auto isPressed = [](const Ref<LevelEditorInspector>& panel) {
    return panel && MUI_Input::IsWithinObject(&panel->Object());
  };
  if (stack.empty() || std::ranges::any_of(stack, isPressed)) return;
  const auto open = stack;
  for (const Ref<LevelEditorInspector>& panel : open | std::views::reverse) {
    if (!panel) continue;
    // Must be set before SetActive, whose OnDisable would otherwise take the panel off the stack.
    panel->dontClear = true;
    panel->Object().SetActive(false);
  }
  MUI_Scroll::Locked = false;
  // Removed first, so that two drags in a row do not leave two hooks.
  MUI_Input::dragEnd.Remove(dragEndHook);
  dragEndHook = MUI_Input::dragEnd.Add(&RestoreVisibility);
}

// Goes through Show_Internal and not the virtual Show, so a panel returns as it was, even while
// disableInternalShow is set.
void LevelEditorInspector::RestoreVisibility() {
  MUI_Input::dragEnd.Remove(dragEndHook);
  const auto hidden = stack;
  for (const Ref<LevelEditorInspector>& panel : hidden)
    if (panel) panel->Show_Internal();
}

}  // namespace game
