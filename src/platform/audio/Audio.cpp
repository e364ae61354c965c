#include "audio/Audio.h"

#include "audio/AudioSource.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

struct State {
  std::vector<AudioSource*> playing;
  Ref<SceneObject> listener;
  float volume = 1;
};

State& The() {
  static State& state = *new State();
  return state;
}

}  // namespace

void Audio::SetListener(SceneObject* listener) {
  The().listener = listener;
}
void Audio::SetVolume(float volume) {
  The().volume = Clamp01(volume);
}
float Audio::Volume() {
  return The().volume;
}

void Audio::Open() {}
void Audio::Close() {}

void Audio::Start(AudioSource& source) {
  The().playing.push_back(&source);
}

void Audio::Stop(AudioSource& source) {
  std::erase(The().playing, &source);
}

void Audio::Advance(double seconds) {
  auto& playing = The().playing;
  for (size_t i = playing.size(); i-- > 0;) {
    AudioSource& source = *playing[i];
    const double length = source.playing_->Length();
    source.position_ += seconds * std::max(source.pitch, 0.0f);
    if (source.position_ < length) continue;
    if (source.loops && length > 0) {
      source.position_ = std::fmod(source.position_, length);
    } else {
      source.Stop();
    }
  }
}

}  // namespace engine
