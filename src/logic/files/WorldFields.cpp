/*
 * Splits one line of the universe's description into names and values, from which an action takes
 * the fields it knows. Each field taken leaves the map, so what remains at the end is unknown. The
 * map holds views into the line, so its text must outlive this object.
 */
#include "logic/files/WorldFields.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Text.h"

namespace game {

WorldFields::WorldFields(std::string_view line, std::string place) : place_(std::move(place)) {
  for (const std::string_view piece : engine::Split(line, ' ')) {
    if (piece.empty()) continue;
    // Only the first "=" divides: "a=b=c" gives a the value "b=c".
    const size_t equals = piece.find('=');
    if (equals == std::string_view::npos) {
      Report(fmt::format("{} is no field with a value", piece));
    } else if (!values_.emplace(piece.substr(0, equals), piece.substr(equals + 1)).second) {
      // The first value stays: after "id=P1 id=P2", id is P1.
      Report(fmt::format("{} is given twice", piece.substr(0, equals)));
    }
  }
}

void WorldFields::Report(const std::string& fault) const {
  engine::Log::Error(fmt::format("{}: {}", place_, fault));
}

void WorldFields::ReportUnknown() const {
  for (const auto& [name, value] : values_) Report(fmt::format("there is no field {} here", name));
}

bool WorldFields::Parse(std::string_view text, std::string& value) {
  value = text;
  return !text.empty();
}

bool WorldFields::Parse(std::string_view text, float& value) {
  const auto number = engine::ParseFloat(text);
  value = number.value_or(value);
  return number.has_value();
}

bool WorldFields::Parse(std::string_view text, bool& value) {
  value = text == "yes";
  return text == "yes" || text == "no";
}

bool WorldFields::Parse(std::string_view text, engine::Vec3& value) {
  const std::vector<std::string_view> parts = engine::Split(text, ',');
  return parts.size() == 3 && Parse(parts[0], value.x) && Parse(parts[1], value.y) && Parse(parts[2], value.z);
}

bool WorldFields::Parse(std::string_view text, engine::Color& value) {
  engine::Vec3 parts;
  if (!Parse(text, parts)) return false;
  value = {parts.x, parts.y, parts.z, 1};
  return true;
}

}  // namespace game
