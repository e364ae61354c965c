/*
 * Reads values out of the places JSON and turns them into numbers, colours, directions and
 * material settings. A PlaceData is just a pointer to a JSON node, so it is cheap to copy, but the
 * JSON must outlive it. The simple readers build on each other: Light on Paint, Vector on Numbers,
 * and Furnish on both to fill a material by the names of the members.
 */
#include "scenery/places/PlaceData.h"

#include "base/Log.h"
#include "data/JsonUse.h"

namespace game {

using engine::Color;
using engine::JsonKind;

PlaceData PlaceData::All() {
  return PlaceData(engine::JsonResource("art/places"));
}

PlaceData::operator bool() const {
  return engine::KindOfJson(*json) != JsonKind::null && engine::JsonAsBool(*json, true);
}

std::vector<PlaceData> PlaceData::Items() const {
  std::vector<PlaceData> items;
  for (const engine::Json& item : engine::JsonItems(*json)) items.emplace_back(item);
  return items;
}

// A single number counts as a list of one. The list is only ever lengthened: 3 numbers with
// `fewest` 4 get one zero, while 6 stay 6.
std::vector<float> PlaceData::Numbers(size_t fewest) const {
  std::vector<float> numbers =
      engine::KindOfJson(*json) == JsonKind::number ? std::vector{Number()} : engine::JsonFloats(*json);
  numbers.resize(std::max(numbers.size(), fewest));
  return numbers;
}

engine::Vec4 PlaceData::Vector() const {
  const std::vector<float> numbers = Numbers(4);
  return {numbers[0], numbers[1], numbers[2], numbers[3]};
}

// The first character is skipped unseen, so "#FF8000" is read as 0xFF8000. Empty text is caught
// first, because there is nothing after it to skip to.
Color PlaceData::Paint() const {
  const std::string hex = Text();
  return Color::Hex(hex.empty() ? 0 : uint32_t(std::strtoul(hex.c_str() + 1, nullptr, 16)));
}

// A channel of 0.5 becomes about 0.22.
Color PlaceData::Light() const {
  const Color paint = Paint();
  return {std::pow(paint.r, 2.2f), std::pow(paint.g, 2.2f), std::pow(paint.b, 2.2f)};
}

engine::Vec3 PlaceData::Direction() const {
  return Direction((*this)["heading"].Number(), (*this)["elevation"].Number());
}

engine::Vec3 PlaceData::Direction(float heading, float elevation) {
  return engine::FromEuler({-elevation, heading, 0}) * engine::kForward;
}

// The form of a value decides how it is set: a list of texts becomes colours "name[0]", "name[1]"
// and so on, one text becomes a colour, and anything else a vector filled up with zeros, so [3, 2]
// gives (3, 2, 0, 0). Colours are passed on as linear light.
void PlaceData::Furnish(engine::Material& material) const {
  for (const auto& [name, member] : engine::JsonMembers(*json)) {
    if (!name.starts_with('u')) continue;
    engine::JsonUse::Note(member);
    const PlaceData value(member);
    const std::vector<PlaceData> items = value.Items();
    if (!items.empty() && !items[0].Text().empty()) {
      for (size_t i = 0; i < items.size(); ++i) material.SetColor(fmt::format("{}[{}]", name, i), items[i].Light());
    } else {
      material.SetVector(name, value.Text().empty() ? value.Vector() : value.Light().AsVec4());
    }
  }
}

engine::MaterialPtr PlaceData::MaterialOf(std::string_view shader) const {
  auto material = std::make_shared<engine::Material>(shader, std::string(shader));
  Furnish(*material);
  return material;
}

}  // namespace game
