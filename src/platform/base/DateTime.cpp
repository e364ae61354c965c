/*
 * Turns calendar parts into one count of milliseconds since the start of year 1 and back.
 * Comparing and adding work on that count alone, and only GetParts, on which ToText, Date and
 * DayOfYear rest, goes back to the calendar. The constructor and PlusHours clamp to the years 1 to
 * 9999.
 */
#include "base/DateTime.h"

#include <chrono>

#include "base/Numbers.h"

namespace engine {
namespace {

using std::chrono::days;
using std::chrono::milliseconds;
using std::chrono::sys_days;

constexpr double kHour = 3600000;
constexpr sys_days kFirstDay = std::chrono::year(1) / 1 / 1;
constexpr sys_days kLastDay = std::chrono::year(9999) / 12 / 31;
constexpr int64_t kLastMillisecond = milliseconds(kLastDay - kFirstDay + days(1)).count() - 1;

std::chrono::year_month_day CalendarDay(const DateTime::Parts& parts) {
  return {std::chrono::year(parts.year), std::chrono::month(static_cast<unsigned>(parts.month)),
          std::chrono::day(static_cast<unsigned>(parts.day))};
}

}  // namespace

DateTime::DateTime(const Parts& parts) {
  const milliseconds date = sys_days(CalendarDay(parts)) - kFirstDay;
  // Parts that are too large carry over: hour 25 becomes 01:00 of the next day.
  const int64_t seconds = (parts.hour * 60 + parts.minute) * 60 + parts.second;
  milliseconds_ = std::clamp<int64_t>(date.count() + seconds * 1000 + parts.millisecond, 0, kLastMillisecond);
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  constexpr std::string_view kForm = "0000-00-00T00:00:00";
  if (text.size() != kForm.size()) return std::nullopt;
  for (size_t i = 0; i < kForm.size(); ++i) {
    const bool isDigit = text[i] >= '0' && text[i] <= '9';
    // A 0 in the form stands for any digit; other characters must match exactly.
    if (kForm[i] == '0' ? !isDigit : text[i] != kForm[i]) return std::nullopt;
  }
  const auto number = [&](size_t start, size_t length) { return IntOr(text.substr(start, length), 0); };
  const Parts parts{number(0, 4), number(5, 2), number(8, 2), number(11, 2), number(14, 2), number(17, 2)};
  // Checked before the constructor is used, which would carry or clamp instead of refusing. The
  // calendar accepts a year 0, hence the test of its own; ok() refuses a 30 February.
  const bool exists =
      parts.year > 0 && CalendarDay(parts).ok() && parts.hour < 24 && parts.minute < 60 && parts.second < 60;
  return exists ? std::optional(DateTime(parts)) : std::nullopt;
}

std::string DateTime::ToText() const {
  const Parts p = GetParts();
  return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", p.year, p.month, p.day, p.hour, p.minute, p.second);
}

DateTime::Parts DateTime::GetParts() const {
  const milliseconds all(milliseconds_);
  const days wholeDays = std::chrono::floor<days>(all);
  const std::chrono::year_month_day date(kFirstDay + wholeDays);
  const std::chrono::hh_mm_ss time(all - wholeDays);
  return {static_cast<int>(date.year()),
          static_cast<int>(static_cast<unsigned>(date.month())),
          static_cast<int>(static_cast<unsigned>(date.day())),
          static_cast<int>(time.hours().count()),
          static_cast<int>(time.minutes().count()),
          static_cast<int>(time.seconds().count()),
          static_cast<int>(time.subseconds().count())};
}

DateTime DateTime::Date() const {
  const Parts parts = GetParts();
  return DateTime(Parts{parts.year, parts.month, parts.day});
}

int DateTime::DayOfYear() const {
  const DateTime newYear(Parts{GetParts().year});
  // For 1 February at 06:00, 750 hours have passed: 750 / 24 = 31.25, cut to 31, plus 1 gives day
  // 32.
  return static_cast<int>(HoursSince(newYear) / 24) + 1;
}

DateTime DateTime::PlusHours(double hours) const {
  // Rounded to whole milliseconds. The count stays far below 2^53, so a double holds it exactly.
  const double sum = static_cast<double>(milliseconds_) + std::round(hours * kHour);
  DateTime later;
  // Clamped while still a double, since a huge sum would not fit into int64_t.
  later.milliseconds_ = static_cast<int64_t>(std::clamp(sum, 0.0, static_cast<double>(kLastMillisecond)));
  return later;
}

double DateTime::HoursSince(DateTime earlier) const {
  return static_cast<double>(milliseconds_ - earlier.milliseconds_) / kHour;
}

}  // namespace engine
