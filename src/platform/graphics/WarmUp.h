// Has the graphics card take in meshes, pictures and shaders before they are seen: their first use takes up to a tenth
// of a second each. Drivers finish a shader only for the mesh and the target that it is drawn with, so all is really
// drawn once, shrunk to a point.
#pragma once

#include "graphics/DrawList.h"

namespace engine {

class Camera;
class SceneObject;

class WarmUp {
 public:
  // What is switched off counts too.
  void Add(const SceneObject& tree);
  // One material for each part of the mesh. Without a mesh: materials of sprites and particles.
  void Add(const MeshPtr& mesh, const std::vector<MaterialPtr>& materials, int layer = 0);
  // For each camera that is switched on, what it would see. Before the frame is drawn, which clears the traces.
  void Draw() const;

 private:
  struct Piece {
    MeshPtr mesh;
    MaterialPtr material;
    uint32_t submesh;
    int layer;
  };
  void DrawFor(const Camera& camera) const;

  std::vector<Piece> pieces_;
};

}  // namespace engine
