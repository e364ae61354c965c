// The sound output: who listens, how loud everything is.
#pragma once

#include "scene/Ref.h"

namespace engine {

class AudioSource;
class SceneObject;

class Audio {
 public:
  static void SetListener(SceneObject* listener);  // the camera, as a rule
  static void SetVolume(float volume);             // of everything, 0..1
  static float Volume();

  // Opens the sound device; without this, or without a device, sounds play silently.
  static void Open();
  static void Close();
  // Once a frame: sounds go on by so many real seconds.
  static void Advance(double seconds);

 private:
  friend class AudioSource;
  static void Start(AudioSource& source);
  static void Stop(AudioSource& source);
};

}  // namespace engine
