/*
 * Turns a touch on the track into a value from 0 to 1 and shows it by the knob's place. MoveSlider
 * goes through SetVal to Store, which clamps, writes to the setting or to customVal, and places
 * the knob. GetVal reads the same source back, so no second copy of a setting is kept here.
 */
#include "ui/controls/MUI_Slider.h"

#include "graphics/Renderer.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/MUI_Sound.h"
#include "ui/controls/SliderTrack.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(MUI_Slider) {
  table.Fields<&MUI_Slider::square, &MUI_Slider::val, &MUI_Slider::margin, &MUI_Slider::isCustom,
               &MUI_Slider::customVal>();
  table.Operation<&MUI_Slider::MoveSlider>("Down");
  table.Operation<&MUI_Slider::MoveSlider>("Click");
}

void MUI_Slider::OnCreate() {
  // eSlider::num names no setting, so the slider falls back to its own value; one already marked
  // custom keeps its customVal.
  if (val == eSlider::num && !isCustom) SetCustomVal(0);
}

void MUI_Slider::OnEnable() {
  if (square) square->SetParent(&Object());
  PlaceKnob();
}

void MUI_Slider::OnDisable() {
  // A slider disabled while held would otherwise leave its list frozen.
  OnLeave();
}

void MUI_Slider::OnSelect() {
  if (isLocked) return;
  frozenList = Object().GetUpwards<MUI_ClippedScroll>();
  if (frozenList) frozenList->FreezeScroll(true);
}

void MUI_Slider::OnLeave() {
  if (frozenList) frozenList->FreezeScroll(false);
  frozenList = nullptr;
}

float MUI_Slider::GetVal() const {
  return isCustom ? customVal : MUI_data::GetFloat(val);
}

void MUI_Slider::SetVal(float v) {
  constexpr float kSteps = 10;
  const float before = GetVal();
  Store(v);
  // Sounds when a tenth is crossed: 0.38 to 0.42 plays, 0.42 to 0.48 is silent.
  if (std::floor(before * kSteps) != std::floor(GetVal() * kSteps)) MUI_Sound::Play(UiSound::slide);
  valChangedCallback(*this, GetVal());
}

void MUI_Slider::SetCustomVal(float v) {
  isCustom = true;
  Store(v);
}

void MUI_Slider::Store(float v) {
  v = engine::Clamp01(v);
  if (isCustom) {
    customVal = v;
  } else {
    MUI_data::SetFloat(val, v);
  }
  PlaceKnob();
}

void MUI_Slider::PlaceKnob() {
  static const Name kProgress("_Progress");
  const float place = SliderTrack{margin}.PlaceOf(GetVal());
  if (square) square->Place().SetLocalPosition({place, 0, -0.1f});
  Renderer* const track = Object().Get<Renderer>();  // some tracks show the part up to the knob
  // Shifts the centred place by half a track, so the middle becomes 0.5.
  if (track && track->GetMaterial() && track->GetMaterial()->Has(kProgress)) track->SetFloat(kProgress, place + 0.5f);
}

void MUI_Slider::MoveSlider() {
  if (isLocked) return;
  SetVal(SliderTrack{margin}.ValueAt(Place().PointFromWorld(MUI_Input::hitPointMUI).x));
}

}  // namespace game
