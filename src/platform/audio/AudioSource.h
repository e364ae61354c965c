// Plays one sound at a time, at its object's place or flat. While the game is paused the flat ones play on, and the
// others stand still. Without a sound device they last as long as they would with one.
#pragma once

#include "audio/AudioClip.h"
#include "scene/Component.h"

namespace engine {

class AudioSource : public Component {
  COMPONENT(AudioSource, Component)
 public:
  // Changes count while it plays, too, but for the clip, which counts from the next Play() on.
  std::shared_ptr<AudioClip> clip;
  float volume = 1;
  float pitch = 1;
  bool loops = false;
  bool isFlat = false;       // equally loud everywhere, as music and buttons are
  float fullRange = 80;      // as loud as it gets up to this distance
  float range = 500;         // silent from this one on
  bool playsAtOnce = false;  // whenever it is switched on

  // From that second of the clip on. What it played before ends.
  void Play(float from = 0);
  void Stop();
  bool IsPlaying() const { return playing_ != nullptr; }
  float Position() const { return float(position_); }  // in the clip, in seconds

  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Audio;
  std::shared_ptr<AudioClip> playing_;
  double position_ = 0;
  unsigned voice_ = 0;  // the sound device's, once the clip is decoded
};

}  // namespace engine
