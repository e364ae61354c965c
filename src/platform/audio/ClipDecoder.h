// The thread that decodes sounds, one after the other, while the sound device is open. Only this folder uses it.
#pragma once

#include <memory>

namespace engine {

class AudioClip;

class ClipDecoder {
 public:
  static void Start();
  static void Stop();
  static bool IsRunning();
  static void Add(std::shared_ptr<AudioClip> clip);
};

}  // namespace engine
