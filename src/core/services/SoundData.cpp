/*
 * Reads one section of the parsed sound list, and loads clips without their extension:
 * "fx/gun_hit_1.ogg" is loaded as "sound/fx/gun_hit_1".
 */
#include "core/services/SoundData.h"

#include "data/JsonResource.h"

namespace game {

const engine::Json& SoundData(std::string_view section) {
  return engine::JsonMember(engine::JsonResource("sound/sounds"), section);
}

std::shared_ptr<engine::AudioClip> LoadSoundClip(std::string_view file) {
  return engine::AudioClip::Load(fmt::format("sound/{}", file.substr(0, file.rfind('.'))));
}

}  // namespace game
