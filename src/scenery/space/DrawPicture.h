// Draws a surface once into a picture of its own: what is costly to work out is only looked up from then on.
#pragma once

#include "graphics/Material.h"
#include "graphics/Mesh.h"
#include "graphics/RenderTexture.h"

namespace game {

// A square from -halfSize to halfSize, seen from the front, with the whole picture in uv.
engine::MeshPtr MakeSquare(float halfSize);

// The square with this material fills the picture.
engine::RenderTexturePtr DrawPicture(const engine::MeshPtr& square, const engine::MaterialPtr& material, int pixels,
                                     engine::Texture::Options options = {});

}  // namespace game
