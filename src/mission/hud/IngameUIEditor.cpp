/*
 * Runs one editing session from OnEnable to OnDisable. It notes which items are visible, puts
 * those of the chosen layout on the editor's layer, turns the pointer into world places for
 * customize, and at the end undoes the preparation and saves. What was switched is kept in three
 * lists, and each is emptied as it is undone, so that nothing is restored twice. PrepareShow has
 * to note the visibility before PrepareItems changes it, and restore it after PrepareItems has
 * cleaned up.
 */
#include "mission/hud/IngameUIEditor.h"

#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "input/Input.h"
#include "mission/hud/IngameUICustomize.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/game/Message.h"

namespace game {

using engine::Input;
using engine::Layers;

BEHAVIOUR_TABLE(IngameUIEditor) {
  table.Fields<&IngameUIEditor::customize, &IngameUIEditor::checkboxRegular, &IngameUIEditor::checkboxBackMode>();
}

void IngameUIEditor::OnEnable() {
  MUI_data::isEditingLayout = true;
  if (!customize) return;
  PrepareShow(true);
  // No layout is prepared yet, so fromShow skips the undoing.
  SetMode(true, true);
}

void IngameUIEditor::OnDisable() {
  MUI_data::isEditingLayout = false;
  if (!customize) return;
  // A drag that is still going on is dropped first, so that Save stores the snapped place.
  StopDrag();
  PrepareItems(false);
  PrepareShow(false);
  customize->Save();
  Message::RepaintBkg();
}

void IngameUIEditor::OnReset() {
  if (customize) customize->Reset();
}

const IngameUIEditor::Items& IngameUIEditor::ItemsOfLayout(bool ofRegular) const {
  return ofRegular ? customize->moveableItemsRegular : customize->moveableItemsBackMode;
}

void IngameUIEditor::SetMode(bool toRegular, bool fromShow) {
  if (!customize) return;
  // This must run while regular still names the old layout; afterwards its items would be left on
  // the editor's layer.
  if (!fromShow) PrepareItems(false);
  regular = toRegular;
  if (checkboxRegular) checkboxRegular->SetChecked(regular);
  if (checkboxBackMode) checkboxBackMode->SetChecked(!regular);
  PrepareItems(true);
}

void IngameUIEditor::PrepareShow(bool show) {
  // Restoring comes first even when showing, so a second call notes the true states and not those
  // of the editing.
  for (const auto& [item, wasVisible] : std::exchange(visibleItems, {})) Show(item, wasVisible);
  if (!show) return;
  for (const Items& items : {customize->moveableItemsCommon, ItemsOfLayout(true), ItemsOfLayout(false)})
    for (const Ref<SceneObject>& item : items)
      if (item) visibleItems.emplace_back(item, item->IsActive());
}

void IngameUIEditor::PrepareItems(bool prepare) {
  if (Camera* const camera = MUI_Input::GetCamera()) camera->Sees(Layers::kUiEditor, prepare);
  if (!prepare) {
    for (const Ref<SceneObject>& object : std::exchange(setActiveObjects, {})) Show(object, false);
    for (const Ref<SceneObject>& object : std::exchange(resetActiveObjects, {})) Show(object, true);
  }
  for (const Items& items : {customize->moveableItemsCommon, ItemsOfLayout(regular)})
    for (const Ref<SceneObject>& item : items)
      if (item) PrepareItem(*item, prepare);
  // These are not noted in resetActiveObjects. SetActiveUpHierarchy switches them on when their
  // layout is chosen, and visibleItems restores them at the end.
  if (prepare)
    for (const Ref<SceneObject>& item : ItemsOfLayout(!regular)) Show(item, false);
}

void IngameUIEditor::PrepareItem(SceneObject& go, bool prepare) {
  go.SetLayer(prepare ? Layers::kUiEditor : Layers::kMui);
  if (prepare) SetActiveUpHierarchy(go);
  SceneObject* const placeholder = go.Child(kPlaceholder);
  const Text3D* reference = nullptr;
  // A copy: what is switched on may make or destroy objects.
  for (const Ref<SceneObject>& child : Items(go.Children().begin(), go.Children().end())) {
    if (!child) continue;
    if (!reference) reference = child->Get<Text3D>();
    // Without a placeholder the whole tree below is prepared. With one, only its branch is, and
    // the active siblings are switched off until the editing ends.
    if (!placeholder || child == placeholder) {
      PrepareItem(*child, prepare);
    } else if (prepare && child->IsActive()) {
      child->SetActive(false);
      resetActiveObjects.emplace_back(child);
    }
  }
  Text3D* const sample = placeholder ? placeholder->GetBelow<Text3D>(engine::Search::all) : nullptr;
  // The placeholder takes the colour of the first text among the direct children.
  if (sample && reference) sample->SetColor(reference->GetColor());
}

void IngameUIEditor::SetActiveUpHierarchy(SceneObject& go) {
  for (SceneObject* object = &go; object; object = object->Parent()) {
    if (object->IsActive()) continue;
    object->SetActive(true);
    // Only objects that were off are noted, so the undoing leaves the other parents on.
    setActiveObjects.emplace_back(object);
  }
}

SceneObject* IngameUIEditor::FindMoveableParent(const SceneObject& go, const Items& moveables) {
  for (const Ref<SceneObject>& item : moveables)
    if (item && go.IsWithin(*item)) return item.Get();
  return nullptr;
}

// The first finger is the mouse, too.
void IngameUIEditor::OnFrame() {
  if (!customize) return;
  if (Input::MouseWentDown()) {
    OnStartDrag(Input::MousePosition());
  } else if (Input::IsMouseDown() || Input::MouseWentUp()) {
    // The frame of the release still moves the item, so the last bit of the way counts. The drop
    // follows in the next frame without a press.
    StepDrag(Input::MousePosition());
  } else {
    StopDrag();
  }
}

// Late: the back buttons have let the key pass by then. The pad's gate answers nothing here, so the action is read
// bare.
void IngameUIEditor::OnLateFrame() {
  const bool isBackKey = MUI_Input::backKeyCode != 0 && Input::WentDown(engine::Key(MUI_Input::backKeyCode));
  const Name cancel = ControllerInput::ACTION_BUTTONS()[size_t(eAction::UI_Action_Cancel)];
  if (!isBackKey && !engine::Actions::WentDown(cancel)) return;
  ControllerSelectable::lastActionClickTime = engine::Time::Unscaled();
  Close();
}

void IngameUIEditor::OnStartDrag(Vec2 point) {
  const Camera* const camera = MUI_Input::GetCamera();
  engine::RayHit hit;
  // The mask leaves out other layers, so nothing there can block the ray.
  if (!camera || !engine::Physics::Raycast(camera->ScreenPointToRay(point), 100, Layers::Mask(Layers::kUiEditor), hit))
    return;
  SceneObject* item = FindMoveableParent(*hit.object, customize->moveableItemsCommon);
  if (!item) item = FindMoveableParent(*hit.object, ItemsOfLayout(regular));
  if (!item)
    return engine::Log::Error("Unknown object with MUIEditor layer " + IngameUICustomize::GetFullPath(*hit.object));
  dragChangedPos = false;
  draggingMoveable = item;
  draggingMoveableStartPos = item->Place().Position();
  dragStart = point;
}

void IngameUIEditor::StepDrag(Vec2 point) {
  const Camera* const camera = MUI_Input::GetCamera();
  if (!draggingMoveable || !camera) return;
  const float depth = draggingMoveableStartPos.z - camera->Place().Position().z;
  // The way is measured from the start of the drag and not from the last frame, so rounding does
  // not add up. Both points are taken at the item's depth: with the camera at z -10 and the item
  // at 0, that is 10.
  const Vec3 way = camera->ScreenToWorld({point, depth}) - camera->ScreenToWorld({dragStart, depth});
  // A mere tap changes nothing. After a first move a way of zero counts too, or the item could not
  // be dragged back to its start.
  if (way == Vec3(0) && !dragChangedPos) return;
  customize->SetPosition(*draggingMoveable, draggingMoveableStartPos + way);
  dragChangedPos = true;
}

void IngameUIEditor::StopDrag() {
  // This runs in each frame without a press; clearing the item here makes the later calls do
  // nothing.
  const Ref<SceneObject> dropped = std::exchange(draggingMoveable, nullptr);
  if (dropped && dragChangedPos) customize->StopDrag(*dropped);
}

}  // namespace game
