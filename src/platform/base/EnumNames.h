// Enums whose value names are data: text keys, resource paths and log lines are built from them. One declaration makes
// the enum and its names:
//
//   NAMED_ENUM(eWare, none, food, water, crystals = 20, ore)
//
//   class Settings {
//    public:
//     NAMED_ENUM_IN(Settings, eCheck, music, radar)   // its type name is "Settings.eCheck"
//   };
//
// A name that C++ keeps for itself is written with "_" behind it, which is no part of the name: friend_.
#pragma once

#include <concepts>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

class EnumNames {
 public:
  EnumNames(std::string_view typeName, std::string_view declaration);  // the list as it stands in the source
  EnumNames(const EnumNames&) = delete;

  const std::string& TypeName() const { return typeName_; }
  const std::vector<int>& Values() const { return values_; }  // in the order of their declaration
  bool Has(int value) const { return names_.contains(value); }
  const std::string& Name(int value) const;  // "" for a number that is no value
  std::optional<int> Find(std::string_view name) const;

  static const EnumNames* OfType(std::string_view typeName);

  // Whether all values that are given are plain decimal numbers, the only ones that are understood here.
  static consteval bool CanRead(std::string_view declaration) {
    bool inValue = false;
    for (const char c : declaration) {
      if (c == '=') inValue = true;
      if (c == ',') inValue = false;
      if (inValue && c != '=' && c != ' ' && c != '-' && (c < '0' || c > '9')) return false;
    }
    return true;
  }

 private:
  std::string typeName_;
  std::vector<int> values_;
  std::unordered_map<int, std::string> names_;
  std::map<std::string, int, std::less<>> numbers_;
};

template <class E>
concept NamedEnum = requires(E value) {
  { EnumNamesFor(value) } -> std::same_as<const EnumNames&>;
};

template <NamedEnum E>
const EnumNames& NamesOf() {
  return EnumNamesFor(E{});
}

template <NamedEnum E>
const std::string& NameOf(E value) {
  return NamesOf<E>().Name(static_cast<int>(value));
}

template <NamedEnum E>
const std::vector<E>& ValuesOf() {
  static const std::vector<E> values = [] {
    std::vector<E> all;
    for (const int value : NamesOf<E>().Values()) all.push_back(static_cast<E>(value));
    return all;
  }();
  return values;
}

template <NamedEnum E>
std::optional<E> EnumByName(std::string_view name) {
  const std::optional<int> value = NamesOf<E>().Find(name);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

template <NamedEnum E>
std::optional<E> EnumByNumber(int number) {  // for numbers from a save or a server
  return NamesOf<E>().Has(number) ? std::optional(static_cast<E>(number)) : std::nullopt;
}

}  // namespace engine

#define NAMED_ENUM_BODY(FullName, Name, Declared)                                                        \
  const ::engine::EnumNames& EnumNamesFor(Name) {                                                        \
    static_assert(::engine::EnumNames::CanRead(Declared), "values of a named enum are decimal numbers"); \
    static const ::engine::EnumNames names(FullName, Declared);                                          \
    return names;                                                                                        \
  }

#define NAMED_ENUM(Name, ...)                                                                           \
  enum class Name : int { __VA_ARGS__ };                                                                \
  inline NAMED_ENUM_BODY(#Name, Name, #__VA_ARGS__) inline const ::engine::EnumNames& names_of_##Name = \
      EnumNamesFor(Name{});

#define NAMED_ENUM_IN(Class, Name, ...)                                                           \
  enum class Name : int { __VA_ARGS__ };                                                          \
  friend NAMED_ENUM_BODY(#Class "." #Name, Name,                                                  \
                         #__VA_ARGS__) static inline const ::engine::EnumNames& names_of_##Name = \
      EnumNamesFor(Name{});
