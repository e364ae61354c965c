/*
 * Makes a sun from two glowing squares below one object, round rays and a thin level streak, each
 * with its own shader.
 */
#include "scenery/space/Sun.h"

#include "graphics/MeshRenderer.h"
#include "scenery/space/DrawPicture.h"

namespace game {
namespace {

using engine::Color;
using engine::SceneObject;

void AddGlare(SceneObject& sun, const char* shader, Color color, engine::Vec2 size) {
  static const engine::MeshPtr square = MakeSquare(0.5f);
  const auto material = std::make_shared<engine::Material>(shader);
  material->SetColor(color);
  material->SetVector("uSize", engine::Vec4(size, 0, 0));
  auto& renderer = SceneObject::Create(shader, &sun).Add<engine::MeshRenderer>();
  renderer.mesh = square;
  // The shared square is small and the size goes to the shader, so the margin has to account for
  // the full width.
  renderer.margin = size.x;
  renderer.SetMaterial(material);
}

}  // namespace

SceneObject& CreateSun(float size, SceneObject* parent) {
  SceneObject& sun = SceneObject::Create("Sun", parent);
  AddGlare(sun, "sun_rays", Color::Hex(0xFFC890), {size, size});
  // A sun of size 850 gets a streak of 1870 by 17.
  AddGlare(sun, "streak", Color::Hex(0x4A7CFF, 0.8f), {size * 2.2f, size * 0.02f});
  return sun;
}

}  // namespace game
