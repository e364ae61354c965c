#include "ui/common/MUI_Sound.h"

#include <nlohmann/json.hpp>

#include "audio/AudioSource.h"
#include "core/services/MUI_data.h"
#include "data/Resources.h"

namespace game {

BEHAVIOUR_TABLE(MUI_Sound) {
  table.Fields<&MUI_Sound::soundParam>();
}

MUI_Sound& MUI_Sound::Create() {
  SceneObject& object = SceneObject::CreateInactive("MUI_Sound");
  object.Add<engine::AudioSource>().isFlat = true;
  MUI_Sound& sounds = object.Add<MUI_Sound>();
  const auto text = engine::Resources::Text("sound/sounds");
  const nlohmann::json list = nlohmann::json::parse(text ? *text : "").at("interface");
  for (const nlohmann::json& sound : list) {
    const std::string path = sound.at("clip");
    sounds.soundParam.push_back(
        {engine::AudioClip::Load("sound/" + path.substr(0, path.rfind('.'))), sound.at("volume"), sound.at("pitch")});
  }
  object.SetActive(true);
  return sounds;
}

void MUI_Sound::OnCreate() {
  audios = Object().Get<engine::AudioSource>();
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
  audios->volume = sound.volume * volume;
  audios->pitch = sound.pitch;
  audios->Play();
}

}  // namespace game
