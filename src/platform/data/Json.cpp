#include "data/Json.h"

#include <climits>
#include <nlohmann/json.hpp>

#include "base/Numbers.h"

namespace engine {

std::optional<Json> ParseJson(std::string_view text) {
  Json json = Json::parse(text, nullptr, false);
  return json.is_discarded() ? std::nullopt : std::optional(std::move(json));
}

std::string WriteJson(const Json& json, int indent) {
  return json.dump(indent, ' ', false, Json::error_handler_t::replace);
}

const Json& JsonMember(const Json& json, std::string_view member) {
  static const Json none;
  if (!json.is_object()) return none;
  const auto found = json.find(std::string(member));
  return found == json.end() ? none : *found;
}

std::string JsonText(const Json& json, std::string_view member, std::string_view otherwise) {
  const Json& value = JsonMember(json, member);
  return value.is_string() ? value.get<std::string>() : std::string(otherwise);
}

int JsonInt(const Json& json, std::string_view member, int otherwise) {
  const Json& value = JsonMember(json, member);
  if (!value.is_number()) return otherwise;
  const double number = value.get<double>();
  return number >= INT_MIN && number <= INT_MAX ? static_cast<int>(number) : otherwise;
}

float JsonFloat(const Json& json, std::string_view member, float otherwise) {
  const Json& value = JsonMember(json, member);
  return value.is_number() ? value.get<float>() : otherwise;
}

bool JsonBool(const Json& json, std::string_view member, bool otherwise) {
  const Json& value = JsonMember(json, member);
  return value.is_boolean() ? value.get<bool>() : otherwise;
}

double ForJson(float value) {
  return ParseDouble(ToText(value)).value_or(0);
}

}  // namespace engine
