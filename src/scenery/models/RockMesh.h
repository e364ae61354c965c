// Asteroids for the shader "rock": balls dented by noise, with flat facets. A mesh can hold a whole belt of them.
#pragma once

#include "graphics/Mesh.h"

namespace game {

struct RockShape {
  engine::Vec3 radii{1};
  int splits = 1;       // 20 * 4^splits triangles: 1 from afar, 3 near
  float rough = 0.35f;  // depth of the dents, as a share of the radius
  float flat = 1;       // cut level above this share of its height, for buildings to stand on
  uint32_t seed = 0;
};

// Adds one rock to the mesh, at the place that the matrix says.
void AddRock(engine::Mesh& mesh, const RockShape& rock, const engine::Mat4& place = engine::Mat4(1));

}  // namespace game
