// A tool for new places: scatters puddles over a ground that is a regular grid. Each is a copy of one dry triangle
// without forest, with one of eight triangles of a repeating picture on it.
#pragma once

#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class WaterPatchGenerator : public engine::Behaviour {
  BEHAVIOUR(WaterPatchGenerator, Behaviour)

 public:
  void GenerateOnMesh(const engine::Mesh& ground);  // at least 15 by 15 cells
  static void CreateTangent(engine::Mesh& mesh) { mesh.RecalculateTangents(); }

  int num = 800;  // attempts

  static const std::array<std::array<engine::Vec2, 3>, 8> uvArray;

 private:
  static void TryPatch(const engine::Mesh& ground, std::span<const uint32_t> corners, engine::Mesh& patches);
  void UpdateMesh(const engine::MeshPtr& mesh);
};

}  // namespace game
