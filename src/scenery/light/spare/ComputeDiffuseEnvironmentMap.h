// A tool for preparing assets: works out from a cube map how much light a dull surface gets from each side. Every pixel
// meets every other, so it is for small maps only.
#pragma once

#include "graphics/CubeTexture.h"
#include "graphics/Material.h"
#include "scene/Behaviour.h"

namespace game {

class ComputeDiffuseEnvironmentMap : public engine::Behaviour {
  BEHAVIOUR(ComputeDiffuseEnvironmentMap, Behaviour)

 public:
  struct Pixel {
    int face, x, y;
  };

  void ComputeConvolution(const engine::CubeTexturePtr& source);  // the result is "_CubeL" of all `mat`
  static engine::CubeTexturePtr computeFilteredCubeMap(const engine::CubeTexture& source);
  static engine::Vec3 getDirection(int face, int i, int j, int size);  // to a cube of side 1

  // For seams: the pixels all get their mean.
  static void setFaceAverage(engine::CubeTexture& map, Pixel a, Pixel b) { Average(map, {a, b}); }
  static void setCornerAverage(engine::CubeTexture& map, Pixel a, Pixel b, Pixel c) { Average(map, {a, b, c}); }

  void OnDisable() override { filteredCubeMap = nullptr; }

  std::vector<engine::MaterialPtr> mat;
  engine::CubeTexturePtr filteredCubeMap;

 private:
  static std::vector<Pixel> PixelsOf(const engine::CubeTexture& map);
  static void Average(engine::CubeTexture& map, std::initializer_list<Pixel> pixels);
};

}  // namespace game
