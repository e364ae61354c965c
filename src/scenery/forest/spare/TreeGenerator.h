// A tool for new places: makes the crown of one tree as a cloud of leaves for the shader "leaf", light outside and dark
// within, in the order that looks right from one side.
#pragma once

#include "base/Curve.h"
#include "scene/Behaviour.h"

namespace game {

class TreeGenerator : public engine::Behaviour {
  BEHAVIOUR(TreeGenerator, Behaviour)

 public:
  struct TreeLeaf {
    engine::Vec3 pos;
    int picture;
    float size, light;
  };

  void Init();  // writes the mesh of its object

  int height = 15, radius = 6;
  int maxLeaves = 300;
  int sprites = 3;              // pictures side by side in the atlas
  float spriteAspectRatio = 2;  // their width by their height
  float minLeavesDistance = 1;
  engine::Vec2 leafScale{2, 3};  // least and most, in tenths
  // Shares of the radius, by the share of the height: the outline, where full light begins, where full shade ends.
  engine::Curve shape, fullLight, fullShadow;
  float shadowValue = 0.5f;
  engine::Vec3 cameraPosRelatedToTree{100};
  std::string saveName = "TREE_GENERATOR/Tree_1";  // the mesh's name

  std::vector<TreeLeaf> leaves;

 private:
  void CreateLeaf();
  void Sort();
  void GenerateMesh();
};

}  // namespace game
