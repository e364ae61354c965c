/*
 * For each pixel of the result, takes a weighted mean of all source pixels in the half of space
 * its direction faces. ComputeConvolution gives the map to the materials, while the static
 * functions work on their own. The cost grows with the fourth power of the size: 16 a side means
 * 1536 pixels and about 2.4 million pairs.
 */
#include "scenery/light/spare/ComputeDiffuseEnvironmentMap.h"

#include "base/Log.h"

namespace game {

using engine::CubeTexture;
using engine::Vec3;
using engine::Vec4;

BEHAVIOUR_TABLE(ComputeDiffuseEnvironmentMap) {
  table.Fields<&ComputeDiffuseEnvironmentMap::mat>();
}

void ComputeDiffuseEnvironmentMap::ComputeConvolution(const engine::CubeTexturePtr& source) {
  // Without a source, the earlier result and the materials stay untouched.
  if (!source) return engine::Log::Error("_Cube == null on material: " + (mat.empty() || !mat[0] ? "" : mat[0]->name));
  filteredCubeMap = computeFilteredCubeMap(*source);
  for (const engine::MaterialPtr& material : mat)
    if (material) material->SetTexture("_CubeL", filteredCubeMap);
}

engine::CubeTexturePtr ComputeDiffuseEnvironmentMap::computeFilteredCubeMap(const CubeTexture& source) {
  constexpr float kWhite = 0.99f, kWeightOfWhite = 20;  // a lamp is brighter than a picture can say
  const int size = source.Size();
  const std::vector<Pixel> pixels = PixelsOf(source);
  auto result = std::make_shared<CubeTexture>(size, true);
  for (const Pixel to : pixels) {
    const Vec3 normal = glm::normalize(getDirection(to.face, to.x, to.y, size));
    Vec4 sum(0);
    float weights = 0;
    for (const Pixel from : pixels) {
      const engine::Color color = source.GetFacePixel(from.face, from.x, from.y);
      const Vec3 way = getDirection(from.face, from.x, from.y, size), toward = glm::normalize(way);
      // The first part is the share of the view a pixel fills: its tilt against the face's axis
      // over the squared distance. The middle of a face gets 4, a cube corner about 0.77. Index 1
      // in a grid of 3 is the centre, which yields that axis.
      float weight = glm::dot(glm::normalize(getDirection(from.face, 1, 1, 3)), toward) / glm::dot(way, way) *
                     std::max(0.0f, glm::dot(normal, toward));
      if (std::min({color.r, color.g, color.b}) > kWhite) weight *= kWeightOfWhite;
      sum += color.AsVec4() * weight;
      // The raised weight of white counts here too, so a map of one colour keeps that colour.
      weights += weight;
    }
    // Never zero, since the pixel straight along the normal always adds weight.
    sum /= weights;
    result->SetFacePixel(to.face, to.x, to.y, {sum.x, sum.y, sum.z, sum.w});
  }
  result->Publish();
  return result;
}

Vec3 ComputeDiffuseEnvironmentMap::getDirection(int face, int i, int j, int size) {
  if (face < 0 || face >= CubeTexture::kFaces) return Vec3(0);
  // Aims at pixel centres: with size 4, u runs from -0.375 to 0.375.
  const float u = (float(i) + 0.5f) / float(size) - 0.5f, v = (float(j) + 0.5f) / float(size) - 0.5f;
  const Vec3 byFace[] = {{0.5f, -v, -u}, {-0.5f, -v, u}, {u, 0.5f, v}, {u, -0.5f, -v}, {u, -v, 0.5f}, {-u, -v, -0.5f}};
  return byFace[face];
}

auto ComputeDiffuseEnvironmentMap::PixelsOf(const CubeTexture& map) -> std::vector<Pixel> {
  std::vector<Pixel> pixels;
  for (int face = 0; face < CubeTexture::kFaces; ++face)
    for (int i = 0; i < map.Size() * map.Size(); ++i) pixels.push_back({face, i % map.Size(), i / map.Size()});
  return pixels;
}

void ComputeDiffuseEnvironmentMap::Average(CubeTexture& map, std::initializer_list<Pixel> pixels) {
  // The mean is complete before the first pixel is written, so all get the same value.
  Vec4 mean(0);
  for (const Pixel pixel : pixels)
    mean += map.GetFacePixel(pixel.face, pixel.x, pixel.y).AsVec4() / float(pixels.size());
  for (const Pixel pixel : pixels) map.SetFacePixel(pixel.face, pixel.x, pixel.y, {mean.x, mean.y, mean.z, mean.w});
}

}  // namespace game
