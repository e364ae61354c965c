// The materials of models in the paints of a nation. All models of a nation share them, so that they are drawn
// together.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "graphics/Material.h"
#include "scenery/models/ModelStore.h"

namespace game {

inline constexpr float kSatin = 0.5f;  // the alpha of a paint is its gloss

class ModelMaterials {
 public:
  static ModelMaterials& Get();

  // One for each submesh of the model. Paints can be changed on a copy: "_Color1" to "_Color3".
  std::vector<engine::MaterialPtr> For(const Model& model, const std::string& nation);
  // For its far mesh: lit at the corners only.
  engine::MaterialPtr Far(const Model& model, const std::string& nation);
  // For the lamps of the model: "_Thrust" sets the flames, "_Lamps" the lights; both belong on a ship's own copy.
  engine::MaterialPtr Lamps(const Model& model, const std::string& nation);
  // The nation's variant of a material that the player's models have; none for any other material.
  engine::MaterialPtr InPaintOf(const std::string& nation, const engine::MaterialPtr& players);
  // The emblem as a white shape, for hulls, maps and lists.
  engine::TexturePtr Emblem(const std::string& nation);

 private:
  struct Set {
    engine::MaterialPtr hull, farHull, alien, farAlien, emblem, lamps, alienLamps;
  };
  ModelMaterials();
  Set& Of(const std::string& nation);

  std::map<std::string, Set> sets_;
  std::map<std::string, engine::TexturePtr> emblems_;
};

}  // namespace game
