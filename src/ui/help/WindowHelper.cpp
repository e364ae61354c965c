/*
 * Builds one view per explained control, a frame and a text, with the overview as view 0 if there
 * is one. Show lays the frames over their controls, a tap on a frame arrives in Select, and a tap
 * elsewhere steps back through HideCurrent, first to the overview and then out of the help.
 * currentIdx ties these together: it names the view that is open, or is -1.
 */
#include "ui/help/WindowHelper.h"

#include "core/services/Trl.h"
#include "graphics/Camera.h"
#include "graphics/Renderer.h"
#include "physics/BoxCollider.h"
#include "ui/common/MUI_Input.h"
#include "ui/help/WindowHelperFactory.h"

namespace game {

BEHAVIOUR_TABLE(WindowHelper) {
  table.Fields<&WindowHelper::defaultDescriptor, &WindowHelper::clickableItems, &WindowHelper::container>();
  table.Operation<&WindowHelper::Show>("Show");
  table.Operation<&WindowHelper::Hide>("Hide");
  table.Operation<&WindowHelper::Select>("Select");
  table.Operation<&WindowHelper::Click>("Click");
  table.Operation<&WindowHelper::ContentsChanged>("ContentsChanged");
}

void WindowHelper::OnCreate() {
  if (const Camera* const camera = MUI_Input::GetCamera())
    Place().SetPosition(camera->Place().Position() + Vec3(0, 0, 0.25f));
  frameHolder = SceneObject::Create("Holder", &Object());
  frameHolder->Place().SetLocalPosition({0, 0, 0.01f});
  if (container) {
    container->SetActive(true);
    container->Place().SetLocalPosition({Vec2(container->Place().LocalPosition()), -0.01f});
  }
  Initialize();
  // A tap beside the frames reaches the layer itself.
  BoxCollider& box = Object().Add<BoxCollider>();
  box.SetSize({30, 30, 0});
  // At 0.05 it lies behind the frames, whose holder is at 0.01, so a ray from the camera meets a
  // frame first.
  box.SetCenter({0, 0, 0.05f});
}

void WindowHelper::Initialize() {
  hasDefault = defaultDescriptor.target || !defaultDescriptor.desc.empty();
  startIdx = hasDefault ? 1 : 0;
  std::vector<Descriptor> views = clickableItems;
  if (hasDefault) views.insert(views.begin(), defaultDescriptor);
  // Both lists keep an empty slot for a view that lacks a target or a text, so that one index fits
  // both.
  frames.resize(views.size());
  descriptions.resize(views.size());
  for (size_t i = 0; i < views.size(); ++i) {
    if (views[i].target) {
      frames[i] = WindowHelperFactory::CreateFrame(*frameHolder, *views[i].target);
      frames[i]->SetIndex(Object(), int(i));
    }
    if (views[i].desc.empty() || !container) continue;
    descriptions[i] = WindowHelperFactory::CreateDescription(*container, Trl::Get(views[i].desc));
    descriptions[i]->Toggle(false);
  }
}

void WindowHelper::Show() {
  Object().SetActive(true);
  PlaceFrames();
  for (size_t i = size_t(startIdx); i < frames.size(); ++i) {
    // With an overview, frame 1 belongs to clickableItems[0]; without one, frame 0 does.
    const Ref<Collider>& target = clickableItems[i - size_t(startIdx)].target;
    if (frames[i]) frames[i]->Object().SetActive(target && target->Object().IsActiveInHierarchy());
  }
  if (hasDefault) ToggleView(0, true);
}

void WindowHelper::Hide() {
  if (IsAnyActive()) HideCurrent();  // the next time it begins with the overview
  Object().SetActive(false);
}

void WindowHelper::OnLateFrame() {
  if (isResized) PlaceFrames();
}

void WindowHelper::PlaceFrames() {
  isResized = false;
  for (size_t i = 0; i < frames.size(); ++i) {
    const bool isOverview = i < size_t(startIdx);
    const Ref<Collider>& target = isOverview ? defaultDescriptor.target : clickableItems[i - size_t(startIdx)].target;
    if (frames[i] && target) frames[i]->PutAround(*target);
  }
}

// Opens or closes one view; -1 stands for the overview, and other indices out of range are
// ignored.
void WindowHelper::ToggleView(int i, bool t) {
  if (i == -1) {
    if (!hasDefault) return;
    i = 0;
  }
  if (i < 0 || i >= int(frames.size())) return;
  if (const auto& description = descriptions[size_t(i)]) description->Toggle(t);
  if (const auto& frame = frames[size_t(i)]) {
    frame->Toggle(t);
    frame->ToggleIcon(!t);
    if (t) KeepClearOf(*frame);
  }
  // Overview and control views exclude each other. The inner call sets currentIdx to 0, so the
  // outer one must store its own index afterwards.
  if (i > 0 && hasDefault) ToggleView(0, !t);
  currentIdx = i;
}

// The text stands in the other half of the screen.
void WindowHelper::KeepClearOf(const WindowHelperFrame& frame) {
  if (!container) return;
  const Vec3 place = container->Place().LocalPosition();
  // A frame at y = 2 sends a container from y = 3 to -3, and one at y = -2 brings it back to 3.
  const float side = frame.Place().LocalPosition().y > 0 ? -1 : 1;
  container->Place().SetLocalPosition({place.x, side * std::abs(place.y), place.z});
}

void WindowHelper::HighlightAll(bool isHighlighted) {
  for (const Ref<WindowHelperFrame>& frame : frames)
    if (frame) frame->Toggle(isHighlighted);
}

void WindowHelper::Select(int idx) {
  HighlightAll(false);
  // Closing a control's view reopens the overview for a moment; the next call closes it again.
  if (currentIdx != -1) ToggleView(currentIdx, false);
  ToggleView(idx, true);
}

void WindowHelper::HideCurrent() {
  if (IsAnyActive()) {
    ToggleView(currentIdx, false);
    HighlightAll(true);
  } else {
    // Hide calls back into this method only while a control's view is open, so the two cannot
    // loop.
    Hide();
  }
  currentIdx = -1;
}

}  // namespace game
