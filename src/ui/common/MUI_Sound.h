// Plays the sounds of the interface by number. A new one cuts the old one off.
#pragma once

#include "ui/common/Common.h"

namespace engine {
class AudioClip;
class AudioSource;
}  // namespace engine

namespace game {

// By their numbers in the list that assets/sound/sounds.json has for the interface.
enum class UiSound {
  click,
  back,
  missionEnd,
  select,
  confirm,
  error,  // refused: no credits, no room, no fuel
  buy,
  reward,
  open,
  close,  // of what closes by itself
  switchOn,
  switchOff,
  slide,
  message,
  missionFailed,
  upgrade,
  install,
  jump
};

class MUI_Sound : public Behaviour {
  BEHAVIOUR(MUI_Sound, Behaviour)

 public:
  struct SoundParameters {
    std::shared_ptr<engine::AudioClip> clip;
    float volume = 1;
    float pitch = 1;
  };

  static void Play(int num);
  static void Play(UiSound sound) { Play(int(sound)); }
  // The player of all scenes, with the sounds that assets/sound/sounds.json lists for the interface.
  static MUI_Sound& Create();
  void OnCreate() override;

  std::vector<SoundParameters> soundParam;

 private:
  void PlayNow(int num, float volume);

  Ref<engine::AudioSource> audios;
  static inline Ref<MUI_Sound> instance;
};

}  // namespace game
