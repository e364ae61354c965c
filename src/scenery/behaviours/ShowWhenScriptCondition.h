// Shows or hides an object by the answer to a question, which another object is asked by its name several times a
// second: "is a gamepad there?", "is this the flight?".
#pragma once

#include <string>
#include <vector>

#include "scene/Behaviour.h"

namespace engine {
class Collider;
class Renderer;
}  // namespace engine

namespace game {

// Goes along with the question; whoever answers sets `ret`.
struct ShowWhenScriptConditionResult {
  std::string param;
  bool ret = false;
};

class ShowWhenScriptCondition : public engine::Behaviour {
  BEHAVIOUR(ShowWhenScriptCondition, Behaviour)

 public:
  bool IsVisibleCondition() const;  // nobody answers: false
  void UpdateShowCondition() { UpdateShow(false); }

  void OnCreate() override;
  void OnEnable() override { UpdateShow(true); }
  void OnStart() override;
  void OnFrame() override;

  engine::Ref<engine::SceneObject> target;  // none: its own object's renderers and colliders are switched
  engine::Ref<engine::SceneObject> callbackObject;
  std::string callbackFunction, callbackParam;
  bool destroyIfNotShow = false;
  float checkDelaySec = 0;

 private:
  void UpdateShow(bool fromEnabling);
  void EnableCollidersAndRenderers(bool enable, bool fromEnabling);
  void ResetDisabled();
  bool IsOwn(const engine::Component& part) const;  // no other condition below this one decides about it

  double lastCheckTime = 0;
  bool currEnabled = true;
  std::vector<engine::Ref<engine::Collider>> disabledColliders;
  std::vector<engine::Ref<engine::Renderer>> disabledRenderers;
};

}  // namespace game
