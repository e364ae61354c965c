// JSON that keeps the order of members. Reading needs this header only; whoever builds or changes values includes
// <nlohmann/json.hpp> in the .cpp file, which takes several seconds to compile.
//
//   const std::shared_ptr<const Json> file = ReadJson(text);
//   for (const auto& [name, ship] : JsonMembers(JsonMember(*file, "ships"))) Add(name, JsonFloat(ship, "speed", 150));
#pragma once

#include <functional>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

using Json = nlohmann::ordered_json;

// A text beyond these limits counts as no JSON.
inline constexpr int kDeepestJson = 64, kMostJsonMembers = 1000;  // members of one object

std::optional<Json> ParseJson(std::string_view text);         // none when it is no JSON
std::shared_ptr<const Json> ReadJson(std::string_view text);  // a null value when it is no JSON
std::string WriteJson(const Json& json, int indent = -1);     // on one line without an indent

// The member of an object, if it is there and of that kind; `otherwise` in every other case, also when `json` is no
// object at all.
std::string JsonText(const Json& json, std::string_view member, std::string_view otherwise = "");
int JsonInt(const Json& json, std::string_view member, int otherwise = 0);
float JsonFloat(const Json& json, std::string_view member, float otherwise = 0);
bool JsonBool(const Json& json, std::string_view member, bool otherwise = false);
const Json& JsonMember(const Json& json, std::string_view member);  // a null value when missing

// A value itself, if it is of that kind.
enum class JsonKind { null, boolean, number, text, array, object };
JsonKind KindOfJson(const Json& value);
std::string JsonAsText(const Json& value, std::string_view otherwise = "");
int JsonAsInt(const Json& value, int otherwise = 0);
float JsonAsFloat(const Json& value, float otherwise = 0);
bool JsonAsBool(const Json& value, bool otherwise = false);

// What an array or an object holds, in the order of the text; nothing for a value of another kind.
struct JsonEntry {
  const std::string& name;
  const Json& value;
};
std::vector<std::reference_wrapper<const Json>> JsonItems(const Json& array);
std::vector<JsonEntry> JsonMembers(const Json& object);
std::vector<float> JsonFloats(const Json& array);  // 0 for what is no number

}  // namespace engine
