// Beside the tutorial's hint: the buttons or keys that its step is about. Fingers see nothing of it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class Area;

class TutorialSigns : public Behaviour {
  BEHAVIOUR(TutorialSigns, Behaviour)

 public:
  static TutorialSigns& Create(const Area& area);

  static const Renderer* ShownPlate();  // none while no signs are seen

  void ShowStep(int step, float seconds);
  void OnLateFrame() override;

 private:
  static inline Ref<TutorialSigns> instance;
  std::vector<Ref<SceneObject>> panels;  // by step; none where there is nothing to press
  int shownStep = -1;
  double until = 0;
};

}  // namespace game
