// Switches renderers between their normal, active and disabled looks.
#pragma once

#include "ui/elements/InteractionState.h"

namespace game::UI {

class Button;

class InteractionUtility : public Behaviour {
  BEHAVIOUR(InteractionUtility, Behaviour)

 public:
  static int GetGroup(const MaterialPtr& material);  // -1: in none
  static MaterialPtr GetMaterial(int idx, InteractionState state);
  static void Set(Renderer& renderer, InteractionState state);
  static void Set(Button& button, InteractionState state);

  void OnCreate() override;

  std::shared_ptr<const UIMaterialInteractionBehaviour> materialBehaviour;
  static inline Ref<InteractionUtility> instance;
};

}  // namespace game::UI
