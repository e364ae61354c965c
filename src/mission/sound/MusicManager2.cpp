/*
 * Plays one song at a time and fades between songs, on a single object that outlives the scenes.
 * Idle calls Step every 0.05 seconds, and Step alone decides when a fade starts, goes on or ends.
 * A request for another mood only sets nextTypeAfterLoad; Step then turns it into a fade-out, and
 * FadeOut starts the new song at silence. The audible volume is GetVolume times volMul, which runs
 * from 0 to 1.
 */
#include "mission/sound/MusicManager2.h"

#include "audio/AudioSource.h"
#include "base/Random.h"
#include "core/services/MUI_data.h"
#include "core/services/SoundData.h"
#include "data/JsonResource.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "mission/dialogue/Fade.h"
#include "online/adverts/AdsManager.h"
#include "scene/Time.h"

namespace game {

using engine::SceneObject;

namespace {

// A whole fade takes 1 / 0.025 = 40 steps of 0.05 seconds, so two seconds each way.
constexpr float kFadeStep = 0.025f;   // of the whole volume, in each step
constexpr double kStepTime = 0.05;    // seconds
constexpr float kLeastVolume = 0.1f;  // below it there is no music at all

std::vector<Song> ReadSongs() {
  std::vector<Song> songs;
  for (const engine::Json& song : engine::JsonItems(SoundData("music"))) {
    songs.push_back({engine::JsonEnum(song, "type", eMusic::menu), engine::JsonEnum(song, "nextType", eMusic::menu),
                     LoadSoundClip(engine::JsonText(song, "clip")), engine::JsonFloat(song, "volume", 1),
                     engine::JsonFloat(song, "loopTimeSec", 180)});
  }
  return songs;
}

}  // namespace

BEHAVIOUR_TABLE(MusicManager2) {
  table.Fields<&MusicManager2::type, &MusicManager2::clips>();
}

// Created inactive so that the mood is set before OnCreate reads it.
void MusicManager2::Create(eMusic mood) {
  SceneObject& object = SceneObject::CreateInactive("Music");
  object.Add<engine::AudioSource>().isFlat = true;
  object.Add<MusicManager2>().type = mood;
  object.SetActive(true);
}

void MusicManager2::OnCreate() {
  if (instance) {
    PlayFade(type);
    SceneObject::Destroy(&Object());
    return;
  }
  if (clips.empty()) clips = ReadSongs();
  audios = Object().Get<engine::AudioSource>();
  // On failure the instance stays unset, so PlayFade does nothing and the next scene's player
  // tries again.
  if (clips.empty() || !audios) return engine::Log::Error("the music player has no songs");
  instance = this;
  Object().KeepAcrossScenes();
  Play(FindSong(type));
}

void MusicManager2::PlayFade(eMusic t) {
  if (instance) instance->Ask(t);
}

// If battle waits while ambient is fading out, asking for ambient drops the request and the volume
// climbs again from where it stands.
void MusicManager2::Ask(eMusic mood) {
  if (!currentSong || currentSong->type != mood) {
    nextTypeAfterLoad = mood;
  } else if (nextTypeAfterLoad != eMusic::num) {  // the present song was to go, and is wanted again
    nextTypeAfterLoad = eMusic::num;
    fadeOut = false;
    fadeIn = true;
  }
}

void MusicManager2::Play(eMusic t) {
  Play(FindSong(t));
}

void MusicManager2::Play(const Song& s) {
  currentSong = s;
  audios->Stop();
  audios->clip = s.clip;
  time = engine::Time::Unscaled() + s.loopTimeSec;
  ApplyVolume();
  audios->Play();
}

void MusicManager2::PlayNext() {
  Play(currentSong ? FindNext(*currentSong) : FindSong(type));
}

// Picks at random among the songs of the mood, or takes the first of all if there is none; clips
// must not be empty. With three matches and left at 2, two are passed over while left falls to 0,
// and the third is taken.
const Song& MusicManager2::FindSong(eMusic t) const {
  const auto suits = [t](const Song& song) { return song.type == t; };
  const int count = int(std::ranges::count_if(clips, suits));
  if (count == 0) return clips.front();
  int left = count == 1 ? 0 : engine::Random::Int(0, count);
  return *std::ranges::find_if(clips, [&](const Song& song) { return suits(song) && left-- == 0; });
}

float MusicManager2::GetVolume() const {
  if (AdsManager::IsFullScreenAdVisible() || LogicEditorManager::IsValid()) return 0;
  return MUI_data::GetFloat(eSlider::volumeMusic) * (currentSong ? currentSong->volume : 1);
}

void MusicManager2::ApplyVolume() {
  appliedVolume = GetVolume();
  audios->volume = appliedVolume * volMul;
}

engine::Routine MusicManager2::Idle() {
  if (instance != this) co_return;
  ApplyVolume();
  while (true) {
    Step();
    co_await engine::UnscaledSeconds(kStepTime);
  }
}

void MusicManager2::Step() {
  const bool isDark = Fade::IsFadingIn() && Fade::GetVal() >= 0.5f;
  if (nextTypeAfterLoad != eMusic::num && !isDark) fadeOut = true;

  const float volume = GetVolume();
  if (volume < kLeastVolume && audios->IsPlaying()) audios->Stop();
  if (volume <= kLeastVolume) return;

  // Reached when a song has ended or was stopped for low volume. If a mood is waiting, FadeOut
  // replaces this song in the same step, since volMul is already 0.
  if (!audios->IsPlaying()) {
    PlayNext();
    volMul = 0;
    fadeIn = true;
  }
  if (fadeOut) {
    FadeOut();
  } else if (fadeIn) {
    volMul = std::min(volMul + kFadeStep, 1.0f);
    fadeIn = volMul < 1;
    ApplyVolume();
  } else if (engine::Time::Unscaled() > time) {
    fadeOut = true;
  }
  if (GetVolume() != appliedVolume) ApplyVolume();
}

void MusicManager2::FadeOut() {
  volMul = std::max(volMul - kFadeStep, 0.0f);
  ApplyVolume();
  if (volMul > 0) return;
  fadeOut = false;
  fadeIn = true;
  if (nextTypeAfterLoad == eMusic::num) return PlayNext();
  // The request is cleared as it is read, or the next step would fade the new song out again.
  Play(std::exchange(nextTypeAfterLoad, eMusic::num));
}

}  // namespace game
