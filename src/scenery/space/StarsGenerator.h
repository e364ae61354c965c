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
  void OnCreate() override { Show(cacheMesh, 23); }
  void OnFrame() override;

  int starsNum = 3000;
  float radius = 6500;
  std::array<engine::Vec2, 4> uvArr{{{0, 0}, {0.5f, 0}, {0.5f, 0.5f}, {0, 0.5f}}};  // cells of the shader's atlas
  engine::Ref<engine::Camera> camera;  // whom the stars face; none: the chase camera

  static inline engine::MeshPtr cacheMesh;  // all scenes show the same stars

 protected:
  struct Star {
    engine::Vec3 direction;
    size_t cell;
    float size, brightness;
  };

  void Show(engine::MeshPtr& cache, float tiltDegrees);
  virtual Star MakeStar(int j, engine::Vec3 direction, float chance) const;  // both were drawn for it; chance 0 to 1
  // The first `bright` stars have rays, those up to `middling` are discs, all others faint dots.
  static Star StarOfRank(int j, int bright, int middling, engine::Vec3 direction, float chance);

 private:
  engine::MeshPtr Build() const;
};

}  // namespace game
