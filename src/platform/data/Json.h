// JSON that keeps the order of members. This header only names the type; whoever looks inside a value includes
// <nlohmann/json.hpp> in the .cpp file.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

using Json = nlohmann::ordered_json;

std::optional<Json> ParseJson(std::string_view text);      // none when it is no JSON
std::string WriteJson(const Json& json, int indent = -1);  // on one line without an indent

// The member of an object, if it is there and of that kind; `otherwise` in every other case, also when `json` is no
// object at all.
std::string JsonText(const Json& json, std::string_view member, std::string_view otherwise = "");
int JsonInt(const Json& json, std::string_view member, int otherwise = 0);
float JsonFloat(const Json& json, std::string_view member, float otherwise = 0);
bool JsonBool(const Json& json, std::string_view member, bool otherwise = false);
const Json& JsonMember(const Json& json, std::string_view member);  // a null value when missing

double ForJson(float value);  // written by WriteJson with the digits of the float: 0.1, not 0.10000000149

}  // namespace engine
