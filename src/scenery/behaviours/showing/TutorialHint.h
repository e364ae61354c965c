// What the hints of the tutorial share: they start hidden, look at the tutorial now and then, and may pulse while
// shown.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TutorialHint : public engine::Behaviour {
  BEHAVIOUR(TutorialHint, Behaviour)

 public:
  void Show() { SetHidden(false); }
  void Hide() { SetHidden(true); }
  // For a renderer or collider that joins the hint later.
  void UpdateVisibleItem(engine::Component& item);

  void OnStart() override;

  bool pulse = false;

 protected:
  void SetHidden(bool hide);
  void Pulse(double now);
  bool IsCheckDue(double everySeconds);

 private:
  void SetVisible(bool b);

  double time = 0;  // of the next check
  bool hidden = false;
  engine::Vec3 scale{1};  // at the start
};

}  // namespace game
