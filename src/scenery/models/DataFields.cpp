/*
 * Reads the fields of JSON objects with checks of kind, range and length, and reports faults as
 * exceptions. The typed readers fetch their value through Need, which records the key.
 * ExpectNoMore compares the object's keys with that record, so it has to come after all reads.
 * ForEachEntry is the outer layer: it parses a whole text, hands out its entries one by one and
 * puts file and line in front of what the callback throws.
 */
#include "scenery/models/DataFields.h"

#include <charconv>
#include <nlohmann/json.hpp>

namespace game {

using engine::Vec2;
using engine::Vec3;
using Json = DataFields::Json;

// Only a reference is kept, so the JSON object must outlive this reader.
DataFields::DataFields(const Json& object) : object_(object) {
  if (!object.is_object()) throw std::runtime_error("an object was expected");
}

const Json& DataFields::Need(const char* key) {
  // Indexing a const object with an absent key is undefined in nlohmann::json, so the check has to
  // come first.
  if (!Has(key)) throw std::runtime_error(fmt::format("\"{}\" is missing", key));
  seen_.insert(key);
  return object_[key];
}

// Asking does not mark a field as seen: one that is only asked for still fails ExpectNoMore.
bool DataFields::Has(const char* key) const {
  return object_.contains(key);
}

void DataFields::ExpectNoMore() const {
  for (const auto& [key, value] : object_.items()) {
    if (!seen_.count(key)) throw std::runtime_error(fmt::format("unknown field \"{}\"", key));
  }
}

float DataFields::Number(const char* key, float otherwise) {
  if (!Has(key)) return otherwise;
  const Json& value = Need(key);
  if (!value.is_number()) throw std::runtime_error(fmt::format("\"{}\" must be a number", key));
  return value.get<float>();
}

int DataFields::Count(const char* key, int fewest, int most) {
  // The range is checked before the fraction is cut off: with 1 to 4, 2.7 gives 2 and 4.5 is
  // refused.
  const float value = Number(key, float(fewest));
  if (value >= float(fewest) && value <= float(most)) return int(value);
  throw std::runtime_error(fmt::format("\"{}\" must be from {} to {}", key, fewest, most));
}

std::string DataFields::Text(const char* key, const std::string& otherwise) {
  if (!Has(key)) return otherwise;
  const Json& value = Need(key);
  if (!value.is_string()) throw std::runtime_error(fmt::format("\"{}\" must be a text", key));
  return value.get<std::string>();
}

std::vector<std::string> DataFields::Texts(const char* key) {
  const Json& value = Need(key);
  // An empty list passes, as all_of holds for no items.
  const bool fits = value.is_array() && std::ranges::all_of(value, [](const Json& item) { return item.is_string(); });
  if (!fits) throw std::runtime_error(fmt::format("\"{}\" must be a list of texts", key));
  return value.get<std::vector<std::string>>();
}

Vec2 DataFields::Pair(const char* key, Vec2 otherwise) {
  if (!Has(key)) return otherwise;
  const auto row = Row(Need(key), 2, 2, key);
  return {row[0], row[1]};
}

Vec3 DataFields::Triple(const char* key, Vec3 otherwise) {
  if (!Has(key)) return otherwise;
  const auto row = Row(Need(key), 3, 3, key);
  return {row[0], row[1], row[2]};
}

std::vector<float> DataFields::Row(const Json& value, size_t fewest, size_t most, const char* key) {
  const bool fits = value.is_array() && value.size() >= fewest && value.size() <= most &&
                    std::ranges::all_of(value, [](const Json& item) { return item.is_number(); });
  if (!fits) throw std::runtime_error(fmt::format("\"{}\" needs {} to {} numbers", key, fewest, most));
  auto row = value.get<std::vector<float>>();
  // Callers may index up to most - 1 whatever the file held: [1, 2] read with 2 to 3 numbers gives
  // {1, 2, 0}.
  row.resize(most, 0.0f);
  return row;
}

std::vector<std::vector<float>> DataFields::Rows(const char* key, size_t fewest, size_t most, size_t fewestRows) {
  const Json& value = Need(key);
  if (!value.is_array() || value.size() < fewestRows) {
    throw std::runtime_error(fmt::format("\"{}\" needs at least {} rows", key, fewestRows));
  }
  std::vector<std::vector<float>> rows;
  for (const Json& row : value) rows.push_back(Row(row, fewest, most, key));
  return rows;
}

std::vector<Vec2> DataFields::Points(const char* key, size_t fewest) {
  std::vector<Vec2> points;
  for (const auto& row : Rows(key, 2, 2, fewest)) points.emplace_back(row[0], row[1]);
  return points;
}

engine::Color DataFields::ReadColor(const std::string& text) {
  uint32_t rgb = 0;
  const char* end = text.data() + text.size();
  // from_chars stops at the first character that is no hex digit, so only six good digits bring it
  // to the end: "#2FC8FG" stops at the G and is refused.
  const bool fits = text.size() == 7 && text[0] == '#' && std::from_chars(text.data() + 1, end, rgb, 16).ptr == end;
  if (!fits) throw std::runtime_error(fmt::format("\"{}\" is no colour like #2FC8FF", text));
  return engine::Color::Hex(rgb);
}

void ForEachEntry(const std::string& text, const std::string& file,
                  const std::function<void(const std::string&, const Json&, const std::string&)>& read) {
  const auto placeOf = [&](size_t position) {
    // A parse error at the end of the input can point one past the text, so the position is cut to
    // its size before newlines are counted.
    const size_t end = std::min(position, text.size());
    return fmt::format("{}:{}", file, 1 + std::count(text.begin(), text.begin() + ptrdiff_t(end), '\n'));
  };
  Json entries;
  try {
    entries = Json::parse(text);
  } catch (const Json::parse_error& fault) {
    throw std::runtime_error(fmt::format("{}: {}", placeOf(fault.byte), fault.what()));
  }
  if (!entries.is_object()) throw std::runtime_error(fmt::format("{}: an object was expected", placeOf(0)));
  size_t position = 0;
  for (const auto& [name, value] : entries.items()) {
    // Entries stand on lines of their own, two spaces in.
    position = std::min(text.find("\n  \"" + name + "\":", position), text.size() - 1) + 1;
    try {
      read(name, value, placeOf(position));
    } catch (const std::exception& fault) {
      throw std::runtime_error(fmt::format("{}: {}: {}", placeOf(position), name, fault.what()));
    }
  }
}

}  // namespace game
