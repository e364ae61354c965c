/*
 * Looks up entries of one JSON resource and reads colours and pairs from them, with a fallback for
 * what is missing.
 */
#include "mission/effects/EffectData.h"

#include "data/JsonResource.h"
#include "scenery/models/DataFields.h"

namespace game {

const engine::Json& EffectData(std::string_view entry) {
  return engine::JsonMember(engine::JsonResource("art/effects"), entry);
}

engine::Color EffectColor(const engine::Json& entry, std::string_view member, engine::Color otherwise) {
  const std::string text = engine::JsonText(entry, member);
  return text.empty() ? otherwise : DataFields::ReadColor(text);
}

engine::Vec2 EffectPair(const engine::Json& entry, std::string_view member) {
  const std::vector<float> pair = engine::JsonFloats(engine::JsonMember(entry, member));
  // A list of any other length gives Vec2(1), so that AddStream can still divide by x.
  return pair.size() == 2 ? engine::Vec2(pair[0], pair[1]) : engine::Vec2(1);
}

}  // namespace game
