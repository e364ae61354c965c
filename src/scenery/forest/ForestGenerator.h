// The forest of a place. Terrain and towns offer it places for trees during their first frames; nine frames after its
// start it plants them, in 16 chunks of 2000 by 2000. The chunks take the material of its own renderer.
#pragma once

#include <functional>

#include "scene/Behaviour.h"

namespace game {

class ForestChunk;

class ForestGenerator : public engine::Behaviour {
  BEHAVIOUR(ForestGenerator, Behaviour)

 public:
  // All of these do nothing where there is no forest.
  static bool Exist() { return bool(instance); }
  static void AddTreesAroundPos(engine::Vec3 position, bool dense);
  static void AddTreesOnLine(engine::Vec3 from, engine::Vec3 to);
  static void AddTree(engine::Vec3 position);      // unless it is in a town or too near to another
  static void AddTreeTown(engine::Vec3 position);  // wherever it is
  // Gives up the places that are in the way. The ground's shadows begin anew with those of the other trees.
  static void Fell(const std::function<bool(engine::Vec3)>& isInTheWay);
  static size_t FindChunk(engine::Vec3 position);

  void Generate();

  void OnCreate() override;
  void OnStart() override;

  bool denseForest = true;
  int spriteNum = 3;  // pictures in each of the two rows of the trees' atlas
  bool generateOnStart = true;

  std::array<engine::Ref<ForestChunk>, 16> chunk;

  static inline engine::Ref<ForestGenerator> instance;

 private:
  static bool CanGrowAt(engine::Vec3 position);
  static ForestChunk* ChunkAt(engine::Vec3 position);
  engine::Routine PlantWhenAllIsOffered();

  bool isPlanted = false;
};

}  // namespace game
