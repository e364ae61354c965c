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
  rt->SetPixels(std::vector<uint8_t>(size_t(res) * res * 4, 255));
}

std::optional<glm::ivec2> Lightmap::PixelOf(engine::Vec3 position) {
  constexpr float kHalf = 3000, kMargin = 50;
  if (!rt) Init();
  if (std::abs(position.x) > kHalf - kMargin || std::abs(position.z) > kHalf - kMargin) return std::nullopt;
  const auto pixel = [](float along) { return engine::ToInt(double(along + kHalf) * res / (2 * kHalf)); };
  return glm::ivec2(pixel(position.x), pixel(position.z));
}

void Lightmap::AddShadow(engine::Vec3 position) {
  std::optional<glm::ivec2> pixel = PixelOf(position);
  if (!pixel) return;
  for (const float shade : {0.4f, 0.3f, 0.5f, 0.7f}) {
    rt->SetPixel(pixel->x, pixel->y, {shade, shade, shade});
    *pixel += glm::ivec2(Weather::lightmapSunDir);
  }
}

void Lightmap::AddShadowHouse(engine::Vec3 position) {
  if (const auto pixel = PixelOf(position)) rt->SetPixel(pixel->x, pixel->y, {0.3f, 0.35f, 0.4f});
}

void Lightmap::Apply() {
  if (rt) rt->Upload();
}

}  // namespace game
