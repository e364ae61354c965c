// The sound output: who listens, and what is heard.
#pragma once

namespace engine {

class AudioSource;
class SceneObject;

class Audio {
 public:
  // Without one, the camera that draws the scene listens.
  static void SetListener(SceneObject* listener);
  static const SceneObject* Listener();

  // Without a call of this, or without a sound device, everything plays silently.
  static void Open();
  static void Close();
  static void SetSuspended(bool suspended);  // all sounds stand still while the game is in the background

  // Once a frame: the sounds go on by so many real seconds, but for those at a place while the game's clock stands.
  static void Advance(double seconds);

 private:
  friend class AudioSource;
  static void Begin(AudioSource& source);
  static void End(AudioSource& source);
  static bool GiveVoice(AudioSource& source);  // false while its clip is not ready
  static bool StandsStill(const AudioSource& source);
  static void Follow(const AudioSource& source);
};

}  // namespace engine
