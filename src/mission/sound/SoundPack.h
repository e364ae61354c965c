// The clips of one kind of sound, and how they are played.
#pragma once

#include <memory>
#include <vector>

#include "audio/AudioClip.h"
#include "mission/sound/eSoundFX.h"
#include "scene/Behaviour.h"

namespace game {

class SoundPack : public engine::Behaviour {
  BEHAVIOUR(SoundPack, Behaviour)

 public:
  std::shared_ptr<engine::AudioClip> GetClip() const;  // any of them; none without clips
  void UpdateName();

  eSoundFX type = eSoundFX::none;
  float volumeMul = 1;
  float maxDist = 700;              // from the camera; what begins farther away is not played
  int pitchVariationInPercent = 0;  // either way
  std::vector<std::shared_ptr<engine::AudioClip>> clip;
};

}  // namespace game
