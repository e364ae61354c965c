/*
 * Moves a knob along y and keeps its value in a setting or in customVal. MoveSlider clamps through
 * SliderTrack, stores, places the knob, then tells the callback and SendCall. With update set,
 * OnFrame compares the setting with newVal and follows changes made elsewhere.
 */
#include "ui/controls/MUI_SliderVertical.h"

#include "ui/common/MUI_Input.h"
#include "ui/controls/SliderTrack.h"

namespace game {

BEHAVIOUR_TABLE(MUI_SliderVertical) {
  table.Fields<&MUI_SliderVertical::square, &MUI_SliderVertical::val, &MUI_SliderVertical::margin,
               &MUI_SliderVertical::update, &MUI_SliderVertical::isCustom, &MUI_SliderVertical::customVal>();
  table.Operation<&MUI_SliderVertical::MoveSlider>("Down");
  table.Operation<&MUI_SliderVertical::MoveSlider>("Click");
  table.Operation<&MUI_SliderVertical::MoveSlider>("MoveSlider");
}

void MUI_SliderVertical::OnCreate() {
  if (val == eSlider::num && !isCustom) SetCustomVal(0);
}

void MUI_SliderVertical::OnEnable() {
  if (square) square->SetParent(&Object());
  newVal = GetVal();
  PlaceKnob();
}

void MUI_SliderVertical::OnFrame() {
  if (!update || isCustom || GetVal() == newVal) return;
  newVal = GetVal();
  PlaceKnob();
}

float MUI_SliderVertical::GetVal() const {
  return isCustom ? customVal : MUI_data::GetFloat(val);
}

void MUI_SliderVertical::SetCustomVal(float v) {
  isCustom = true;
  // Stored as given, so the caller keeps v within 0 to 1 for the knob to stay on the track.
  customVal = v;
  PlaceKnob();
}

void MUI_SliderVertical::PlaceKnob() {
  if (!square) return;
  const Vec3 place = square->Place().LocalPosition();
  square->Place().SetLocalPosition({place.x, SliderTrack{margin}.PlaceOf(GetVal()), place.z});
}

void MUI_SliderVertical::MoveSlider() {
  const float oldVal = GetVal();
  // Setting newVal here keeps OnFrame from taking the slider's own write for an outside change.
  newVal = SliderTrack{margin}.ValueAt(Place().PointFromWorld(MUI_Input::hitPointMUI).y);
  if (isCustom) {
    customVal = newVal;
  } else {
    MUI_data::SetFloat(val, newVal);
  }
  PlaceKnob();
  valChangedCallback(*this, oldVal, newVal);
  SendCall(newVal);
}

}  // namespace game
