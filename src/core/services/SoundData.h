// What assets/sound/sounds.json says, and the clips that it names.
#pragma once

#include "audio/AudioClip.h"
#include "data/Json.h"

namespace game {

const engine::Json& SoundData(std::string_view section);  // a null value when there is no such one

// By its name in that file ("fx/gun_hit_1.ogg"); none when there is no such sound.
std::shared_ptr<engine::AudioClip> LoadSoundClip(std::string_view file);

}  // namespace game
