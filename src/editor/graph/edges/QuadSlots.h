// A mesh that consists of numbered quads and is changed all the time. Slot k has the corners 4k to 4k + 3, so a hit on
// triangle t belongs to slot t / 2. Changes are seen after UpdateMeshData, ApplyMove or ApplyColor.
#pragma once

#include <array>

#include "graphics/Mesh.h"
#include "ui/common/Common.h"

namespace game {

class QuadSlots : public Behaviour {
  BEHAVIOUR(QuadSlots, Behaviour)

 public:
  QuadSlots();

  int Count() const { return int(mesh->positions.size() / 4); }
  void Clear();
  void UpdateMeshData() { mesh->Changed(); }
  void ApplyMove() { mesh->Changed(); }
  void ApplyColor() { mesh->Changed(); }
  void ToggleCollider(bool toggle);

  void OnCreate() override;

  static constexpr size_t capacity = 100;  // quads that it has room for at first

  float width = 1;  // half the thickness of a line, half the side of a cap
  const MeshPtr mesh = std::make_shared<engine::Mesh>();

 protected:
  int AddSlot();             // white
  void RemoveSlot(int idx);  // those behind it move down by one; beyond the end it is the last one
  void SetSlot(int idx, const std::array<Vec2, 4>& corners, float farU);
  void SetSlotColor(int idx, Color color);
  void SetSlotValues(int idx, Vec4 values);  // for its shader
};

}  // namespace game
