// A flat ring around its object, in the plane of its x and z axes.
#pragma once

#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class RingsCreator : public engine::Behaviour {
  BEHAVIOUR(RingsCreator, Behaviour)

 public:
  void Init();
  void Init(int a, int b);  // inner and outer radius in tenths
  void ToggleVisible(bool on);
  void UpdateMeshCollider();

  void OnFrame() override;

  float innerRadius = 1.5f;
  float outerRadius = 2;
  int segments = 256;  // counts when the ring is first built
  int gap = 0;         // so many steps stay open
  bool buildNow = false;

 protected:
  // For what a ring has beside its corners; `angle` is that of a segment.
  virtual void PlaceSegment(size_t /*segment*/, float /*angle*/) {}

  engine::MeshPtr mesh;

 private:
  void Allocate();

  int allocatedSegments = 0;
};

}  // namespace game
