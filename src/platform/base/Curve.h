// A smooth curve through keyframes, as data: fades, flicker, growth.
#pragma once

#include <vector>

namespace engine {

class Curve {
 public:
  struct Key {
    float time = 0;
    float value = 0;
    float slopeIn = 0;   // rise per unit of time with which the curve arrives
    float slopeOut = 0;  // and with which it goes on
  };

  Curve() = default;
  explicit Curve(std::vector<Key> keys);  // in any order

  static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);
  static Curve Line(float startTime, float startValue, float endTime, float endValue);

  float At(float time) const;  // before the first key and after the last one: their values; 0 without keys
  const std::vector<Key>& Keys() const { return keys_; }

 private:
  std::vector<Key> keys_;
};

}  // namespace engine
