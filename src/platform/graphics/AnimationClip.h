// A movement that can be played on any model whose parts have the right names: places, turns and sizes over time.
#pragma once

#include "base/Math.h"

namespace engine {

class AnimationClip {
 public:
  template <class T>
  struct Key {
    float time;
    T value;
  };
  // One part, found below the model by its path "turret/barrel"; an empty path is the model itself. Channels without
  // keys are left alone.
  struct Track {
    std::string path;
    std::vector<Key<Vec3>> positions;  // local, each list in the order of time
    std::vector<Key<Vec3>> angles;     // local Euler degrees; the short way from key to key
    std::vector<Key<Vec3>> scales;
  };

  std::string name;
  std::vector<Track> tracks;
  bool loop = false;

  float Length() const;

  // Between two keys in a straight line; before the first and after the last as these are.
  static Vec3 At(const std::vector<Key<Vec3>>& keys, float time);
  static Quat TurnAt(const std::vector<Key<Vec3>>& angles, float time);
};

using AnimationClipPtr = std::shared_ptr<const AnimationClip>;

}  // namespace engine
