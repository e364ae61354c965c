// The pages with all letters that texts show, as one texture with a layer for each page.
#pragma once

#include "graphics/Texture.h"

namespace engine {

class GlyphTexture : public Texture {
 public:
  GlyphTexture() : Texture(1, 1) {}

  uint32_t CardTexture() override;
  Shape GetShape() const override { return Shape::layers; }

 private:
  std::vector<uint32_t> sentVersions_;  // of each page
};

}  // namespace engine
