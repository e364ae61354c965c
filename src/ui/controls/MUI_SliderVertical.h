// An upright slider that also tells a screen of its value.
#pragma once

#include "core/services/MUI_data.h"
#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_SliderVertical : public ConfiguredCall {
  BEHAVIOUR(MUI_SliderVertical, ConfiguredCall)

 public:
  using ValChanged = Callback<MUI_SliderVertical&, float, float>;  // the old value, the new one

  void SetCustomVal(float v);
  float GetCustomVal() const { return customVal; }
  void SetValChangedCallback(ValChanged callback) { valChangedCallback = std::move(callback); }
  void MoveSlider();  // to the finger
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;

  Ref<SceneObject> square;
  eSlider val = eSlider::num;
  float margin = 0.2f;
  bool update = false;  // follows the setting when it is changed elsewhere
  bool isCustom = false;
  float customVal = 0;
  ValChanged valChangedCallback;

 private:
  float GetVal() const;
  void PlaceKnob();

  float newVal = 0;  // shown last
};

}  // namespace game
