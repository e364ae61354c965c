// The game's built-in JSON files, by path without ending ("balance/economy"). Each is read when it is first asked for,
// and kept as long as the process.
#pragma once

#include "base/EnumNames.h"
#include "data/Json.h"

namespace engine {

const Json& JsonResource(std::string_view path);  // a null value, and one error line, when it is missing or no JSON

// Tells where in these files a value stands that makes no sense: "balance/ships: ships[3].Hull.expl: ...".
void ReportInResource(const Json& value, std::string_view fault);

// The value of an enum that a text names, or `otherwise` when there is none. A name that does not exist is reported.
template <NamedEnum E>
E JsonAsEnum(const Json& text, E otherwise) {
  if (KindOfJson(text) == JsonKind::null) return otherwise;
  const std::string name = JsonAsText(text);
  const std::optional<E> value = EnumByName<E>(name);
  if (!value) ReportInResource(text, fmt::format("there is no {} \"{}\"", NamesOf<E>().TypeName(), name));
  return value.value_or(otherwise);
}
template <NamedEnum E>
E JsonEnum(const Json& data, std::string_view member, E otherwise) {
  return JsonAsEnum(JsonMember(data, member), otherwise);
}

}  // namespace engine
