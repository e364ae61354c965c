// Plays one sound at a time, at its object's place or flat. Sounds play on while the game is paused; without a sound
// device they last as long as they would with one.
#pragma once

#include "audio/AudioClip.h"
#include "scene/Component.h"

namespace engine {

class AudioSource : public Component {
  COMPONENT(AudioSource, Component)
 public:
  std::shared_ptr<AudioClip> clip;
  float volume = 1;
  float pitch = 1;
  bool loops = false;
  bool isFlat = false;   // everywhere equally loud, as music and buttons are
  float fullRange = 80;  // as loud as it gets up to here
  float range = 500;     // silent from here on

  // From that second of the clip on; a sound that still plays is replaced.
  void Play(float from = 0);
  void Stop();
  bool IsPlaying() const { return isPlaying_; }
  float Position() const { return float(position_); }  // seconds of the clip

  void OnDisable() override;

 private:
  friend class Audio;
  std::shared_ptr<AudioClip> playing_;
  double position_ = 0;
  bool isPlaying_ = false;
  int voice_ = -1;  // of the sound device
};

}  // namespace engine
