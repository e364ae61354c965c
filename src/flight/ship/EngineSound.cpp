#include "flight/ship/EngineSound.h"

#include "audio/AudioSource.h"
#include "core/services/MUI_data.h"

namespace game {

BEHAVIOUR_TABLE(EngineSound) {}

engine::Routine EngineSound::FollowSetting() {
  audioSource = Object().Get<engine::AudioSource>();
  while (audioSource) {
    audioSource->volume = MUI_data::GetFloat(eSlider::volumeBattle);
    co_await engine::Seconds(1.11);
  }
}

}  // namespace game
