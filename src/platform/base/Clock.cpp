/*
 * Gives the local time of the system, or the fixed time once Set was called.
 */
#include "base/Clock.h"

#include <chrono>
#include <ctime>

namespace engine {
namespace {

std::optional<DateTime> fixedTime;

DateTime SystemTime() {
  using namespace std::chrono;
  const auto now = system_clock::now();
  const std::time_t seconds = system_clock::to_time_t(now);
  std::tm local{};
  localtime_r(&seconds, &local);
  // From the same reading as the seconds, so that both fit together: 1234567 ms since the epoch
  // leave 567.
  const auto milliseconds = static_cast<int>(floor<std::chrono::milliseconds>(now).time_since_epoch().count() % 1000);
  return DateTime(
      {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec, milliseconds});
}

}  // namespace

DateTime Clock::Now() {
  return fixedTime ? *fixedTime : SystemTime();
}
void Clock::Set(DateTime now) {
  fixedTime = now;
}

}  // namespace engine
