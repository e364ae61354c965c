// Plays the sounds of the interface by number.
#pragma once

#include "ui/Common.h"

namespace engine {
class Sound;
class SoundSource;
}  // namespace engine

namespace game {

class MUI_Sound : public Behaviour {
  BEHAVIOUR(MUI_Sound, Behaviour)

 public:
  struct SoundParameters {
    std::shared_ptr<engine::Sound> clip;
    float volume = 1;
    float pitch = 1;
  };

  static void Play(int num);
  void OnCreate() override;

  std::vector<SoundParameters> soundParam;

 private:
  void PlayNow(int num, float volume);

  int clipToPlay = -1;
  Ref<engine::SoundSource> audios;
  static inline Ref<MUI_Sound> instance;
};

}  // namespace game
