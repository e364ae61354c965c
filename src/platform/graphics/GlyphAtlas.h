// Turns outlines into distance fields and packs them into pages.
#pragma once

#include "graphics/Font.h"

struct FT_FaceRec_;

namespace engine {

class GlyphAtlas {
 public:
  // Draws a letter of a face and fills in where its picture is. One without ink gets no page.
  void Draw(FT_FaceRec_* face, uint32_t glyphIndex, Glyph& glyph);
  void Clear();
  std::span<const GlyphPage> Pages() const { return pages_; }

 private:
  struct Shelf {
    int page, top, height, used;
  };
  struct Place {
    int page, left, top;
  };
  Place Reserve(int width, int height);

  std::vector<GlyphPage> pages_;
  std::vector<Shelf> shelves_;
};

}  // namespace engine
