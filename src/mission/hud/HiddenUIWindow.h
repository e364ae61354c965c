// Shows the scene without the interface. In flight a tap pauses or goes on; a double tap brings the windows back, as a
// hint says for a moment.
#pragma once

#include "ui/common/Common.h"

namespace game {

class HiddenUIWindow : public Behaviour {
  BEHAVIOUR(HiddenUIWindow, Behaviour)

 public:
  static HiddenUIWindow& Create(Camera& camera, std::vector<Ref<SceneObject>> hideWindows);  // switch its object on
  static bool IsVisible() { return instance && instance->Object().IsActiveInHierarchy(); }
  static void Close();

  void OnClickCollider();
  void OnClickHideInfoBox();

  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

  Ref<SceneObject> infoBox;
  Ref<Text3D> infoText;
  std::vector<Ref<SceneObject>> hideWindows;

 private:
  static inline Ref<HiddenUIWindow> instance;

  double hideInfoTime = 0;  // unscaled; 0: the box is not timed
  double clickTime = -1;
};

}  // namespace game
