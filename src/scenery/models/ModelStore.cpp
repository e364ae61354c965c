/*
 * Builds models on demand and keeps them by name. Find takes a recipe through the builder, lays
 * the baked light on its shape and packs that into meshes for near and far; emblems are added to
 * the near ones. Where triangles are marked as moving, SplitMovingParts then replaces the fixed
 * meshes with ones that lack them.
 */
#include "scenery/models/ModelStore.h"

#include "base/Log.h"
#include "base/ProjectFolder.h"
#include "data/Resources.h"
#include "scenery/models/ModelLamps.h"

namespace game {
namespace {

using engine::Vec3;

// The paint of the highest face below a point: emblems stand out from what they are painted on.
uint8_t PaintBelow(const ModelShape& shape, Vec3 at) {
  // Stays 0 when no face lies below the point.
  uint8_t paint = 0;
  float highest = -INFINITY;
  for (const ModelTriangle& triangle : shape) {
    const Vec3 facing = triangle.Facing();
    if (facing.y <= 0) continue;
    const auto isInside = [&](int i) {
      const Vec3 from = triangle.at[i], edge = triangle.at[(i + 1) % 3] - from;
      // The upward part of edge x (point - from). Only faces that look up get here, so their
      // winding is known and one sign means inside for all three edges; points on an edge count
      // too.
      return edge.z * (at.x - from.x) - edge.x * (at.z - from.z) >= 0;
    };
    if (!isInside(0) || !isInside(1) || !isInside(2)) continue;
    const Vec3 from = triangle.at[0];
    // The face's plane solved for y; facing.y is above 0 here. The tolerance below still finds a
    // surface that the emblem is sunk into by up to 0.1.
    const float y = from.y - (facing.x * (at.x - from.x) + facing.z * (at.z - from.z)) / facing.y;
    if (y <= highest || y > at.y + 0.1f) continue;
    highest = y;
    paint = triangle.paint;
  }
  return paint;
}

// The second submesh holds a square for each emblem, upright toward the nose.
void AddEmblems(engine::Mesh& mesh, const ModelShape& shape, const ModelAnchors& anchors) {
  if (anchors.decals.empty()) return;
  auto& indices = mesh.submeshes.emplace_back();
  for (const auto& decal : anchors.decals) {
    const engine::Quat turn = engine::AngleAxis(decal.roll, engine::kForward);
    // Slot 1 on paint 0, slot 0 on any other, so the emblem differs from its ground.
    const float slot = PaintBelow(shape, decal.at) == 0 ? 1.0f : 0.0f;
    const auto first = uint32_t(mesh.positions.size());
    for (const engine::Vec2 corner : {engine::Vec2(0, 0), {0, 1}, {1, 1}, {1, 0}}) {
      const Vec3 place(corner.x - 0.5f, 0, corner.y - 0.5f);
      mesh.positions.push_back(decal.at + turn * (place * decal.size));
      mesh.normals.push_back(turn * engine::kUp);
      mesh.uv.push_back(corner);
      mesh.uv2.emplace_back(kNoEdge, kNoEdge, kNoEdge, 1);
      mesh.colors.push_back({slot / 255.0f, 0, 1, 1});
    }
    // This order makes both triangles face along the turned up axis, like their normals.
    for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
  }
  mesh.Changed();
}

std::shared_ptr<engine::Mesh> WholeMesh(const ModelShape& shape, const Model& model) {
  auto mesh = ModelMesh(shape, *model.recipe);
  AddEmblems(*mesh, shape, model.anchors);
  return mesh;
}

// Needs recipe and anchors set, since WholeMesh reads both.
void SplitMovingParts(const ModelShape& shape, Model& model) {
  ModelShape fixed, moving;
  for (const ModelTriangle& triangle : shape) (triangle.moves ? moving : fixed).push_back(triangle);
  model.fixed = WholeMesh(fixed, model);
  model.farFixed = ModelMesh(FarShape(fixed), *model.recipe);
  const PartRecipe* barrel = model.recipe->Barrel();
  // Without a barrel the model is a carrier of turrets: its moving triangles are dropped here, and
  // `barrels` stays null.
  if (!barrel) return;
  // x stays 0, so the pivot lies in the model's middle plane even if the barrel part sits to one
  // side.
  model.barrelPivot = {0, barrel->at.y, barrel->at.z};
  for (ModelTriangle& triangle : moving) {
    for (Vec3& corner : triangle.at) corner -= model.barrelPivot;
  }
  model.barrels = ModelMesh(moving, *model.recipe);
}

}  // namespace

ModelStore::ModelStore(const std::string& recipeFolder, const std::string& lightFile)
    : recipes_(ModelRecipes::Load(recipeFolder)), light_(ModelLight::Read(lightFile)) {}

ModelStore& ModelStore::Get() {
  static ModelStore store(engine::Resources::Folder() + "/art/models",
                          engine::ProjectFolder() + "/build/assets/models.light");
  return store;
}

// The empty slot made here is erased again for an unknown name, so BuiltCount does not count it.
// Built models are not removed, so the returned pointer lasts as long as the store.
const Model* ModelStore::Find(const std::string& name) {
  auto& model = models_[name];
  if (model) return model.get();
  const ModelRecipe* recipe = recipes_.Find(name);
  if (!recipe) {
    engine::Log::Warning(fmt::format("there is no model \"{}\"", name));
    models_.erase(name);
    return nullptr;
  }
  const ModelBuilder builder(recipes_);
  ModelShape shape = builder.Shape(*recipe);
  // Must come before the meshes, which copy the light into their vertices; likewise the anchors
  // must be there before the lamps and emblems that are made from them.
  light_.Apply(name, shape);
  model = std::make_unique<Model>();
  model->recipe = recipe;
  model->anchors = builder.Anchors(*recipe);
  model->lamps = ModelLampMesh(model->anchors, recipe->lampSize);
  model->mesh = model->fixed = WholeMesh(shape, *model);
  model->far = model->farFixed = ModelMesh(FarShape(shape), *recipe);
  if (std::ranges::any_of(shape, &ModelTriangle::moves)) SplitMovingParts(shape, *model);
  return model.get();
}

}  // namespace game
