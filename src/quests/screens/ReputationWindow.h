// How each nation of the campaign thinks of the player, and what its stations therefore add to their prices.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class ReputationWindow : public Behaviour {
  BEHAVIOUR(ReputationWindow, Behaviour)

 public:
  static void Create(Area place);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Rebuild();

  Ref<SceneObject> table;
  Vec2 size{0};
};

}  // namespace game
