// Gives each generated ring its look, the same one on the map and in the sky.
#pragma once

#include "base/Xorshift.h"

namespace engine {
class Material;
}

namespace game {

class SpaceLocation;

class UniverseCreator {
 public:
  static void SetSeed(int systemId, int planetId, int moonId, int offset);
  static void UpdateRingMaterial(const SpaceLocation& location, engine::Material& mat);

 private:
  static inline engine::Xorshift rnd{1};
};

}  // namespace game
