// Triangles as plain data: built by code at run time, shared between renderers, readable and changeable at any time.
#pragma once

#include "base/Math.h"

namespace engine {

class MeshBuffers;

// What the graphics card keeps of a mesh; a copy of the mesh starts without.
class MeshOnCard {
 public:
  MeshOnCard();
  MeshOnCard(const MeshOnCard&);
  MeshOnCard& operator=(const MeshOnCard&) { return *this; }
  ~MeshOnCard();
  std::unique_ptr<MeshBuffers> buffers;
};

class Mesh {
 public:
  std::string name;
  std::vector<Vec3> positions;
  std::vector<Vec3> normals;  // empty, or as many as positions; so are the next four
  std::vector<Vec4> tangents;
  std::vector<Vec2> uv;
  std::vector<Vec4> uv2;  // the second channel has room for four values: models keep baked numbers there
  std::vector<Color> colors;
  std::vector<std::vector<uint32_t>> submeshes;  // triangle corners, clockwise seen from the front

  void Clear();
  size_t TriangleCount() const;
  void RecalculateNormals();
  void RecalculateTangents();
  const Bounds& GetBounds() const;
  // Call this after a change: the picture, the box and the colliders follow at their next use.
  void Changed() {
    ++version_;
    ++changes_;
  }
  uint32_t Version() const { return version_; }
  static uint32_t Changes() { return changes_; }  // of all meshes together: tells whether it is worth looking

  // For the renderer.
  mutable MeshOnCard onCard;

 private:
  static inline uint32_t changes_ = 0;
  uint32_t version_ = 1;
  mutable uint32_t boundsVersion_ = 0;
  mutable Bounds bounds_;
};

using MeshPtr = std::shared_ptr<Mesh>;

}  // namespace engine
