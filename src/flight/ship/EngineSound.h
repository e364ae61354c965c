// Plays the sound of an engine, as loud as the player wants battles to be.
#pragma once

#include "scene/Behaviour.h"

namespace engine {
class AudioSource;
}

namespace game {

class EngineSound : public engine::Behaviour {
  BEHAVIOUR(EngineSound, Behaviour)

 public:
  void OnEnable() override { Run(FollowSetting()); }

 private:
  engine::Routine FollowSetting();

  engine::Ref<engine::AudioSource> audioSource;
};

}  // namespace game
