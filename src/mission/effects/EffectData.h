// The numbers of assets/art/effects.json.
#pragma once

#include "base/Math.h"
#include "data/Json.h"

namespace game {

const engine::Json& EffectData(std::string_view entry);  // a null value when there is no such one
engine::Color EffectColor(const engine::Json& entry, std::string_view member, engine::Color otherwise);
engine::Vec2 EffectPair(const engine::Json& entry, std::string_view member);

}  // namespace game
