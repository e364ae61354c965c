/*
 * Keeps keyframes sorted by time and joins neighbours with cubic Hermite pieces, which meet each
 * key with its value and slopes.
 */
#include "base/Curve.h"

namespace engine {

Curve::Curve(std::vector<Key> keys) : keys_(std::move(keys)) {
  std::ranges::stable_sort(keys_, {}, &Key::time);
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue) {
  return Curve({{startTime, startValue}, {endTime, endValue}});
}

Curve Curve::Line(float startTime, float startValue, float endTime, float endValue) {
  const float slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
  return Curve({{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}});
}

float Curve::At(float time) const {
  // The first key later than time, so length below is above zero. Of several keys at one time, the
  // last counts from there on.
  const auto next = std::ranges::upper_bound(keys_, time, {}, &Key::time);
  if (next == keys_.begin()) return keys_.empty() ? 0 : keys_.front().value;
  if (next == keys_.end()) return keys_.back().value;
  const Key& from = next[-1];
  const float length = next->time - from.time;
  const float t = (time - from.time) / length;
  const float rest = 1 - t;
  // With flat slopes from 0 to 10, t = 0.25 gives 0.0625 * 2.5 * 10 = 1.5625.
  return rest * rest * ((1 + 2 * t) * from.value + t * length * from.slopeOut) +
         t * t * ((1 + 2 * rest) * next->value - rest * length * next->slopeIn);
}

}  // namespace engine
