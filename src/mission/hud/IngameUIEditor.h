// Lets the player arrange the flight's controls with a finger. While it is open, the items of one layout lie on a layer
// of their own, where they can be dragged but not pressed; an item with a child "UIEditor" shows only that placeholder.
// The back key and the pad's cancel button close it, and do nothing else.
#pragma once

#include "core/services/MUI_data.h"
#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;
class IngameUICustomize;

class IngameUIEditor : public Behaviour {
  BEHAVIOUR(IngameUIEditor, Behaviour)

 public:
  static constexpr const char* kPlaceholder = "UIEditor";

  static bool IsEditing() { return MUI_data::isEditingLayout; }

  void OnSwitchRegular() { SetMode(true, false); }
  void OnSwitchBackMode() { SetMode(false, false); }
  void OnReset();
  void Close() { Object().SetActive(false); }

  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;
  void OnLateFrame() override;

  Ref<IngameUICustomize> customize;
  Ref<CloudSave_Checkbox> checkboxRegular, checkboxBackMode;

 private:
  using Items = std::vector<Ref<SceneObject>>;

  const Items& ItemsOfLayout(bool ofRegular) const;
  void SetMode(bool toRegular, bool fromShow);
  void PrepareShow(bool show);
  void PrepareItems(bool prepare);
  void PrepareItem(SceneObject& go, bool prepare);
  void SetActiveUpHierarchy(SceneObject& go);
  static SceneObject* FindMoveableParent(const SceneObject& go, const Items& moveables);
  void OnStartDrag(Vec2 point);
  void StepDrag(Vec2 point);
  void StopDrag();

  bool regular = true;
  std::vector<std::pair<Ref<SceneObject>, bool>> visibleItems;  // as they were when it opened
  Items setActiveObjects, resetActiveObjects;                   // switched on and off for the editing
  Ref<SceneObject> draggingMoveable;
  Vec3 draggingMoveableStartPos{0};
  Vec2 dragStart{0};
  bool dragChangedPos = false;
};

}  // namespace game
