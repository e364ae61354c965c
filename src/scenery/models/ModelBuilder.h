// Builds the shape and the anchors of a model from its recipe: parts with their copies, other models it uses, and whole
// ships from their sections and add-ons.
#pragma once

#include "scenery/models/ModelShape.h"

namespace game {

class ModelBuilder {
 public:
  explicit ModelBuilder(const ModelRecipes& recipes) : recipes_(recipes) {}

  ModelShape Shape(const ModelRecipe& recipe) const;
  // Those of an assembly come from its sections and add-ons.
  ModelAnchors Anchors(const ModelRecipe& recipe) const;

 private:
  struct Piece {
    const ModelRecipe* recipe;
    ModelPlace place;
  };

  void AddPart(ModelShape& model, const PartRecipe& part) const;
  void AddTurrets(ModelAnchors& anchors, const ModelRecipe& recipe, const engine::Mat4& place) const;
  std::vector<Piece> AssemblyPieces(const ModelRecipe& assembly) const;

  const ModelRecipes& recipes_;
};

engine::Mat4 PlaceMatrix(const ModelPlace& place);

}  // namespace game
