/*
 * Plays the sounds of AudioSources through OpenAL and keeps their time. Begin and End enter and
 * remove a source in a shared list, and Advance walks that list to give out voices, update them
 * and end what is over. Each position is counted here and not read from the device, so sounds also
 * end on time without a device or a free voice. A voice is an OpenAL source, 0 for none.
 */
#include "audio/Audio.h"

#define AL_ALEXT_PROTOTYPES
#include <al.h>
#include <alc.h>
#include <alext.h>

#include <utility>

#include "audio/AudioSource.h"
#include "audio/ClipDecoder.h"
#include "base/Log.h"
#include "graphics/Camera.h"
#include "scene/SceneObject.h"
#include "scene/Time.h"

namespace engine {
namespace {

struct State {
  // Plain pointers, not owned: a source must pass through End before it is destroyed.
  std::vector<AudioSource*> playing;
  Ref<SceneObject> listener;
  Ref<Camera> camera;  // listens when nobody else does
  ALCdevice* device = nullptr;
  ALCcontext* context = nullptr;
};

State& The() {
  static State& state = *new State();  // sources may end after all else
  return state;
}

// The device counts z towards the listener, the game away from him.
std::array<float, 3> ForDevice(Vec3 v) {
  return {v.x, v.y, -v.z};
}

void PlaceListener() {
  const SceneObject* listener = Audio::Listener();
  if (!listener) return;
  const Transform& place = listener->Place();
  alListenerfv(AL_POSITION, ForDevice(place.Position()).data());
  const auto forward = ForDevice(place.Forward()), up = ForDevice(place.Up());
  const float turn[] = {forward[0], forward[1], forward[2], up[0], up[1], up[2]};
  alListenerfv(AL_ORIENTATION, turn);
}

}  // namespace

// A listener that was set comes first, then the camera found earlier while it is active. The
// search does not stop at a match, so the last fitting camera wins.
const SceneObject* Audio::Listener() {
  State& state = The();
  if (state.listener) return state.listener.Get();
  if (!state.camera || !state.camera->IsActive()) {
    state.camera = nullptr;
    for (Camera* camera : Camera::Active())  // the interface is flat, and what lies behind the scene is drawn first
      if (!camera->orthographic && !camera->target) state.camera = camera;
  }
  return state.camera ? &state.camera->Object() : nullptr;
}

void Audio::SetListener(SceneObject* listener) {
  The().listener = listener;
}

void Audio::Open() {
  State& state = The();
  if (state.device) return;
  state.device = alcOpenDevice(nullptr);
  if (!state.device) return Log::Info("no sound device: the game is silent");
  const ALCint wishes[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};  // explosions at once would clip
  state.context = alcCreateContext(state.device, wishes);
  if (!state.context) {
    // Clearing the device lets a later Open try again and makes Close do nothing.
    alcCloseDevice(std::exchange(state.device, nullptr));
    return Log::Info("the sound device cannot be used: the game is silent");
  }
  alcMakeContextCurrent(state.context);
  alDistanceModel(AL_LINEAR_DISTANCE_CLAMPED);
  ClipDecoder::Start();
}

void Audio::Close() {
  State& state = The();
  if (!state.device) return;
  ClipDecoder::Stop();
  // The voices vanish with the context, so their numbers are cleared first. The sources stay in
  // the list, and after another Open Advance gives them new voices at their positions.
  for (AudioSource* source : state.playing) source->voice_ = 0;
  alcMakeContextCurrent(nullptr);
  alcDestroyContext(std::exchange(state.context, nullptr));
  alcCloseDevice(std::exchange(state.device, nullptr));
}

void Audio::SetSuspended(bool suspended) {
  ALCdevice* const device = The().device;
  if (!device) return;
  suspended ? alcDevicePauseSOFT(device) : alcDeviceResumeSOFT(device);
}

void Audio::Begin(AudioSource& source) {
  The().playing.push_back(&source);
  if (The().context) GiveVoice(source);
}

void Audio::End(AudioSource& source) {
  // Removed before the search below, which must find only other sources that play the same clip. A
  // long clip is forgotten once none does.
  std::erase(The().playing, &source);
  if (source.voice_) {
    alSourceStop(source.voice_);
    alDeleteSources(1, &source.voice_);
    source.voice_ = 0;
  }
  const auto isSame = [&](const AudioSource* other) { return other->playing_ == source.playing_; };
  if (source.playing_->IsLong() && std::ranges::none_of(The().playing, isSame)) source.playing_->Forget();
}

bool Audio::StandsStill(const AudioSource& source) {
  return !source.isFlat && Time::Scale() == 0;
}

// False only while the clip is still being decoded. True means that time may run, not that there
// is a voice.
bool Audio::GiveVoice(AudioSource& source) {
  if (source.voice_) return true;
  if (!source.playing_->IsDone()) return false;
  if (!source.playing_->buffer_) return true;  // a damaged file lasts its time
  alGenSources(1, &source.voice_);
  if (!source.voice_) return true;  // the device has no more voices
  alSourcei(source.voice_, AL_BUFFER, ALint(source.playing_->buffer_));
  // The position may have moved on while there was no voice.
  alSourcef(source.voice_, AL_SEC_OFFSET, float(source.position_));
  Follow(source);
  return true;
}

void Audio::Follow(const AudioSource& source) {
  const ALuint voice = source.voice_;
  alSourcef(voice, AL_GAIN, std::max(source.volume, 0.0f));
  // OpenAL wants a pitch above 0, while Advance lets the position rest at 0.
  alSourcef(voice, AL_PITCH, std::max(source.pitch, 0.01f));
  alSourcei(voice, AL_LOOPING, source.loops);
  // Relative to the listener and at the origin, a flat sound has no direction or distance.
  alSourcei(voice, AL_SOURCE_RELATIVE, source.isFlat);
  alSourcefv(voice, AL_POSITION,
             source.isFlat ? std::array<float, 3>{}.data() : ForDevice(source.Place().Position()).data());
  // Kept below the maximum, so that there is a span to fade over. With 2 and 10, a sound 6 away is
  // half as loud.
  alSourcef(voice, AL_REFERENCE_DISTANCE, std::min(source.fullRange, source.range * 0.99f));
  alSourcef(voice, AL_MAX_DISTANCE, source.range);
  // As wide as it is far away: what passes on one side is heard with the other ear, too.
  const SceneObject* const listener = Listener();
  const bool isAround = !source.isFlat && listener;
  alSourcef(voice, AL_SOURCE_RADIUS,
            isAround ? glm::distance(source.Place().Position(), listener->Place().Position()) : 0);

  ALint state = 0;
  alGetSourcei(voice, AL_SOURCE_STATE, &state);
  if (StandsStill(source)) {
    if (state == AL_PLAYING) alSourcePause(voice);
  } else if (state == AL_INITIAL || state == AL_PAUSED) {
    alSourcePlay(voice);
  }
}

void Audio::Advance(double seconds) {
  State& state = The();
  if (state.context) PlaceListener();
  // Backwards, so that a source which leaves the list in Stop does not make the walk skip another.
  for (size_t i = state.playing.size(); i-- > 0;) {
    AudioSource& source = *state.playing[i];
    if (state.context && !GiveVoice(source)) continue;
    if (source.voice_) Follow(source);
    if (StandsStill(source)) continue;
    const double length = source.playing_->Length();
    source.position_ += seconds * std::max(source.pitch, 0.0f);
    if (source.position_ < length) continue;
    if (source.loops && length > 0) {
      // Keeps what ran over: at a length of 2, position 4.5 becomes 0.5. A loop of length 0 is
      // stopped instead.
      source.position_ = std::fmod(source.position_, length);
    } else {
      source.Stop();
    }
  }
}

}  // namespace engine
