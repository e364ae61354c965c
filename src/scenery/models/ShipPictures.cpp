/*
 * Builds a model in a small studio, renders it once into a texture and tears the studio down
 * again. Get looks the name up among the recipes and keeps the finished picture, so Draw runs
 * again only for a model that has none yet. The studio's camera sees a layer of its own, and the
 * turn of the whole studio makes up for wherever the sun stands.
 */
#include "scenery/models/ShipPictures.h"

#include "graphics/Camera.h"
#include "graphics/Light.h"
#include "graphics/MeshRenderer.h"
#include "scenery/models/ModelObject.h"
#include "scenery/models/ModelStore.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;

constexpr int kLayer = 30;                         // nothing else is on it
constexpr float kFromAbove = 30, kFromSide = 140;  // degrees
constexpr float kFieldOfView = 24;

// However the scene is lit at that moment: in the picture, light comes from the upper left.
engine::Quat TurnTowardsLight() {
  const Vec3 wanted = engine::Normalized({-0.48f, 0.62f, -0.62f});
  const engine::Light* const sun = engine::Light::Sun();
  const Vec3 light = sun ? -sun->Place().Forward() : wanted;
  // The turn takes the wanted direction onto the real one. Parallel directions give no axis to
  // normalize, hence no turn.
  const Vec3 axis = glm::cross(wanted, light);
  return glm::length(axis) < 0.001f ? engine::kNoTurn
                                    : engine::AngleAxis(engine::AngleBetween(wanted, light), engine::Normalized(axis));
}

// None while the scene is still being built: nothing can be drawn then.
engine::TexturePtr Draw(const std::string& model) {
  const auto picture = std::make_shared<engine::RenderTexture>(ShipPictures::kWidth, ShipPictures::kHeight, true,
                                                               engine::Texture::Options{.premultiply = true});
  SceneObject& studio = SceneObject::Create("Picture of a ship");
  SceneObject& stand = SceneObject::Create("Stand", &studio);
  stand.Place().SetLocalEuler({-kFromAbove, 0, 0});
  SceneObject& ship = CreateModel(model, "player", &stand);
  ship.SetLayerOfAll(kLayer);
  ship.Place().SetLocalEuler({0, kFromSide, 0});
  const auto* const hull = ship.Get<engine::MeshRenderer>();
  engine::Bounds box;
  if (hull && hull->mesh)
    for (const Vec3& corner : hull->mesh->positions) box.Add(ship.Place().PointToWorld(corner));

  SceneObject& eye = SceneObject::Create("Eye", &studio);
  auto& camera = eye.Add<engine::Camera>();
  camera.SetEnabled(false);
  camera.fieldOfView = kFieldOfView;
  camera.layers = 1u << kLayer;
  camera.background = {0, 0, 0, 0};
  camera.target = picture;
  // Whichever needs more room, height or width, with a tenth to spare: at 16:9, a box 160 wide and
  // 40 high needs 90, which makes 99.
  const float height = std::max(box.Size().y, box.Size().x / camera.Aspect()) * 1.1f;
  // Half the depth is added so that this height fits at the near face of the box, not just at its
  // middle.
  const float distance = height / 2 / std::tan(kFieldOfView / 2 * engine::kDegrees) + box.Size().z / 2;
  camera.near = distance * 0.1f;
  camera.far = distance * 3;
  eye.Place().SetLocalPosition(box.Center() - Vec3(0, 0, distance));
  // Turned last, because the box was measured and the eye placed in the unturned studio. Ship and
  // eye turn together, so the view of the ship stays the same.
  studio.Place().SetTurn(TurnTowardsLight());
  const bool isLive = hull && std::ranges::find(engine::Renderer::Active(), hull) != engine::Renderer::Active().end();
  if (isLive) camera.RenderNow();
  picture->SetSamples(0);  // from now on it is only shown, and the card can have their room
  SceneObject::DestroyNow(&studio);
  return isLive ? picture : nullptr;
}

}  // namespace

engine::TexturePtr ShipPictures::Get(const std::string& model) {
  static std::map<std::string, engine::TexturePtr> pictures;
  if (!ModelStore::Get().Recipes().Find(model)) return nullptr;
  engine::TexturePtr& picture = pictures[model];
  // A null result is not final: the next call tries again.
  if (!picture) picture = Draw(model);
  return picture;
}

}  // namespace game
