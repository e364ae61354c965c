// The land of a place as a picture for TerrainGen4, made from noise and the same at each visit.
//
// "height" of the place: rolling `hills` of a `size` about a `base`; `ridges` on them, and as a `rim` round the map;
// `spots` [x, z, radius, lip, middle, skirt] for craters, lakes, volcanoes and table mountains, out of round by
// `wobble`. Sea beds are flattened by `shelf`, nothing is below `lowest`, and `step` cuts terraces.
//
// The land is flat at 20 within 1000 of the origin, for stations and towns, and at most 250 high where flights begin.
#pragma once

#include "graphics/Texture.h"
#include "scenery/places/PlaceData.h"

namespace game {

class HeightPicture {
 public:
  explicit HeightPicture(PlaceData place);

  engine::TexturePtr Heights() const;
  engine::TexturePtr HillShadows() const;  // white where the sun reaches the land

 private:
  PlaceData place;
  std::vector<float> heights;  // row by row along x
};

}  // namespace game
