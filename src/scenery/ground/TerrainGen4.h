// Makes the land of a planet from a picture of heights, one frame after its creation: a mesh 16000 wide with three
// parts (dry ground, shore, water) for the renderer and the collider of its object, and places for the forest's trees.
//
// In the picture, red 0.2 is height 20 and less is lower, down to the sea at 0; more red, green and blue add relief;
// alpha says where forest grows. In the mesh's colours, red is rock, green a variation, blue forest floor, and alpha
// the height from -4 to 16.
#pragma once

#include "graphics/Mesh.h"
#include "graphics/Texture.h"
#include "scene/Behaviour.h"

namespace game {

class TerrainGen4 : public engine::Behaviour {
  BEHAVIOUR(TerrainGen4, Behaviour)

 public:
  enum Part { kDry, kShore, kWater };

  void Init();

  void OnCreate() override;

  std::vector<engine::TexturePtr> hmaps;  // one of them is taken by chance
  engine::TexturePtr hmap;                // or this one, when there are none
  engine::Vec3 scale{0};                  // the heights of full red, green and blue
  bool removeWater = false;               // all is raised to 20 at least
  int initialGrid = 10;                   // vertices along a side, before the refinement
  bool flip = true;
  float errorPercent = 3;

  engine::MeshPtr mesh;

 private:
  engine::Routine InitInNextFrame();
  engine::Color PictureAt(float x, float z) const;
  float HeightAt(float x, float z) const;
  void GenNewMesh();
  void UpdateMesh(const std::vector<engine::Vec3>& vr, const std::vector<uint32_t>& triangles);
  void SortTriangles(const std::vector<engine::Vec3>& vr, const std::vector<uint32_t>& triangles);
  void GenerateRockOnSlopesAndPlantTrees();
  void PlantTrees() const;
  void UpdateMeshCollider();
};

}  // namespace game
