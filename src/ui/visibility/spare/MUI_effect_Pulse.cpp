/*
 * Pulses an object's scale along a curve and blinks its renderer, each independent of the other
 * and driven by OnFrame. The pulse multiplies the scale recorded in OnStart.
 */
#include "ui/visibility/spare/MUI_effect_Pulse.h"

#include "graphics/Renderer.h"
#include "scene/Time.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(MUI_effect_Pulse) {
  table.Fields<&MUI_effect_Pulse::time, &MUI_effect_Pulse::scale, &MUI_effect_Pulse::startPulsing,
               &MUI_effect_Pulse::pulseWhenPaused, &MUI_effect_Pulse::blinkFrequency>();
  table.Operation<&MUI_effect_Pulse::StartPulse>("StartPulse");
  table.Operation<&MUI_effect_Pulse::StopPulse>("StopPulse");
  table.Operation<&MUI_effect_Pulse::StartBlink>("StartBlink");
  table.Operation<&MUI_effect_Pulse::StartBlinkTime>("StartBlinkTime");
  table.Operation<&MUI_effect_Pulse::StopBlink>("StopBlink");
}

void MUI_effect_Pulse::OnCreate() {
  r = Object().Get<Renderer>();
}

void MUI_effect_Pulse::OnStart() {
  localScale = Place().LocalScale();
  if (startPulsing) pulse = true;
  initialized = true;
}

void MUI_effect_Pulse::StopPulse() {
  currentTime = 0;
  pulse = false;
  // Before OnStart the recorded scale is still 1 and would overwrite the real one.
  if (initialized) Place().SetLocalScale(localScale);
}

void MUI_effect_Pulse::StartBlinkTime(float seconds) {
  blink = true;
  blinkTime = seconds;
  blinkCurrTime = 0;
}

void MUI_effect_Pulse::StopBlink() {
  blink = false;
  blinkTime = blinkCurrTime = 0;
  if (r) r->SetEnabled(true);
}

void MUI_effect_Pulse::OnFrame() {
  if (pulse) Pulse();
  // Blink divides by the time scale, so it must not run at 0.
  if (blink && Time::Scale() > 0) Blink();
}

void MUI_effect_Pulse::Pulse() {
  Place().SetLocalScale(localScale * scale.At(currentTime / time));
  // The scale is already set, so a paused pulse holds its size.
  if (Time::Scale() <= 0 && !pulseWhenPaused) return;
  currentTime += Time::UnscaledDelta();
  if (currentTime > time) currentTime -= time;
}

void MUI_effect_Pulse::Blink() {
  // Undoes the time scale: at 0.5, a delta of 0.01 counts as 0.02.
  blinkCurrTime += Time::Delta() / Time::Scale();
  if (blinkCurrTime >= blinkFrequency) {
    blinkCurrTime -= blinkFrequency;
    if (r) r->SetEnabled(!r->IsEnabled());
  }
  // Without a time limit the blink must leave here, or it would be stopped at once.
  if (blinkTime <= 0) return;
  blinkTime -= Time::Delta();
  if (blinkTime <= 0) StopBlink();
}

}  // namespace game
