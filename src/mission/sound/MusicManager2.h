// The game's music: one player for all scenes. Songs belong to moods and name the mood that follows; a change of mood
// fades the old song out and the new one in. The mood that was asked for last wins. Pauses do not stop it.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "base/EnumNames.h"
#include "scene/Behaviour.h"

namespace engine {
class AudioClip;
class AudioSource;
}  // namespace engine

namespace game {

NAMED_ENUM(eMusic, menu, ambient, battle, intro, num)  // num also stands for "no change is waiting"

struct Song {
  eMusic type = eMusic::menu;
  eMusic nextType = eMusic::menu;
  std::shared_ptr<engine::AudioClip> clip;
  float volume = 1;
  float loopTimeSec = 180;  // then it fades into the next one
};

class MusicManager2 : public engine::Behaviour {
  BEHAVIOUR(MusicManager2, Behaviour)

 public:
  // Every scene makes one with the mood that it wants. The first lives on; the others hand over their mood and go.
  static void Create(eMusic mood);
  static void PlayFade(eMusic t);

  void Play(eMusic t);  // at once
  void Play(const Song& s);
  void PlayNext();
  const Song& FindSong(eMusic t) const;
  const Song& FindNext(const Song& s) const { return FindSong(s.nextType); }
  float GetVolume() const;

  void OnCreate() override;
  void OnStart() override { Run(Idle()); }

  eMusic type = eMusic::menu;
  std::vector<Song> clips;  // empty: those of assets/sound/sounds.json

  static inline engine::Ref<MusicManager2> instance;

 private:
  void Ask(eMusic mood);
  engine::Routine Idle();
  void Step();
  void FadeOut();
  void ApplyVolume();

  eMusic nextTypeAfterLoad = eMusic::num;
  engine::Ref<engine::AudioSource> audios;
  std::optional<Song> currentSong;
  float volMul = 0;
  bool fadeIn = true, fadeOut = false;
  double time = 0;  // when the present song has played for long enough, in unscaled seconds
  float appliedVolume = 0;
};

}  // namespace game
