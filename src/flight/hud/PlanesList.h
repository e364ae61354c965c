// The list of the player's ships in flight: a row for each, made anew whenever the list is opened.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PlanesList : public Behaviour {
  BEHAVIOUR(PlanesList, Behaviour)

 public:
  static void RefreshAll();
  void BuildButtons();

  void OnEnable() override { BuildButtons(); }
  void OnStart() override;
  void OnFrame() override;

  Ref<SceneObject> planeTag;  // what rows are copied from
  float lineDy = 1.7f;

 private:
  bool ready = false;
  std::vector<Ref<SceneObject>> buttons;  // the rows, by the slots of the squadron

  static inline Ref<PlanesList> instance;
};

}  // namespace game
