// Turns outlines into distance fields and packs them into pages.
#pragma once

#include "graphics/letters/Font.h"
#include "graphics/letters/SignDrawing.h"

struct FT_FaceRec_;

namespace engine {

class GlyphAtlas {
 public:
  // These fill in where the letter's picture is. One without ink gets no page.
  void Draw(FT_FaceRec_* face, uint32_t glyphIndex, Glyph& glyph);
  void Draw(const SignDrawing& sign, SignDrawing::FaceFinder findFace, Glyph& glyph);
  void Clear();
  std::span<const GlyphPage> Pages() const { return pages_; }

 private:
  struct Shelf {
    int page, top, height, used;
  };
  struct Place {
    int page, left, top;
  };
  void Add(const GlyphInk& ink, Glyph& glyph);
  Place Reserve(int width, int height);

  std::vector<GlyphPage> pages_;
  std::vector<Shelf> shelves_;
};

}  // namespace engine
