/*
 * Fits a flat view exactly round the square, so that the material covers the picture from edge to
 * edge.
 */
#include "scenery/space/DrawPicture.h"

#include <glm/ext/matrix_clip_space.hpp>

#include "graphics/DrawList.h"
#include "graphics/RenderFrame.h"

namespace game {

engine::MeshPtr MakeSquare(float halfSize) {
  const float s = halfSize;
  auto mesh = std::make_shared<engine::Mesh>();
  mesh->positions = {{-s, -s, 0}, {-s, s, 0}, {s, s, 0}, {s, -s, 0}};
  mesh->uv = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  mesh->submeshes = {{0, 1, 2, 0, 2, 3}};
  return mesh;
}

engine::RenderTexturePtr DrawPicture(const engine::MeshPtr& square, const engine::MaterialPtr& material, int pixels,
                                     engine::Texture::Options options) {
  auto picture = std::make_shared<engine::RenderTexture>(pixels, pixels, false, options);
  picture->SetSamples(0);  // the square has no edge inside
  // Read back from the mesh, so the square must be centred on 0: a half size of 5 gives a view
  // from -5 to 5.
  const float s = square->GetBounds().max.y;
  engine::DrawList list;
  list.Add({.mesh = square.get(), .material = material.get()});
  // The depth from -1 to 1 takes in the square at z = 0.
  engine::RenderFrame::DrawInto(*picture, list, {.projection = glm::orthoLH_NO(-s, s, -s, s, -1.0f, 1.0f)});
  return picture;
}

}  // namespace game
