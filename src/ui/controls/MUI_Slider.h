// A slider from 0 to 1 for one value of the settings, or with a value of its own.
#pragma once

#include "core/services/MUI_data.h"
#include "ui/common/MUI_Movable.h"

namespace game {

class MUI_ClippedScroll;

class MUI_Slider : public MUI_Movable {
  BEHAVIOUR(MUI_Slider, MUI_Movable)

 public:
  using ValChanged = Callback<MUI_Slider&, float>;

  float GetVal() const;
  void SetVal(float v);
  void SetCustomVal(float v);  // calls nobody
  float GetCustomVal() const { return customVal; }
  void SetValChangedCallback(ValChanged callback) { valChangedCallback = std::move(callback); }

  void MoveSlider();  // to the finger
  void Move() override { MoveSlider(); }
  void OnSelect() override;
  void OnLeave() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  Ref<SceneObject> square;     // the knob
  eSlider val = eSlider::num;  // num: a value of its own
  float margin = 0.2f;         // the knob's part of the track
  bool isLocked = false;       // fingers do not move it
  bool isCustom = false;
  float customVal = 0;
  ValChanged valChangedCallback;

 private:
  void Store(float v);
  void PlaceKnob();

  Ref<MUI_ClippedScroll> frozenList;  // stands still while the knob is held
};

}  // namespace game
