#include "audio/AudioSource.h"

#include "audio/Audio.h"

namespace engine {

COMPONENT_TABLE(AudioSource) {
  table.Fields<&AudioSource::clip, &AudioSource::volume, &AudioSource::pitch, &AudioSource::loops, &AudioSource::isFlat,
               &AudioSource::fullRange, &AudioSource::range>();
}

void AudioSource::Play(float from) {
  Stop();
  if (!clip || !IsActive()) return;
  playing_ = clip;
  position_ = std::clamp(from, 0.0f, clip->Length());
  isPlaying_ = true;
  Audio::Start(*this);
}

void AudioSource::Stop() {
  if (!isPlaying_) return;
  isPlaying_ = false;
  Audio::Stop(*this);
  playing_ = nullptr;
}

void AudioSource::OnDisable() {
  Stop();
}

}  // namespace engine
