// The picture of a town's rows of houses, in the bands that HouseGen asks for and the paints of the place. Alpha is
// below 1 in windows: 0 in those that are lit at night.
#pragma once

#include "graphics/Texture.h"
#include "scenery/places/PlaceData.h"

namespace game {

engine::TexturePtr DrawHousePicture(PlaceData towns);

}  // namespace game
