// Chooses the music of a flight once its squadrons are there.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class MusicMixer : public engine::Behaviour {
  BEHAVIOUR(MusicMixer, Behaviour)

 public:
  void OnStart() override { Run(Choose()); }

 private:
  engine::Routine Choose();
};

}  // namespace game
