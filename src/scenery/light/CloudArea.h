// The clouds that one flies among: one mesh of pictures that face the camera, clear of the ground. Every few seconds
// they are sorted from far to near again, a little in each frame.
#pragma once

#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class CloudArea : public engine::Behaviour {
  BEHAVIOUR(CloudArea, Behaviour)

 public:
  struct CloudSegment {
    void Init(uint32_t t, engine::Vec3 position);
    void CheckH();  // lifts it above the hills

    uint32_t triangle = 0;  // which four vertices of the mesh are its own
    engine::Vec3 offset{0};
    engine::Vec2 uv{0};  // its picture in an atlas of 4 by 4
    float dist = 0;

    static inline int uvIndex = 0;  // the next picture
  };

  static void Create(int num);  // groups of three clouds, five at least; below 1: none
  static void Hide();
  void CreateInt(int num);

  void OnCreate() override;
  void OnEnable() override { sorting = false; }  // switching it off has ended the sort
  void OnFrame() override;

  float spread = 6000;  // how far out they stand, along x and z

  std::vector<CloudSegment> segments;  // in drawing order

  static inline engine::Ref<CloudArea> instance;

 private:
  void GenerateMesh();
  void UpdateMesh();
  engine::Routine Sort();
  engine::Routine UpdateClouds();

  double time = 0;  // of the next sort
  bool sorting = false;
  bool lastSortSuccesful = false;  // it changed the order
  engine::MeshPtr mesh;
};

}  // namespace game
