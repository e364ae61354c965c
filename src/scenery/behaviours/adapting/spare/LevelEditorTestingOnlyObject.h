// Marks what a scene of the game shows only while an author tests a campaign.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class LevelEditorTestingOnlyObject : public engine::Behaviour {
  BEHAVIOUR(LevelEditorTestingOnlyObject, Behaviour)

 public:
  void OnCreate() override;
};

}  // namespace game
