// Makes its object pulse or blink.
#pragma once

#include "base/Curve.h"
#include "ui/common/Common.h"

namespace game {

class MUI_effect_Pulse : public Behaviour {
  BEHAVIOUR(MUI_effect_Pulse, Behaviour)

 public:
  void StartPulse() { pulse = true; }
  void StopPulse();
  void StartBlink() { StartBlinkTime(0); }
  void StartBlinkTime(float time);  // seconds; 0: until stopped
  void StopBlink();

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

  // In seconds; it must not be 0, as the curve's position is divided by it.
  float time = 3;       // of one pulse
  engine::Curve scale;  // over 0..1
  bool startPulsing = true;
  // Lets the pulse run on while the time scale is 0.
  bool pulseWhenPaused = false;
  // Seconds between two switches, so at 0.5 a full blink takes 1 second.
  float blinkFrequency = 0.5f;

 private:
  void Pulse();
  void Blink();

  float currentTime = 0;
  bool pulse = false;
  Vec3 localScale{1};
  bool initialized = false;
  bool blink = false;
  float blinkTime = 0;
  // Time since the last switch.
  float blinkCurrTime = 0;
  Ref<Renderer> r;
};

}  // namespace game
