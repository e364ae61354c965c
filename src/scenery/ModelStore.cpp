/*
 * Builds models from recipes when they are first asked for, adds the light stored for them, and
 * keeps them for later calls.
 */
#include "scenery/ModelStore.h"

#include "base/Log.h"
#include "base/ProjectFolder.h"

namespace game {

ModelStore::ModelStore(const std::string& recipeFolder, const std::string& lightFile)
    : recipes_(ModelRecipes::Load(recipeFolder)), light_(ModelLight::Read(lightFile)) {}

ModelStore& ModelStore::Get() {
  static ModelStore store(engine::ProjectFolder() + "/assets/art/models",
                          engine::ProjectFolder() + "/build/assets/models.light");
  return store;
}

const Model* ModelStore::Find(const std::string& name) {
  // Makes an empty slot for a new name, which is filled below.
  auto& model = models_[name];
  if (model) return model.get();
  const ModelRecipe* recipe = recipes_.Find(name);
  if (!recipe) {
    engine::Log::Warning(fmt::format("there is no model \"{}\"", name));
    // Takes the empty slot away again; `model` must not be used after this.
    models_.erase(name);
    return nullptr;
  }
  const ModelBuilder builder(recipes_);
  ModelShape shape = builder.Shape(*recipe);
  // The light has to be in the shape before the mesh is made from it.
  light_.Apply(name, shape);
  model = std::make_unique<Model>(Model{ModelMesh(shape, *recipe), builder.Anchors(*recipe), recipe});
  return model.get();
}

}  // namespace game
