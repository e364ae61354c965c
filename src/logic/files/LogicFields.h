// The values of campaign actions and conditions as campaign files hold them: fields joined by a separator, lists inside
// a field joined by "@". Files come from other players, too: a field that is missing, or stands for nothing, leaves its
// value as it was.
#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/EnumNames.h"
#include "base/Numbers.h"
#include "base/Text.h"
#include "logic/files/SavedEnum.h"
#include "state/saves/SaveFields.h"

namespace game {

constexpr char kListSeparator = '@';

inline bool HasSeparator(std::string_view text) {
  return text.find_first_of(";|@") != std::string_view::npos;
}

inline std::string FieldText(const std::string& value) {
  return value;
}
inline std::string FieldText(int value) {
  return engine::ToText(value);
}
inline std::string FieldText(bool value) {
  return value ? "1" : "0";
}
template <class E>
requires std::is_enum_v<E> std::string FieldText(E value) {
  return engine::ToText(int(value));
}
template <class E>
std::string FieldText(const SavedEnum<E>& value) {
  return engine::ToText(value.Number());
}
template <class T>
std::string FieldText(const std::vector<T>& list) {
  std::string text;
  for (const T& item : list) {
    if (!text.empty()) text += kListSeparator;
    text += FieldText(item);
  }
  return text;
}

// Ids and names go on into saves, where separators would shift all that follows.
inline void ReadField(std::string_view text, std::string& value) {
  value = WithoutSeparators(std::string(text));
}
inline void ReadField(std::string_view text, int& value) {
  value = engine::IntOr(text, value);
}
inline void ReadField(std::string_view text, bool& value) {
  value = engine::IntOr(text, value) != 0;
}
template <engine::NamedEnum E>
void ReadField(std::string_view text, E& value) {
  if (const auto number = engine::ParseInt(text)) value = engine::EnumByNumber<E>(*number).value_or(value);
}
template <engine::NamedEnum E>
void ReadField(std::string_view text, SavedEnum<E>& value) {
  if (const auto number = engine::ParseInt(text)) value.Read(*number);
}
// Lists stand side by side, so each item keeps its place, whatever its number says.
template <class T>
void ReadField(std::string_view text, std::vector<T>& list) {
  list.clear();
  if (text.empty()) return;
  for (const std::string_view item : engine::Split(text, kListSeparator)) list.push_back(T(engine::IntOr(item, 0)));
}

template <class... Values>
std::string JoinFields(char separator, const Values&... values) {
  return engine::Join({FieldText(values)...}, {&separator, 1});
}

template <class... Values>
void ReadFields(std::string_view save, char separator, Values&... values) {
  const std::vector<std::string_view> fields = engine::Split(save, separator);
  size_t next = 0;
  const auto read = [&](auto& value) {
    if (next < fields.size()) ReadField(fields[next], value);
    ++next;
  };
  (read(values), ...);
}

}  // namespace game
