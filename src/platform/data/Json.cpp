/*
 * Parses, reads and writes JSON so that unfit input gives a fallback instead of an exception.
 * ParseJson measures the raw text before the library sees it. The lookups by name go through
 * JsonMember, which also notes the member in JsonUse, and then through the JsonAs functions, which
 * check the kind. JsonMember, JsonItems and JsonMembers hand out references, so the value must
 * stay alive and unchanged while they are in use.
 */
#include "data/Json.h"

#include <climits>
#include <nlohmann/json.hpp>

#include "base/Numbers.h"
#include "data/JsonUse.h"

namespace engine {
namespace {

// Values are copied and written by recursion, and each member is compared with all before it.
bool IsWithinLimits(std::string_view text) {
  std::vector<int> members;  // of each array and object that is open
  bool isInText = false;
  for (size_t i = 0; i < text.size(); ++i) {
    const char c = text[i];
    if (c == '"') isInText = !isInText;
    if (isInText) {
      // Skips the escaped character, so the inner quote in "a\"b" does not end the text.
      if (c == '\\') ++i;
      continue;
    }
    if (c == '[' || c == '{') members.push_back(0);
    // A stray closing bracket ends here, so pop_back below never meets an empty list. Whether
    // brackets match is left to the parser.
    if (members.empty()) continue;
    // Colons count members: {"a":[1,2],"b":{}} reaches depth 2 and 2 members. Depth 64 and 1000
    // members still pass. Items of an array are not counted.
    if (int(members.size()) > kDeepestJson || (c == ':' && ++members.back() > kMostJsonMembers)) return false;
    if (c == ']' || c == '}') members.pop_back();
  }
  return true;
}

}  // namespace

std::optional<Json> ParseJson(std::string_view text) {
  if (!IsWithinLimits(text)) return std::nullopt;
  // `false` turns exceptions off; bad text then comes back as a discarded value.
  Json json = Json::parse(text, nullptr, false);
  return json.is_discarded() ? std::nullopt : std::optional(std::move(json));
}

std::shared_ptr<const Json> ReadJson(std::string_view text) {
  return std::make_shared<const Json>(ParseJson(text).value_or(Json()));
}

std::string WriteJson(const Json& json, int indent) {
  // `replace` writes a replacement character for invalid UTF-8, where the default would throw.
  return json.dump(indent, ' ', false, Json::error_handler_t::replace);
}

const Json& JsonMember(const Json& json, std::string_view member) {
  // Static, because callers get a reference to it that must outlive this call.
  static const Json none;
  if (!json.is_object()) return none;
  const auto found = json.find(std::string(member));
  if (found == json.end()) return none;
  JsonUse::Note(*found);
  return *found;
}

std::string JsonText(const Json& json, std::string_view member, std::string_view otherwise) {
  return JsonAsText(JsonMember(json, member), otherwise);
}

int JsonInt(const Json& json, std::string_view member, int otherwise) {
  return JsonAsInt(JsonMember(json, member), otherwise);
}

float JsonFloat(const Json& json, std::string_view member, float otherwise) {
  return JsonAsFloat(JsonMember(json, member), otherwise);
}

bool JsonBool(const Json& json, std::string_view member, bool otherwise) {
  return JsonAsBool(JsonMember(json, member), otherwise);
}

JsonKind KindOfJson(const Json& value) {
  if (value.is_object()) return JsonKind::object;
  if (value.is_array()) return JsonKind::array;
  if (value.is_string()) return JsonKind::text;
  if (value.is_number()) return JsonKind::number;
  return value.is_boolean() ? JsonKind::boolean : JsonKind::null;
}

std::string JsonAsText(const Json& value, std::string_view otherwise) {
  return value.is_string() ? value.get<std::string>() : std::string(otherwise);
}

int JsonAsInt(const Json& value, int otherwise) {
  if (!value.is_number()) return otherwise;
  const double number = value.get<double>();
  // The range is checked before the cast, which would be undefined outside it: 2.9 gives 2, while
  // 3e9 gives `otherwise`.
  return number >= INT_MIN && number <= INT_MAX ? static_cast<int>(number) : otherwise;
}

float JsonAsFloat(const Json& value, float otherwise) {
  if (!value.is_number()) return otherwise;
  const double number = value.get<double>();
  // 1e39 is a valid double but beyond the largest float, about 3.4e38, so it gives `otherwise`.
  return std::abs(number) <= std::numeric_limits<float>::max() ? static_cast<float>(number) : otherwise;
}

bool JsonAsBool(const Json& value, bool otherwise) {
  return value.is_boolean() ? value.get<bool>() : otherwise;
}

std::vector<std::reference_wrapper<const Json>> JsonItems(const Json& array) {
  if (!array.is_array()) return {};
  return {array.begin(), array.end()};
}

std::vector<JsonEntry> JsonMembers(const Json& object) {
  std::vector<JsonEntry> members;
  if (!object.is_object()) return members;
  for (auto member = object.begin(); member != object.end(); ++member) members.push_back({member.key(), *member});
  return members;
}

std::vector<float> JsonFloats(const Json& array) {
  std::vector<float> numbers;
  // An unfit item still takes its place, so positions hold: [1, "x", 3] gives 1, 0, 3.
  for (const Json& item : JsonItems(array)) numbers.push_back(JsonAsFloat(item));
  return numbers;
}

}  // namespace engine
