// A date and time as the player's clock shows it, without a time zone. The default one is the earliest there is.
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class DateTime {
 public:
  struct Parts {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, millisecond = 0;
  };

  DateTime() = default;
  explicit DateTime(const Parts& parts);
  static std::optional<DateTime> Parse(std::string_view text);  // "2031-05-09T17:04:59", sortable as text
  std::string ToText() const;                                   // the same form

  Parts GetParts() const;
  DateTime Date() const;  // the same day at 00:00
  int DayOfYear() const;  // from 1

  DateTime PlusHours(double hours) const;
  DateTime PlusDays(int days) const { return PlusHours(days * 24.0); }
  double HoursSince(DateTime earlier) const;
  auto operator<=>(const DateTime&) const = default;

 private:
  int64_t milliseconds_ = 0;  // since the start of the year 1
};

}  // namespace engine
