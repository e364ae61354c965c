// The values of one line of the universe's description: "id=P1 distance=1000 icon=earth". Enums go by their names,
// vectors and colours are numbers joined by ",". A value that cannot be read is an error line and changes nothing.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "base/EnumNames.h"
#include "base/Math.h"

namespace game {

class WorldFields {
 public:
  WorldFields(std::string_view line, std::string place);

  template <class T>
  WorldFields& operator()(std::string_view name, T& value) {
    const auto found = values_.find(name);
    if (found == values_.end()) return *this;
    if (!Parse(found->second, value)) Report(fmt::format("{} cannot be {}", name, found->second));
    values_.erase(found);
    return *this;
  }
  void ReportUnknown() const;  // after all that the action knows were taken

 private:
  void Report(const std::string& fault) const;
  static bool Parse(std::string_view text, std::string& value);
  static bool Parse(std::string_view text, float& value);
  static bool Parse(std::string_view text, bool& value);
  static bool Parse(std::string_view text, engine::Vec3& value);
  static bool Parse(std::string_view text, engine::Color& value);
  template <engine::NamedEnum E>
  static bool Parse(std::string_view text, E& value) {
    const auto found = engine::EnumByName<E>(text);
    value = found.value_or(value);
    return found.has_value();
  }

  std::string place_;
  std::map<std::string_view, std::string_view> values_;
};

}  // namespace game
