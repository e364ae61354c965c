/*
 * Create puts a camera, a square with the test material and this behaviour on one object. OnStart
 * draws the square once, turns the pixel's brightness into a shader level for GraphicQuality, and
 * removes the object with all its parts.
 */
#include "scenery/light/TestShader.h"

#include "base/Log.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Quality.h"
#include "physics/Layers.h"
#include "scenery/light/GraphicQuality.h"
#include "scenery/space/DrawPicture.h"

namespace game {

BEHAVIOUR_TABLE(TestShader) {}

void TestShader::Create() {
  engine::SceneObject& object = engine::SceneObject::Create("TestShader");
  object.SetLayer(engine::Layers::kCubemap);
  auto& camera = object.Add<engine::Camera>();
  // Disabled, so that it draws only when DrawTestPixel asks.
  camera.SetEnabled(false);
  camera.layers = engine::Layers::Mask(object.Layer());
  auto& square = object.Add<engine::MeshRenderer>();
  square.mesh = MakeSquare(1);
  square.margin = INFINITY;
  square.SetMaterial(std::make_shared<engine::Material>("detail_test"));
  object.Add<TestShader>();
}

int TestShader::DetailFor(engine::Color pixel) {
  // The three channels are added: 0.05 in each makes 0.15 and gives the full shaders, while black
  // gives the simple ones.
  return pixel.r + pixel.g + pixel.b > 0.1f ? engine::Quality::kFullShaders : engine::Quality::kSimpleShaders;
}

void TestShader::OnStart() {
  const engine::Color pixel = DrawTestPixel();
  // GraphicQuality::Change reads this whenever simple graphics are off, so a later result counts
  // only from its next call.
  GraphicQuality::maxShadersLOD = DetailFor(pixel);
  engine::Log::Info(fmt::format("TestShader color=RGBA({:.3f}, {:.3f}, {:.3f}, {:.3f}) Max Shaders LOD set to :{}",
                                pixel.r, pixel.g, pixel.b, pixel.a, GraphicQuality::maxShadersLOD));
  engine::SceneObject::Destroy(&Object());
}

// White where there is nothing to draw with, and so nothing to spare.
engine::Color TestShader::DrawTestPixel() const {
  constexpr int kPixels = 32;
  auto* const camera = Object().Get<engine::Camera>();
  if (!camera || !engine::GraphicsDevice::IsOpen()) return {};
  const auto picture = std::make_shared<engine::RenderTexture>(
      kPixels, kPixels, true, engine::Texture::Options{.wrap = engine::Texture::Wrap::repeat});
  camera->target = picture;
  camera->RenderNow();
  camera->target = nullptr;
  // The drawn picture has to be fetched from the card before GetPixel can read it.
  picture->ReadBack();
  return picture->GetPixel(5, 5);
}

}  // namespace game
