// Every model of the game by name: built at its first use, then shared.
#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "scenery/models/ModelBuilder.h"
#include "scenery/models/ModelLight.h"

namespace game {

struct Model {
  // The hull, and a second submesh for emblems where it has places for them.
  std::shared_ptr<engine::Mesh> mesh;
  // For turrets that turn: the model without them, which is `mesh` itself where it has none. Of a turret, the model
  // without its barrels, and these as a mesh of their own, built round the point that they rise and sink about.
  std::shared_ptr<engine::Mesh> fixed, barrels;
  engine::Vec3 barrelPivot{0};
  std::shared_ptr<engine::Mesh> far;       // for the distance: without small parts and emblems, its turrets merged
  std::shared_ptr<engine::Mesh> farFixed;  // the same without turrets and barrels
  std::shared_ptr<engine::Mesh> lamps;     // flames, glow and lamps; none when nothing shines
  ModelAnchors anchors;
  const ModelRecipe* recipe = nullptr;
};

class ModelStore {
 public:
  // Reads the recipes; throws std::runtime_error when one is faulty. Models without baked light are fully lit.
  explicit ModelStore(const std::string& recipeFolder, const std::string& lightFile);
  ModelStore(const ModelStore&) = delete;

  // The game's own models.
  static ModelStore& Get();

  // Null, with a warning in the log, for an unknown name.
  const Model* Find(const std::string& name);
  size_t BuiltCount() const { return models_.size(); }
  const ModelRecipes& Recipes() const { return recipes_; }

 private:
  const ModelRecipes recipes_;
  const ModelLight light_;
  std::unordered_map<std::string, std::unique_ptr<Model>> models_;
};

}  // namespace game
