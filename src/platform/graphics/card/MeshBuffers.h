// A mesh as the graphics card keeps it.
#pragma once

#include "graphics/Mesh.h"

namespace engine {

class MeshBuffers {
 public:
  MeshBuffers();
  ~MeshBuffers();
  MeshBuffers(const MeshBuffers&) = delete;
  MeshBuffers& operator=(const MeshBuffers&) = delete;

  // The buffers of this mesh, brought up to date.
  static MeshBuffers& Of(const Mesh& mesh);
  void Bind() const;
  void Draw(size_t submesh, size_t copies = 1) const;  // after Bind

 private:
  void Send(const Mesh& mesh);

  uint32_t corners_ = 0, channels_ = 0, indices_ = 0;
  uint32_t version_ = 0;
  std::vector<std::pair<size_t, size_t>> parts_;  // first index and count of each sub-mesh
  int missing_ = 0;                               // channels that the mesh lacks, a bit each
};

}  // namespace engine
