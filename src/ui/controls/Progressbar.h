// A bar that shows a value, with a second band for what is gained or lost, and plays changes.
#pragma once

#include "ui/common/Common.h"

namespace game {

class Progressbar : public Behaviour {
  BEHAVIOUR(Progressbar, Behaviour)

 public:
  void Init();
  void SetValue(float val);
  void SetValue(float val, float val2);  // a negative second value is what the first one is about to lose
  void SetValue(float val, bool isAnimated);
  void SetPrimaryColor(Color color);
  void SetSecondaryColor(Color color);

  void OnCreate() override;
  void OnFrame() override;

 private:
  static constexpr float animSpeed = 7;
  static constexpr float phaseEnd = 0.995f;
  static inline const Name kProgress{"_Progress"}, kProgress2{"_Progress2"};

  const MaterialPtr& Look();
  void Write(Name value, float number);
  void PlayGain();
  void PlayLoss();
  void Finish();

  MaterialPtr mat;
  bool animate = false;
  float progress = 0;
  float leftProgress = 0;  // of the present phase
  float animDist = 0;
  float animProgressTotal = 0;
  bool animSecondary = false;
  bool animPositive = false;
};

}  // namespace game
