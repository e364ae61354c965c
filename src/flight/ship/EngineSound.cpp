#include "flight/ship/EngineSound.h"

#include "audio/AudioSource.h"
#include "base/Random.h"
#include "core/services/MUI_data.h"

namespace game {

BEHAVIOUR_TABLE(EngineSound) {}

engine::Routine EngineSound::FollowSetting() {
  audioSource = Object().Get<engine::AudioSource>();
  // From a place of its own in the loop, or the ships of a squadron would hum as one.
  if (audioSource && audioSource->clip) audioSource->Play(audioSource->clip->Length() * engine::Random::Value());
  while (audioSource) {
    audioSource->volume = MUI_data::GetFloat(eSlider::volumeBattle);
    co_await engine::Seconds(1.11);
  }
}

}  // namespace game
