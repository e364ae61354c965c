// What shines on a model, as one mesh for the shader "lamps": flames and glow of its engines, position lights.
//
//   position  the middle of a lamp or glow; a corner of a flame at the engine's mouth
//   uv        corner of the square, -1..1; for flames x: 0 at the mouth, 1 at the tip
//   uv2       kind of light, its size, length of the flame
//   color     of lamps; engines take the material's "_Color"
#pragma once

#include <memory>

#include "graphics/Mesh.h"
#include "scenery/models/ModelRecipes.h"

namespace game {

// None when nothing shines.
std::shared_ptr<engine::Mesh> ModelLampMesh(const ModelAnchors& anchors, float lampSize);

}  // namespace game
