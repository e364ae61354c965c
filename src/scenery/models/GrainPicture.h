// The noise of stone and of alien skin as a picture that repeats without a seam: shaders look it up as "uGrain" instead
// of working it out for each pixel. Red: patches, 4 across; green: fine grain; blue: cracks and veins; alpha: bands.
#pragma once

#include "graphics/Texture.h"

namespace game {

class GrainPicture : public engine::Texture {
 public:
  static void Publish();  // to all shaders; it is painted when it is first drawn

  GrainPicture();
  uint32_t CardTexture() override;

 private:
  void Paint();

  bool painted_ = false;
};

}  // namespace game
