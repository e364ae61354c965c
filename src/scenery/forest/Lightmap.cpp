/*
 * Paints shadows into one texture in memory, which Apply uploads. A tree leaves a short streak,
 * while a building's triangles are projected onto the ground and filled point by point. Every
 * painted place passes through PixelOf, which creates the texture at need and turns away places
 * near the edge, so the painters need no check of their own for either.
 */
#include "scenery/forest/Lightmap.h"

#include "base/Numbers.h"
#include "graphics/Material.h"
#include "scenery/light/Weather.h"

namespace game {

void Lightmap::Init() {
  rt = std::make_shared<engine::Texture>(res, res, engine::Texture::Options{}, engine::Color{});
  engine::Material::SetGlobalTexture("_Shadows", rt);
}

void Lightmap::Clear() {
  if (!rt) return Init();
  // Four bytes a pixel, all at 255: white, so no shade anywhere.
  rt->SetPixels(std::vector<uint8_t>(size_t(res) * res * 4, 255));
}

std::optional<glm::ivec2> Lightmap::PixelOf(engine::Vec3 position) {
  // The margin is about 8.5 pixels wide and leaves room for a tree's streak, which runs on from
  // its first pixel without another check.
  constexpr float kHalf = 3000, kMargin = 50;
  if (!rt) Init();
  if (std::abs(position.x) > kHalf - kMargin || std::abs(position.z) > kHalf - kMargin) return std::nullopt;
  // The middle of the ground, 0, falls on pixel 3000 * 1024 / 6000 = 512.
  const auto pixel = [](float along) { return engine::ToInt(double(along + kHalf) * res / (2 * kHalf)); };
  return glm::ivec2(pixel(position.x), pixel(position.z));
}

void Lightmap::AddShadow(engine::Vec3 position) {
  std::optional<glm::ivec2> pixel = PixelOf(position);
  if (!pixel) return;
  // Each step follows the sun's direction cut to whole pixels; if both parts were below 1, all
  // four shades would land on one pixel and the last would stay.
  for (const float shade : {0.4f, 0.3f, 0.5f, 0.7f}) {
    rt->SetPixel(pixel->x, pixel->y, {shade, shade, shade});
    *pixel += glm::ivec2(Weather::lightmapSunDir);
  }
}

void Lightmap::AddShadowHouse(engine::Vec3 position) {
  if (const auto pixel = PixelOf(position)) rt->SetPixel(pixel->x, pixel->y, {0.3f, 0.35f, 0.4f});
}

void Lightmap::AddShadowMesh(const engine::Mesh& mesh, const engine::Transform& place, float ground) {
  constexpr float kLowestCaster = 3, kLowestSun = 0.1f;  // streets throw none, and no shadow is endless
  if (!Weather::sun) return;
  // The slant is the way a shadow moves for each unit of height: light along (0.6, -0.8, 0) gives
  // (0.75, -1, 0), so a corner 10 above the ground lands 7.5 aside. With the sun lower than 0.1,
  // the divisor stays at 0.1.
  const engine::Vec3 light = Weather::sun->Place().Forward(), slant = light / std::max(-light.y, kLowestSun);
  const auto onGround = [&](engine::Vec3 corner) { return corner + slant * std::max(corner.y - ground, 0.0f); };
  for (const std::vector<uint32_t>& part : mesh.submeshes) {
    for (size_t t = 0; t + 2 < part.size(); t += 3) {
      const auto corner = [&](size_t i) { return place.PointToWorld(mesh.positions[part[t + i]]); };
      const engine::Vec3 a = corner(0), b = corner(1), c = corner(2);
      const bool facesSun = glm::dot(glm::cross(b - a, c - a), light) < 0;  // the others lie behind these
      if (facesSun && std::max({a.y, b.y, c.y}) > ground + kLowestCaster)
        ShadeTriangle(onGround(a), onGround(b), onGround(c));
    }
  }
}

// By points that stand two thirds of a pixel apart.
void Lightmap::ShadeTriangle(engine::Vec3 a, engine::Vec3 b, engine::Vec3 c) {
  // An edge of 60 units is 10.24 pixels long and gets 16 steps. The added 1 keeps an edge of no
  // length from causing a division by zero.
  const auto stepsAlong = [](engine::Vec3 edge) { return std::floor(glm::length(edge) * mul * 1.5f) + 1; };
  const float toB = stepsAlong(b - a), toC = stepsAlong(c - a);
  // The two shares may sum to 1 at most, which keeps the points inside the triangle.
  for (float i = 0; i <= toB; ++i)
    for (float j = 0; i / toB + j / toC <= 1; ++j) AddShadowHouse(a + (b - a) * (i / toB) + (c - a) * (j / toC));
}

void Lightmap::Apply() {
  if (rt) rt->Upload();
}

}  // namespace game
