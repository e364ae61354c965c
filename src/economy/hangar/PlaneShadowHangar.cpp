/*
 * Draws a ship's outline from above into a texture and lays that flat on the pad. OnLateFrame
 * notices a new current ship and takes the shadow kept in its shop parameters, or else asks
 * ShadowOf, which draws a model once and keeps the picture until a scene is loaded. One shared
 * instance serves all ships: SetPosition places it on the stand, and a change of ship changes only
 * its texture.
 */
#include "economy/hangar/PlaneShadowHangar.h"

#include <map>

#include "economy/hangar/PlayerShipsInBase.h"
#include "graphics/MeshRenderer.h"
#include "physics/Layers.h"
#include "scene/Scenes.h"
#include "scenery/models/ModelStore.h"
#include "scenery/space/DrawPicture.h"
#include "universe/ships/ShipModel.h"
#include "universe/ships/ShipShopParams.h"

namespace game {
namespace {

constexpr float kShadowReach = 20;  // from the middle of the pad: the longest ship fits
constexpr float kAbovePad = 0.04f, kShadowOpacity = 0.7f;
constexpr int kShadowPixels = 128;

using Outline = std::vector<float>;  // 0 to 1, row by row

// Fills the pixels whose middle lies within the triangle. side is negative for a point to the
// right of an edge: corners (0,0), (0,10), (10,0) give -100 and are filled, the reverse order
// gives 100 and is dropped.
void FillTriangle(Outline& outline, Vec2 a, Vec2 b, Vec2 c) {
  const auto side = [](Vec2 from, Vec2 to, Vec2 point) {
    return (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
  };
  if (side(a, b, c) >= 0) return;  // it looks down or sideways
  // Keeps the indices within 0 to 127 for a hull that reaches past the picture.
  const auto inPicture = [](Vec2 point) { return glm::ivec2(glm::clamp(point, 0.0f, kShadowPixels - 1.0f)); };
  const glm::ivec2 low = inPicture(glm::min(a, glm::min(b, c))), high = inPicture(glm::max(a, glm::max(b, c)));
  for (int y = low.y; y <= high.y; ++y) {
    for (int x = low.x; x <= high.x; ++x) {
      const Vec2 point = Vec2(x, y) + 0.5f;
      if (side(a, b, point) <= 0 && side(b, c, point) <= 0 && side(c, a, point) <= 0)
        outline[size_t(y * kShadowPixels + x)] = 1;
    }
  }
}

// One pass blurs in one direction: step 1 along the rows, step kShadowPixels across them. A lone 1
// becomes 3/9, with 2/9 and then 1/9 on either side. The first and last 2 * step values stay 0, as
// their neighbours would lie outside the array.
Outline Blurred(const Outline& sharp, size_t step) {
  Outline soft(sharp.size());
  for (size_t i = 2 * step; i + 2 * step < sharp.size(); ++i)
    soft[i] =
        (sharp[i - 2 * step] + 2 * sharp[i - step] + 3 * sharp[i] + 2 * sharp[i + step] + sharp[i + 2 * step]) / 9;
  return soft;
}

engine::TexturePtr DrawShadow(const engine::Mesh& mesh) {
  Outline outline(kShadowPixels * kShadowPixels);
  const auto pixelOf = [&mesh](uint32_t corner) {
    const Vec3 at = mesh.positions[corner];
    // Maps -20 to 20 onto 0 to 128: x = 5 gives (0.25 + 1) * 64 = 80. The square in Create is made
    // with the same reach, so the two have to change together.
    return (Vec2(at.x, at.z) / kShadowReach + 1.0f) * (kShadowPixels / 2.0f);
  };
  const std::vector<uint32_t>& hull = mesh.submeshes.front();
  for (size_t i = 0; i + 2 < hull.size(); i += 3)
    FillTriangle(outline, pixelOf(hull[i]), pixelOf(hull[i + 1]), pixelOf(hull[i + 2]));
  outline = Blurred(Blurred(outline, 1), kShadowPixels);

  std::vector<uint8_t> pixels(4 * outline.size());
  // Only the fourth byte is set, the opacity; the colour stays black. A full pixel gets 178.
  for (size_t i = 0; i < outline.size(); ++i) pixels[4 * i + 3] = uint8_t(255 * kShadowOpacity * outline[i]);
  auto picture = std::make_shared<engine::Texture>(kShadowPixels, kShadowPixels);
  picture->SetPixels(pixels);
  picture->Upload();
  return picture;
}

// Drawn when the ship is first shown, as templates hold no models.
engine::TexturePtr ShadowOf(const SceneObject& ship) {
  static std::map<std::string, engine::TexturePtr> shadows;
  [[maybe_unused]] static const int forgets = engine::Scenes::OnLoaded([] { shadows.clear(); });
  const ShipModel* const looks = ship.Get<ShipModel>();
  const Model* const model = looks ? ModelStore::Get().Find(looks->model) : nullptr;
  if (!model) return engine::Texture::Clear();
  engine::TexturePtr& shadow = shadows[looks->model];
  if (!shadow) shadow = DrawShadow(*model->mesh);
  return shadow;
}

}  // namespace

BEHAVIOUR_TABLE(PlaneShadowHangar) {}

SceneObject& PlaneShadowHangar::Create() {
  SceneObject& object = SceneObject::CreateInactive("Shadow");
  object.SetLayer(engine::Layers::kHangar);
  auto& renderer = object.Add<MeshRenderer>();
  renderer.mesh = MakeSquare(kShadowReach);
  renderer.SetMaterial(std::make_shared<engine::Material>("unlit_blend", "shadow of the ship"));
  renderer.SetTexture(engine::Texture::Clear());
  // The renderer has to be there already, since OnCreate looks it up.
  object.Add<PlaneShadowHangar>();
  object.SetActive(true);
  return object;
}

void PlaneShadowHangar::OnCreate() {
  instance = Object();
  r = Object().Get<Renderer>();
}

void PlaneShadowHangar::SetPosition(Vec3 position, const engine::Quat& rotation) {
  if (!instance) return;
  instance->Place().SetPlace(position + engine::kUp * kAbovePad, rotation);
  // Has to follow SetPlace, which sets the whole rotation and would undo this turn.
  instance->Place().RotateLocally({90, 0, 0});
}

void PlaneShadowHangar::OnLateFrame() {
  if (plane == PlayerShipsInBase::currentShip) return;
  plane = PlayerShipsInBase::currentShip;
  ShipShopParams* const params = plane ? plane->Get<ShipShopParams>() : nullptr;
  if (!params || !r) return;
  if (!params->shadow) params->shadow = ShadowOf(*plane);
  r->SetTexture(params->shadow);
}

}  // namespace game
