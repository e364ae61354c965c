// The stars round a scene in space: one mesh of small squares that face the camera, crowded along a band.
#pragma once

#include <array>

#include "graphics/Camera.h"
#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class StarsGenerator : public engine::Behaviour {
  BEHAVIOUR(StarsGenerator, Behaviour)

 public:
  void OnCreate() override;
  void OnFrame() override;

  int starsNum = 3000;
  float radius = 6500;
  std::array<engine::Vec2, 4> uvArr{{{0, 0}, {0.5f, 0}, {0.5f, 0.5f}, {0, 0.5f}}};  // cells of the shader's atlas
  engine::Ref<engine::Camera> camera;  // whom the stars face; without one they stay as they are

  static inline engine::MeshPtr cacheMesh;  // all scenes show the same stars

 private:
  engine::MeshPtr Build() const;
};

}  // namespace game
