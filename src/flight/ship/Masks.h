// The sets of layers that the rays of the flight are cast against.
#pragma once

#include "physics/Layers.h"

namespace game {

struct Masks {
  static constexpr engine::LayerMask groundLayerMask = engine::Layers::Mask(engine::Layers::kGround);
  static constexpr engine::LayerMask hullLayerMask = engine::Layers::Mask(engine::Layers::kHull);
  static constexpr engine::LayerMask hullGroundLayerMask = hullLayerMask | groundLayerMask;
  static constexpr engine::LayerMask hullGroundShieldLayerMask =
      hullGroundLayerMask | engine::Layers::Mask(engine::Layers::kEnergyShield);
};

}  // namespace game
