// A bar that shows a value, with a second band for what is gained or lost, and plays changes.
#pragma once

#include "ui/Common.h"

namespace game {

class Progressbar : public Behaviour {
  BEHAVIOUR(Progressbar, Behaviour)

 public:
  void Init();
  void SetValue(float val);
  void SetValue(float val, float val2);  // a negative second value is what the first one is about to lose
  void SetValue(float val, bool animate);
  void SetPrimaryColor(Color color);
  void SetSecondaryColor(Color color);

  void OnCreate() override;
  void OnFrame() override;

 private:
  static constexpr float animSpeed = 7;

  void Show(float primary, float secondary);
  void PlayGain(float l);
  void PlayLoss(float l);

  MaterialPtr mat;
  bool animate = false;
  float progress = 0;
  float leftProgress = 0;
  float animDist = 0;
  float animProgressTotal = 0;
  bool animSecondary = false;
  bool animPositive = false;
};

}  // namespace game
