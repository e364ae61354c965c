/*
 * Waits some frames, photographs the scene into a cube map, then draws the blur box into smaller
 * maps. Each pass reads "_SkyCubeBlur" as the pass before left it, so the order of the calls
 * decides how blurred each map gets. The camera exists for one update only, while the maps are
 * static and serve later scenes too.
 */
#include "scenery/light/RenderCubemap.h"

#include "graphics/Material.h"
#include "graphics/Renderer.h"
#include "physics/Layers.h"
#include "scenery/ground/Location.h"
#include "state/player/Player.h"
#include "universe/docking/DockingTrigger.h"

namespace game {

using engine::CubeTexture;
using engine::Layers;
using engine::Material;

BEHAVIOUR_TABLE(RenderCubemap) {
  table.Fields<&RenderCubemap::skipFrames, &RenderCubemap::cameraPos>();
}

void RenderCubemap::OnStart() {
  Run(RenderWhenSceneStands());
}

// Ships in the menu must not mirror the last planet.
void RenderCubemap::OnDestroy() {
  Material::SetGlobalTexture("_SkyCube", nullptr);
}

engine::Routine RenderCubemap::RenderWhenSceneStands() {
  for (; skipFrames > 0; --skipFrames) co_await engine::NextFrame();
  // After the first picture the camera sees this layer alone, so the box has to be on it before
  // RenderCM.
  Object().SetLayer(Layers::kCubemap);
  RenderCM();
}

void RenderCubemap::RenderCM() {
  if (Location::HasTerrain()) Place().SetPosition({0, 300, 0});
  UpdateWholeCubemapNow(CubeTexture::kAllFaces);
  ShowBlurBox(false);
}

void RenderCubemap::UpdateWholeCubemapNow(int faceMask) {
  static const auto cubemapGlass = std::make_shared<CubeTexture>(128), cubemap64 = std::make_shared<CubeTexture>(64),
                    cubemapBlur32 = std::make_shared<CubeTexture>(32),
                    cubemapBlur16 = std::make_shared<CubeTexture>(16), cubemapBlur8 = std::make_shared<CubeTexture>(8);
  if (!cam) CreateCamera();
  if (!cameraPos) cameraPos = Object();
  // When docked, the picture is taken from 3 above the dock, whatever position was set before.
  if (const engine::Transform* const dock = DockingTrigger::GetDockedPos())
    cameraPos->Place().SetPosition(dock->Position() + engine::Vec3(0, 3, 0));
  cam->Place().SetPosition(cameraPos->Place().Position());

  const auto render = [&](const engine::CubeTexturePtr& cube, std::initializer_list<const char*> names) {
    cam->RenderNow(*cube, faceMask);
    cube->Publish();
    for (const char* const name : names) Material::SetGlobalTexture(name, cube);
  };
  // The sharp picture goes under all three names, as the first blur pass needs it in
  // "_SkyCubeBlur".
  render(cubemapGlass, {"_SkyCubeGlass", "_SkyCube", "_SkyCubeBlur"});
  cam->layers = Layers::Mask(Layers::kCubemap);
  ShowBlurBox(true);
  PrepareRotation(1);
  render(cubemap64, {"_SkyCubeBlur"});
  render(cubemapBlur32, {"_SkyCube", "_SkyCubeBlur"});
  // Published under its own name only, so the passes below go on from the map of 32.
  render(cubemapBlur8, {"_SkyCubeLightBlur"});
  for (const float angle : {30.0f, 25.0f, 20.0f, 15.0f}) {
    PrepareRotation(angle);
    render(cubemapBlur16, {"_SkyCubeBlur"});
  }
  Exit();
}

void RenderCubemap::CreateCamera() {
  cam = engine::SceneObject::Create("CubemapCamera").Add<engine::Camera>();
  cam->SetEnabled(false);
  cam->near = 1;
  cam->far = 8000;
  cam->background = engine::Color::Hex(0x080A0F);
  cam->layers = Layers::Mask({"Sky", "Ground", "Stars"});
  if (Player::IsInBase()) cam->layers |= Layers::Mask({"Hull", "Hangar"});
}

void RenderCubemap::ShowBlurBox(bool shown) {
  if (auto* const box = Object().Get<engine::Renderer>()) box->SetEnabled(shown);
}

void RenderCubemap::PrepareRotation(float blurAngle) {
  // The letters don't match the axes by name: X turns about up, Y about right, Z about forward. An
  // angle of 30 gives "_CubeRotationX1" a turn of +30 degrees and "_CubeRotationX2" one of -30.
  for (const auto& [name, axis] : {std::pair('X', engine::kUp), {'Y', engine::kRight}, {'Z', engine::kForward}})
    for (const auto& [number, angle] : {std::pair(1, blurAngle), {2, -blurAngle}})
      Material::SetGlobalMatrix(fmt::format("_CubeRotation{}{}", name, number),
                                glm::mat4_cast(engine::AngleAxis(angle, axis)));
}

void RenderCubemap::Exit() {
  engine::SceneObject::DestroyNow(&cam->Object());
}

}  // namespace game
