/*
 * Plays one clip per component: Play ends the old sound, keeps the clip in playing_ and registers
 * with Audio, and Stop undoes both.
 */
#include "audio/AudioSource.h"

#include "audio/Audio.h"

namespace engine {

COMPONENT_TABLE(AudioSource) {
  table.Fields<&AudioSource::clip, &AudioSource::volume, &AudioSource::pitch, &AudioSource::loops, &AudioSource::isFlat,
               &AudioSource::fullRange, &AudioSource::range, &AudioSource::playsAtOnce>();
}

void AudioSource::Play(float from) {
  Stop();
  if (!clip || !IsActive()) return;
  playing_ = clip;
  // In a clip of 4 seconds, 9 becomes 4 and -1 becomes 0.
  position_ = std::clamp(from, 0.0f, clip->Length());
  Audio::Begin(*this);
}

void AudioSource::Stop() {
  if (!playing_) return;
  Audio::End(*this);
  playing_ = nullptr;
}

void AudioSource::OnEnable() {
  if (playsAtOnce) Play();
}

void AudioSource::OnDisable() {
  Stop();
}

}  // namespace engine
