// One square of the forest, drawn in one call. A tree is four corners on its trunk's line, which the shader spreads
// toward the camera. The chunk has four meshes, each sorted from far to near for one quarter of the compass.
#pragma once

#include "graphics/MeshRenderer.h"
#include "scene/Behaviour.h"

namespace game {

class ForestChunk : public engine::Behaviour {
  BEHAVIOUR(ForestChunk, Behaviour)

 public:
  void Init(int picturesInRow);
  // A place that is taken throws a shadow and hurts at once, even if no tree can be planted there later.
  void AddTreePos(engine::Vec3 position);
  void AddTreeTown(engine::Vec3 position);
  std::vector<engine::Vec3> GiveUpPlaces();
  int Generate();  // returns the number of trees

  void OnFrame() override;
  void OnLateFrame() override { newSortDirection = -1; }

  int spriteNum = 3;
  float scaleMin = 16, scaleMax = 19;  // heights of trees
  size_t maxTrees = 1600;              // the last hundred are kept for towns

  std::vector<engine::Vec3> posArr;  // the places that were taken
  int sortDirection = 0;             // for a camera that looks along +z, +x, -z or -x

 private:
  struct Tree {
    engine::Vec3 foot;  // from the chunk's own place
    float height;
    int picture;
  };

  bool IsCrowded(engine::Vec3 position) const;
  std::optional<Tree> CreateTree(engine::Vec3 position) const;
  void GenerateMesh(std::vector<Tree> trees);
  static void Sort(std::vector<Tree>& trees, int direction);
  engine::MeshPtr GenerateOneMesh(const std::vector<Tree>& trees) const;
  void UpdateMesh();
  void UpdateQueue(engine::Vec3 eye);

  std::unordered_multimap<int, engine::Vec3> placesByCell;
  engine::Vec3 center{0};
  std::array<engine::MeshPtr, 4> meshes;
  engine::Ref<engine::MeshRenderer> r;

  static inline int newSortDirection = -1;  // of this frame, once the first chunk has worked it out
};

}  // namespace game
