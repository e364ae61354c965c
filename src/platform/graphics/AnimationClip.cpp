/*
 * Turns a time into a place, size or turn by finding the keys around it and blending them. The
 * keys must be in order of time, and there must be at least one, so callers skip empty channels
 * first.
 */
#include "graphics/AnimationClip.h"

namespace engine {
namespace {

using Keys = std::vector<AnimationClip::Key<Vec3>>;

struct Between {
  size_t from, to;
  float share;
};

Between Find(const Keys& keys, float time) {
  // Finds the first key later than time: with keys at 0, 2 and 4, time 3 gives from 1, to 2 and
  // share 0.5. The divisor below cannot be zero, even with two keys at one time, since keys[to] is
  // later than time and keys[to - 1] is not.
  const auto next = std::ranges::upper_bound(keys, time, {}, &AnimationClip::Key<Vec3>::time);
  if (next == keys.begin()) return {0, 0, 0};
  if (next == keys.end()) return {keys.size() - 1, keys.size() - 1, 0};
  const size_t to = size_t(next - keys.begin());
  return {to - 1, to, (time - keys[to - 1].time) / (keys[to].time - keys[to - 1].time)};
}

}  // namespace

float AnimationClip::Length() const {
  float length = 0;
  for (const Track& track : tracks) {
    for (const Keys* keys : {&track.positions, &track.angles, &track.scales}) {
      if (!keys->empty()) length = std::max(length, keys->back().time);
    }
  }
  return length;
}

Vec3 AnimationClip::At(const Keys& keys, float time) {
  const Between at = Find(keys, time);
  return engine::Lerp(keys[at.from].value, keys[at.to].value, at.share);
}

Quat AnimationClip::TurnAt(const Keys& angles, float time) {
  const Between at = Find(angles, time);
  // Blending quaternions goes from 350 to 10 degrees about one axis in 20 degrees; blending the
  // angles would go back through 340.
  return glm::slerp(FromEuler(angles[at.from].value), FromEuler(angles[at.to].value), at.share);
}

}  // namespace engine
