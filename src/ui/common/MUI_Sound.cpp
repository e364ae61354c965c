/*
 * Plays a numbered sound from a list of clips through one audio source. The static Play checks the
 * player's volume and finds the shared instance, and PlayNow then loads the clip's settings into
 * the source.
 */
#include "ui/common/MUI_Sound.h"

#include "audio/AudioSource.h"
#include "core/services/MUI_data.h"
#include "core/services/SoundData.h"

namespace game {

BEHAVIOUR_TABLE(MUI_Sound) {
  table.Fields<&MUI_Sound::soundParam>();
}

MUI_Sound& MUI_Sound::Create() {
  SceneObject& object = SceneObject::CreateInactive("MUI_Sound");
  // The source goes on before the player, whose OnCreate looks it up.
  object.Add<engine::AudioSource>().isFlat = true;
  MUI_Sound& sounds = object.Add<MUI_Sound>();
  for (const engine::Json& sound : engine::JsonItems(SoundData("interface"))) {
    sounds.soundParam.push_back({LoadSoundClip(engine::JsonText(sound, "clip")), engine::JsonFloat(sound, "volume", 1),
                                 engine::JsonFloat(sound, "pitch", 1)});
  }
  object.SetActive(true);
  return sounds;
}

void MUI_Sound::OnCreate() {
  audios = Object().Get<engine::AudioSource>();
  // A second player destroys itself, so the first one stays in charge.
  if (instance) {
    SceneObject::Destroy(&Object());
    return;
  }
  instance = this;
  Object().KeepAcrossScenes();
}

void MUI_Sound::Play(int num) {
  const float volume = MUI_data::GetFloat(eSlider::volumeInterface);
  if (volume < 0.1f) return;
  if (!instance) instance = SceneObject::FindFirst<MUI_Sound>();
  if (instance) instance->PlayNow(num, volume);
}

void MUI_Sound::PlayNow(int num, float volume) {
  if (num < 0 || num >= int(soundParam.size()) || !audios) return;
  const SoundParameters& sound = soundParam[size_t(num)];
  audios->clip = sound.clip;
  // The two volumes multiply: a clip at 0.5 under a setting of 0.6 plays at 0.3.
  audios->volume = sound.volume * volume;
  audios->pitch = sound.pitch;
  audios->Play();
}

}  // namespace game
