/*
 * Turns models from the ModelStore into scene objects with renderers. A model becomes one object
 * with its mesh, a child for its lamps and, if wanted, a child for each turret with the barrel
 * below it. Pieces go through PieceRenderer instead, and the near and far pair builds on
 * CreateModel. An unknown name still yields an object, only without anything to show.
 */
#include "scenery/models/ModelObject.h"

#include "graphics/MeshRenderer.h"
#include "scenery/models/ModelMaterials.h"
#include "scenery/models/PieceRenderer.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec3;

// Flames and glow reach beyond the corners of their mesh, boosted ones most; in radii of the engine.
constexpr float kFlameReach = 10;

MeshRenderer& Show(SceneObject& object, const engine::MeshPtr& mesh, std::vector<engine::MaterialPtr> materials) {
  auto& renderer = object.Add<MeshRenderer>();
  renderer.mesh = mesh;
  renderer.SetMaterials(std::move(materials));
  return renderer;
}

// Turrets are alike on both sides, so a mirrored place needs no mirrored turret.
void Put(SceneObject& object, engine::Mat4 place) {
  // A mirrored matrix has a negative determinant and cannot be written as a turn. Reversing its x
  // axis undoes the mirroring but leaves the position on the mirrored side.
  if (glm::determinant(glm::mat3(place)) < 0) place[0] = -place[0];
  const Vec3 scale(glm::length(Vec3(place[0])), glm::length(Vec3(place[1])), glm::length(Vec3(place[2])));
  object.Place().SetLocalPosition(Vec3(place[3]));
  // The axes are divided by their lengths, because a quaternion needs a pure turn; no scale may
  // therefore be zero.
  object.Place().SetLocalTurn(
      glm::quat_cast(glm::mat3(Vec3(place[0]) / scale.x, Vec3(place[1]) / scale.y, Vec3(place[2]) / scale.z)));
  object.Place().SetLocalScale(scale);
}

void AddTurret(SceneObject& parent, const ModelAnchors::Turret& anchor, const std::string& nation) {
  const Model* model = ModelStore::Get().Find(anchor.model);
  if (!model) return;
  const auto materials = ModelMaterials::Get().For(*model, nation);
  SceneObject& turret = SceneObject::Create("Turret", &parent);
  Put(turret, anchor.place);
  Show(turret, model->fixed, materials);
  // The barrel is a child at its pivot: it follows the turret when that turns, and pitches about
  // its own origin.
  SceneObject& barrel = SceneObject::Create("Barrel", &turret);
  barrel.Place().SetLocalPosition(model->barrelPivot);
  Show(barrel, model->barrels, materials);
}

void AddLamps(SceneObject& object, const Model& model, const std::string& nation) {
  if (!model.lamps) return;
  auto& lamps = Show(SceneObject::Create("Lamps", &object), model.lamps, {ModelMaterials::Get().Lamps(model, nation)});
  lamps.margin = model.recipe->lampSize;
  // The widest reach counts: engines with radii 0.5 and 2 give a margin of 20, unless the lamp
  // size is larger.
  for (const auto& engine : model.anchors.engines) lamps.margin = std::max(lamps.margin, engine.radius * kFlameReach);
}

}  // namespace

SceneObject& CreateModel(const std::string& name, const std::string& nation, SceneObject* parent, Turrets turrets) {
  SceneObject& object = SceneObject::Create(name, parent);
  const Model* model = ModelStore::Get().Find(name);
  if (!model) return object;
  const bool turning = turrets == Turrets::turning;
  // With turning turrets the hull must come without them, or each would be seen twice, once fixed
  // and once moving.
  Show(object, turning ? model->fixed : model->mesh, ModelMaterials::Get().For(*model, nation));
  AddLamps(object, *model, nation);
  if (turning) {
    for (const auto& turret : model->anchors.turrets) AddTurret(object, turret, nation);
  }
  return object;
}

SceneObject& CreatePieceModel(const std::string& name, SceneObject& parent) {
  SceneObject& object = SceneObject::Create(name, &parent);
  if (const Model* model = ModelStore::Get().Find(name)) {
    // Both meshes go to one renderer, so a piece needs no second object for the distance.
    PieceRenderer::Create(object, *model, model->fixed, model->farFixed);
    AddLamps(object, *model, "player");
  }
  return object;
}

SceneObject& CreateNearAndFarModel(const std::string& name, const std::string& nation, SceneObject& owner,
                                   Turrets turrets) {
  SceneObject& near = CreateModel(name, nation, &owner, turrets);
  near.SetName("_HiRes");
  // The far object gets neither lamps nor turrets of its own, and it exists even for an unknown
  // model.
  SceneObject& far = SceneObject::CreateInactive("_LowRes", &owner);
  if (const Model* model = ModelStore::Get().Find(name))
    Show(far, model->far, {ModelMaterials::Get().Far(*model, nation)});
  return near;
}

}  // namespace game
