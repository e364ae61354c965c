/*
 * Plays battle sounds from a fixed set of audio sources that are reused. Init copies the
 * registered template on first use, and SetUp collects its SoundPack children and makes the
 * sources. Play finds the pack of a type, checks volume and distance, and sets up a source at the
 * place of the sounding object. OnFrame keeps looped sounds on their objects, and fades run as
 * routines on the manager, which survives changes of scene.
 */
#include "mission/sound/SoundManager.h"

#include "base/Log.h"
#include "base/Random.h"
#include "core/services/MUI_data.h"
#include "core/services/SoundData.h"
#include "data/JsonResource.h"
#include "data/JsonUse.h"
#include "flight/pilot/PlaneCamera.h"
#include "scene/Templates.h"
#include "scene/Time.h"

namespace game {

using engine::AudioSource;
using engine::Ref;
using engine::SceneObject;

namespace {

constexpr const char* kManagerTemplate = "_PARAMETERS/SoundManager";
constexpr float kLowestBattleVolume = 0.1f;
constexpr float kShortestFade = 0.05f;  // seconds
constexpr float kInaudible = 0.05f;

// An unknown name is reported and the pack gets the type none, which Play turns away. Clips that
// fail to load are left out of the pack.
void ReadPack(SoundPack& pack, const std::string& name, const engine::Json& entry) {
  const std::optional<eSoundFX> kind = engine::EnumByName<eSoundFX>(name);
  if (!kind) engine::ReportInResource(entry, "there is no eSoundFX of this name");
  pack.type = kind.value_or(eSoundFX::none);
  pack.volumeMul = engine::JsonFloat(entry, "volumeMul", pack.volumeMul);
  pack.maxDist = engine::JsonFloat(entry, "maxDist", pack.maxDist);
  pack.pitchVariationInPercent = engine::JsonInt(entry, "pitchVariationInPercent");
  for (const engine::Json& name : engine::JsonItems(engine::JsonMember(entry, "clip"))) {
    if (auto clip = LoadSoundClip(engine::JsonAsText(name))) pack.clip.push_back(std::move(clip));
  }
  pack.UpdateName();
}

void BuildSoundManager(SceneObject& top) {
  SceneObject& source = SceneObject::Create("Source", &top);
  source.Add<AudioSource>();
  top.Add<SoundManager>().source = source;
  for (const auto& [name, entry] : engine::JsonMembers(SoundData("effects"))) {
    engine::JsonUse::Note(entry);
    ReadPack(SceneObject::Create(name, &top).Add<SoundPack>(), name, entry);
  }
}

[[maybe_unused]] const bool managerRegistered = [] {
  engine::Templates::Register(kManagerTemplate, BuildSoundManager);
  return true;
}();

// Without a chase camera nobody is there to be far away.
bool IsWithinReach(const SceneObject& sounding, float reach) {
  if (!PlaneCamera::t) return true;
  const engine::Vec3 way = sounding.Place().Position() - PlaneCamera::t->Place().Position();
  // Compares squares and so needs no root: for a way of (60, 0, 80) and a reach of 100 it is 10000
  // against 10000, which is still within.
  return glm::dot(way, way) <= reach * reach;
}

float PitchOf(const SoundPack& pack) {
  if (pack.pitchVariationInPercent < 1) return 1;
  // A variation of 10 gives a pitch between 0.9 and 1.1.
  return 1 + engine::Random::Float(-1, 1) * float(pack.pitchVariationInPercent) * 0.01f;
}

}  // namespace

BEHAVIOUR_TABLE(SoundManager) {
  table.Fields<&SoundManager::source>();
}

void SoundManager::Init() {
  if (instance) return;
  SceneObject& manager = SceneObject::Copy(*engine::Templates::Find(kManagerTemplate));
  manager.KeepAcrossScenes();
  instance = manager.Get<SoundManager>();
  instance->SetUp();
}

// The children are the packs and the one source; only those with a SoundPack are listed. The
// source itself serves as the pattern for the copies that play.
void SoundManager::SetUp() {
  for (const SceneObject* child : Object().Children())
    if (SoundPack* pack = child->Get<SoundPack>()) soundPack.emplace_back(pack);
  if (soundPack.empty()) engine::Log::Error("Missing SoundPack  children in SoundManager object");
  if (!source) return;
  for (Ref<AudioSource>& copy : sources) copy = SceneObject::Copy(*source, &Object()).Get<AudioSource>();
}

AudioSource* SoundManager::Play(eSoundFX type, Ref<SceneObject> go) {
  Init();
  return instance->Play(type, go.Get(), false);
}

AudioSource* SoundManager::PlayLooped(eSoundFX type, Ref<SceneObject> go) {
  Init();
  return instance->Play(type, go.Get(), true);
}

// Sources are reused, so a kept pointer may by now carry another sound. The type holds only while
// the source plays a clip from that type's pack.
bool SoundManager::Plays(eSoundFX type, const AudioSource& sound) {
  const SoundPack* const pack = instance ? instance->FindPack(type) : nullptr;
  return pack && sound.IsPlaying() && std::ranges::find(pack->clip, sound.clip) != pack->clip.end();
}

AudioSource* SoundManager::Play(eSoundFX type, SceneObject* go, bool looped) {
  const float volume = MUI_data::GetFloat(eSlider::volumeBattle);
  if (type == eSoundFX::none || volume < kLowestBattleVolume || !go) return nullptr;
  const SoundPack* pack = FindPack(type);
  if (!pack) {
    engine::Log::Error("soundpack  not found: " + engine::NameOf(type));
    return nullptr;
  }
  // Tested before a source is chosen, so that a sound too far off does not cut short another one.
  if (!IsWithinReach(*go, pack->maxDist)) return nullptr;
  const size_t index = FindSource();
  // Busy sources do not lead here, since FindSource then gives the quietest; kSources means that
  // there is no source at all.
  if (index == kSources) {
    engine::Log::Error("Free Audio Source not found!");
    return nullptr;
  }
  std::shared_ptr<engine::AudioClip> clip = pack->GetClip();
  if (!clip) {
    engine::Log::Error("sound clip  not found: " + engine::NameOf(type));
    return nullptr;
  }

  AudioSource& sound = *sources[index];
  sound.clip = std::move(clip);
  sound.Place().SetPosition(go->Place().Position());
  sound.volume = volume * pack->volumeMul;
  sound.range = pack->maxDist;
  sound.pitch = PitchOf(*pack);
  sound.loops = looped;
  // Set for one-shot sounds as well: clearing it keeps a reused source from following the object
  // of its former loop.
  followTargets[index] = looped ? go : nullptr;
  sound.Play(looped ? engine::Random::Value() : 0);
  return &sound;
}

const SoundPack* SoundManager::FindPack(eSoundFX type) const {
  for (const Ref<SoundPack>& pack : soundPack)
    if (pack && pack->type == type) return pack.Get();
  return nullptr;
}

size_t SoundManager::FindSource() const {
  size_t quietest = kSources;
  for (size_t i = 0; i < kSources; ++i) {
    if (!sources[i]) continue;
    if (!sources[i]->IsPlaying()) return i;
    if (quietest == kSources || sources[i]->volume < sources[quietest]->volume) quietest = i;
  }
  return quietest;
}

void SoundManager::OnFrame() {
  for (size_t i = 0; i < kSources; ++i) {
    if (!followTargets[i] || !sources[i]) continue;
    if (sources[i]->IsPlaying()) {
      sources[i]->Place().SetPosition(followTargets[i]->Place().Position());
    } else {
      // The loop has ended, so its target is let go and the source is skipped from now on.
      followTargets[i] = nullptr;
    }
  }
}

void SoundManager::FadeOutDelayed(Ref<AudioSource> sound, float time, float delay) {
  Init();
  instance->FadeOutStart(sound, time, delay);
}

void SoundManager::FadeOutStart(Ref<AudioSource> sound, float time, float delay) {
  // Runs on the manager, so the fade does not depend on the caller living on.
  Run(FadeOutCO(sound, time, delay));
}

engine::Routine SoundManager::FadeOutCO(Ref<AudioSource> sound, float time, float delay) {
  if (delay > 0) co_await engine::Seconds(delay);
  // Shorter times skip the fade and stop the sound directly, which also keeps the division below
  // away from zero.
  if (sound && time >= kShortestFade) {
    const float rate = sound->volume / time;
    // Counts in a variable of its own, because the source is set to 0 early: from 0.8 over two
    // seconds the rate is 0.4, silence comes after about 1.9 seconds and the stop after two. The
    // reference is tested again after each wait, as the source may be gone by then.
    for (float volume = sound->volume; sound && volume > 0;) {
      volume -= engine::Time::Delta() * rate;
      sound->volume = volume > kInaudible ? volume : 0;
      co_await engine::NextFrame();
    }
  }
  if (sound) sound->Stop();
}

}  // namespace game
