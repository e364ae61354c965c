// Lists the transport lines: those that begin at this station first, and of each sort the active ones first.
#pragma once

#include "ui/common/Common.h"

namespace game {

class TransportLinesWindow : public Behaviour {
  BEHAVIOUR(TransportLinesWindow, Behaviour)

 public:
  void Init();

  void OnEnable() override { Init(); }

  Ref<SceneObject> tagPrefab;  // in the first row's place
  float offsetY = -3;
  Ref<SceneObject> overview;  // says why there are none

 private:
  std::vector<Ref<SceneObject>> tags;
};

}  // namespace game
