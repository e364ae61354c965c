// The frame around an explained control.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_CallFunction_Int;
class MUI_setup_SliceCorners;

class WindowHelperFrame : public Behaviour {
  BEHAVIOUR(WindowHelperFrame, Behaviour)

 public:
  void SetIndex(SceneObject& target, int idx);
  void PutAround(const Collider& control);  // where that stands now
  void SetSize(Vec3 size);
  void Fit();
  void Toggle(bool toggle);  // highlighted or plain
  void ToggleIcon(bool toggle);
  void ToggleCollider(bool toggle);

  Ref<MUI_setup_SliceCorners> slicer;
  Ref<MUI_click_CallFunction_Int> caller;
  Ref<Renderer> renderer;
  Ref<Collider> collider;
  Ref<SceneObject> icon;
};

}  // namespace game
