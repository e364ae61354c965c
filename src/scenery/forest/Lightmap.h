// The shadows of trees and buildings on the ground: one picture over the square from -3000 to 3000, "_Shadows" in
// shaders. A shadow replaces what its pixels held, and shows from the next Apply on.
#pragma once

#include "graphics/Mesh.h"
#include "graphics/Texture.h"
#include "scene/Transform.h"

namespace game {

class Lightmap {
 public:
  static constexpr int res = 1024;
  static constexpr float mul = res / 6000.0f;  // pixels a unit

  static void Init();
  static void Clear();
  static void AddShadow(engine::Vec3 position);       // of a tree: a streak away from the sun
  static void AddShadowHouse(engine::Vec3 position);  // one pixel
  // Of a building, thrown along the sunlight on level ground of that height.
  static void AddShadowMesh(const engine::Mesh& mesh, const engine::Transform& place, float ground);
  static void Apply();

 private:
  static std::optional<glm::ivec2> PixelOf(engine::Vec3 position);  // none near the edge

  static void ShadeTriangle(engine::Vec3 a, engine::Vec3 b, engine::Vec3 c);

  static inline engine::TexturePtr rt;
};

}  // namespace game
