/*
 * Draws a clip at random for each call, null when the pack has none, and names its scene object
 * "SP_" followed by the name of its type.
 */
#include "mission/sound/SoundPack.h"

#include "base/Random.h"

namespace game {

BEHAVIOUR_TABLE(SoundPack) {
  table.Fields<&SoundPack::type, &SoundPack::volumeMul, &SoundPack::maxDist, &SoundPack::pitchVariationInPercent,
               &SoundPack::clip>();
}

std::shared_ptr<engine::AudioClip> SoundPack::GetClip() const {
  return clip.empty() ? nullptr : clip[size_t(engine::Random::Int(0, int(clip.size())))];
}

void SoundPack::UpdateName() {
  Object().SetName("SP_" + engine::NameOf(type));
}

}  // namespace game
