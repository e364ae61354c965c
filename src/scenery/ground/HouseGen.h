// Builds a row of houses along a chain of points, one frame after its creation. The front wall runs through the points
// and looks to the right of their way; walls are mitred at each bend.
//
// Its picture has bands, from the bottom: twelve front walls in six rows (the second row is also every back wall), four
// end walls from v = 0.59375, five roofs from v = 0.6875. An eighth of its width is 5 units of wall.
#pragma once

#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class HouseGen : public engine::Behaviour {
  BEHAVIOUR(HouseGen, Behaviour)

 public:
  void Randomize();
  void RandomizeLow();
  void Init();
  void GenerateShadows() const;

  void OnCreate() override;

  bool randomizeOnStart = true;
  int W = 10, H = 10;     // depth and height of the walls
  int roofH = 3;          // of the ridge above them
  float roofOffsetZ = 0;  // how far the ridge's ends are drawn in; 0 makes gables
  int sideTex = 0;        // 0 to 3
  // Of the stretch that starts at each point.
  std::vector<int> wallTex, roofTex;     // 0 to 11, 0 to 4
  std::vector<engine::Color> roofColor;  // alpha: how much lighter the ridge is
  bool createTangent = false;
  std::vector<engine::Ref<engine::SceneObject>> points;  // its children

  static const std::array<engine::Color, 7> colorsT;

 private:
  // The cut through the house at one point.
  struct Section {
    engine::Vec3 front, back, frontEave, backEave, ridge;
  };

  engine::Routine BuildItself();
  void DrawDepth();
  void LayOutPoints();
  Section SectionAt(size_t point) const;
  void AddEndWall(engine::Mesh& mesh, size_t point) const;
  void AddSegment(engine::Mesh& mesh, size_t s) const;
  void UpdateMesh(const engine::MeshPtr& mesh);
};

}  // namespace game
