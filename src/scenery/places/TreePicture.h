// The atlas of a forest for the shader "tree", 3 by 2, from the discs of art/trees.json.
#pragma once

#include "graphics/Texture.h"
#include "scenery/places/PlaceData.h"

namespace game {

engine::TexturePtr DrawTreePicture(PlaceData forest);

}  // namespace game
