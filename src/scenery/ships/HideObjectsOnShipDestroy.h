// Switches the parts of a name off when the hull above them dies.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class HideObjectsOnShipDestroy : public engine::Behaviour {
  BEHAVIOUR(HideObjectsOnShipDestroy, Behaviour)

 public:
  static void HideAll(const engine::SceneObject& t0, std::string_view name);  // below it
  void Destroy() { HideAll(Object(), objectName); }

  void OnCreate() override;

  std::string objectName = "_Engines";
};

}  // namespace game
