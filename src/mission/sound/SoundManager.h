// Plays the sounds of a flight where they happen, on 16 sources that live across scenes. When all are busy, the
// quietest is taken over: whoever keeps a source may find that it plays something else by now.
#pragma once

#include <array>
#include <vector>

#include "audio/AudioSource.h"
#include "mission/sound/SoundPack.h"
#include "mission/sound/eSoundFX.h"
#include "scene/Behaviour.h"

namespace game {

class SoundManager : public engine::Behaviour {
  BEHAVIOUR(SoundManager, Behaviour)

 public:
  static void Init();
  // The source that plays it; none when it is out of reach or the battle's volume is off.
  static engine::AudioSource* Play(eSoundFX type, engine::Ref<engine::SceneObject> go);
  // Follows the object, until the caller stops it or fades it out.
  static engine::AudioSource* PlayLooped(eSoundFX type, engine::Ref<engine::SceneObject> go);
  static bool Plays(eSoundFX type, const engine::AudioSource& sound);
  // Times are seconds.
  static void FadeOut(engine::Ref<engine::AudioSource> sound, float time) { FadeOutDelayed(sound, time, 0); }
  static void FadeOutDelayed(engine::Ref<engine::AudioSource> sound, float time, float delay);
  void FadeOutStart(engine::Ref<engine::AudioSource> sound, float time, float delay);

  void OnFrame() override;

  engine::Ref<engine::SceneObject> source;  // the pattern of the sources
  static inline engine::Ref<SoundManager> instance;

 private:
  static constexpr size_t kSources = 16;

  void SetUp();
  engine::AudioSource* Play(eSoundFX type, engine::SceneObject* go, bool looped);
  const SoundPack* FindPack(eSoundFX type) const;
  size_t FindSource() const;  // kSources: there is none
  engine::Routine FadeOutCO(engine::Ref<engine::AudioSource> sound, float time, float delay);

  std::vector<engine::Ref<SoundPack>> soundPack;
  std::array<engine::Ref<engine::AudioSource>, kSources> sources;
  std::array<engine::Ref<engine::SceneObject>, kSources> followTargets;
};

}  // namespace game
