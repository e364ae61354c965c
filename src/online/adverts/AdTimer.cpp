/*
 * Measures the time since the last advert against delaySec. Showing and loading have separate
 * times, which Set brings together and PostponeLoading parts.
 */
#include "online/adverts/AdTimer.h"

#include "base/Clock.h"
#include "core/services/SaveWrapper.h"
#include "online/adverts/AdsConfig.h"

namespace game {

using engine::Clock;
using engine::DateTime;

namespace {

double SecondsSinceAdvert(DateTime time) {
  // Rounding to whole milliseconds removes the error of the fraction of an hour: 0.5 h gives
  // 1,800,000 ms, so exactly 1800 s.
  return std::round(Clock::Now().HoursSince(time) * 3'600'000) / 1000;  // the clock counts milliseconds
}

double LoadingMarginSec() {
  return AdsConfig::testMode ? 10 : 60;
}

}  // namespace

double AdTimer::RemainingSec() const {
  return delaySec - SecondsSinceAdvert(lastShowTime);
}

bool AdTimer::WantsLoading() const {
  // With a delay of 300 s and a margin of 60 s, loading begins once more than 240 s have passed.
  return SecondsSinceAdvert(lastShowTime4request) > delaySec - LoadingMarginSec();
}

bool AdTimer::IsNearlyDue() const {
  return RemainingSec() < LoadingMarginSec();
}

void AdTimer::Restart() {
  Set(Clock::Now());
}

void AdTimer::PostponeLoading() {
  // Only the loading waits anew; when the next advert may be shown does not change.
  lastShowTime4request = Clock::Now();
}

void AdTimer::Expire() {
  Set(Clock::Now().PlusDays(-1));
}

void AdTimer::Store() const {
  SaveWrapper::SetString(key, lastShowTime.ToText());
  SaveWrapper::Save();
}

void AdTimer::Restore() {
  if (AdsConfig::testMode || !SaveWrapper::HasKey(key)) return Expire();
  Set(DateTime::Parse(SaveWrapper::GetString(key)).value_or(DateTime()));
}

}  // namespace game
