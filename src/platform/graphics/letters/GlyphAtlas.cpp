/*
 * Turns the ink of letters and signs into distance pictures and packs them into shared pages. Both
 * Draw methods get ink at twice the stored resolution and pass it to Add, which measures distances
 * to the outline with two grids, reserves a place, writes the bytes and fills in the glyph's
 * corners. The grids are shared by all calls, so letters must be added one at a time.
 */
#include "graphics/letters/GlyphAtlas.h"

#include <ft2build.h>
#include FT_FREETYPE_H

namespace engine {
namespace {

constexpr int kEmPixels = 48;  // of a stored letter
constexpr int kFiner = 2;      // distances are measured on a picture this many times finer
// Wide enough for the distance to fade to byte 0 within the picture: 0.78 * 0.28 * 48 is 10.48, so
// 11 pixels.
constexpr int kMargin = static_cast<int>(GlyphPage::kEdge * GlyphPage::kReach * kEmPixels) + 1;
constexpr float kFar = 1e10f;

// A grid of squared distances, made from squared distances of its single cells: the lower envelope of parabolas, first
// down the columns, then along the rows (Felzenszwalb and Huttenlocher).
class DistanceGrid {
 public:
  // Memory grows but never shrinks, and old values stay in it: each cell must be written through
  // At before Spread.
  void Resize(int width, int height) {
    width_ = width;
    height_ = height;
    cells_.resize(std::max(cells_.size(), size_t(width) * height));
    const int longest = std::max(width, height);
    line_.resize(longest);
    place_.resize(longest);
    border_.resize(longest + 1);
  }
  float& At(int x, int y) { return cells_[size_t(y) * width_ + x]; }
  void Spread() {
    for (int x = 0; x < width_; ++x) SpreadLine(&At(x, 0), height_, width_);
    for (int y = 0; y < height_; ++y) SpreadLine(&At(0, y), width_, 1);
  }

 private:
  // Each cell below kFar is the foot of a parabola, and the lowest one at a place gives its
  // squared distance. place_ holds the feet that matter, border_ where each begins to be lowest.
  // Zeros at cells 0 and 4 meet at (16 - 0) / 8 = 2, so cells 1 and 3 get 1 and cell 2 gets 4.
  void SpreadLine(float* cells, int count, int step) {
    int last = -1;
    for (int i = 0; i < count; ++i) {
      line_[i] = cells[i * step];
      if (line_[i] >= kFar) continue;
      float border = -kFar;
      // Drops earlier parabolas that the new one undercuts over their whole stretch.
      for (; last >= 0; --last) {
        const int other = place_[last];
        border = (line_[i] - line_[other] + float(i * i - other * other)) / float(2 * (i - other));
        if (border > border_[last]) break;
      }
      if (last < 0) border = -kFar;
      place_[++last] = i;
      border_[last] = border;
      border_[last + 1] = kFar;
    }
    // A line without any foot stays at kFar; the pass along the rows can still fill it from other
    // columns.
    if (last < 0) return;
    for (int i = 0, k = 0; i < count; ++i) {
      while (border_[k + 1] < float(i)) ++k;
      const int away = i - place_[k];
      cells[i * step] = line_[place_[k]] + float(away * away);
    }
  }

  int width_ = 0, height_ = 0;
  std::vector<float> cells_, line_, border_;
  std::vector<int> place_;
};

// The outline itself gives 0.78 * 255, rounded to 199. About 10.5 stored pixels outside reach 0,
// and about 3 inside reach 255.
uint8_t DistanceByte(float distancePixels) {
  const float value = GlyphPage::kEdge + distancePixels / (GlyphPage::kReach * kEmPixels);
  return static_cast<uint8_t>(std::lround(Clamp01(value) * 255));
}

}  // namespace

void GlyphAtlas::Draw(FT_Face face, uint32_t glyphIndex, Glyph& glyph) {
  FT_Set_Pixel_Sizes(face, 0, kEmPixels * kFiner);
  // On failure the glyph is left untouched, so a new one keeps page -1 and draws nothing.
  if (FT_Load_Glyph(face, glyphIndex, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP | FT_LOAD_RENDER)) return;
  const FT_GlyphSlotRec_& slot = *face->glyph;
  Add({slot.bitmap.buffer, int(slot.bitmap.width), int(slot.bitmap.rows), slot.bitmap.pitch, slot.bitmap_left,
       slot.bitmap_top},
      glyph);
}

void GlyphAtlas::Draw(const SignDrawing& sign, SignDrawing::FaceFinder findFace, Glyph& glyph) {
  Add(sign.Draw(kEmPixels * kFiner, findFace), glyph);
}

void GlyphAtlas::Add(const GlyphInk& ink, Glyph& glyph) {
  // Spaces have no ink and take no room in a page.
  if (ink.width == 0 || ink.rows == 0) return;

  // Rounded up so that an odd last column is kept: ink 25 wide needs 13 pixels, with margins 35.
  const int width = (ink.width + kFiner - 1) / kFiner + 2 * kMargin;
  const int height = (ink.rows + kFiner - 1) / kFiner + 2 * kMargin;
  // Letters are drawn in play, so the two grids keep their memory. Nothing lies inside beyond the ink and its edge.
  static DistanceGrid outside, inside;
  outside.Resize(width * kFiner, height * kFiner);
  inside.Resize(ink.width + 2, ink.rows + 2);
  const auto covered = [&](int x, int y) {
    return x >= 0 && y >= 0 && x < ink.width && y < ink.rows ? float(ink.pixels[y * ink.pitch + x]) / 255 : 0.0f;
  };
  // A cell that the outline crosses is as far from it as its covered part says.
  constexpr int kFineMargin = kMargin * kFiner;
  for (int y = 0; y < height * kFiner; ++y) {
    for (int x = 0; x < width * kFiner; ++x) {
      // A cell covered by a quarter lies 0.25 outside, squared 0.0625; from half covered on it
      // counts as 0. Empty cells wait for Spread.
      const float part = covered(x - kFineMargin, y - kFineMargin), missing = std::max(0.5f - part, 0.0f);
      outside.At(x, y) = part == 0 ? kFar : missing * missing;
    }
  }
  for (int y = 0; y < ink.rows + 2; ++y) {
    for (int x = 0; x < ink.width + 2; ++x) {
      // The mirror image, for depth inside. The ring of empty cells around the ink gives 0, so
      // even ink that fills its box has an edge to measure from.
      const float part = covered(x - 1, y - 1), more = std::max(part - 0.5f, 0.0f);
      inside.At(x, y) = part == 1 ? kFar : more * more;
    }
  }
  outside.Spread();
  inside.Spread();
  // In fine pixels, positive inside the outline and negative outside.
  const auto distance = [&](int x, int y) {
    const int inkX = x - kFineMargin, inkY = y - kFineMargin;
    const bool onInk = inkX >= 0 && inkY >= 0 && inkX < ink.width && inkY < ink.rows;
    return (onInk ? std::sqrt(inside.At(inkX + 1, inkY + 1)) : 0) - std::sqrt(outside.At(x, y));
  };

  // Reserve may add a page, so the reference to the page is taken afterwards.
  const Place place = Reserve(width, height);
  GlyphPage& page = pages_[place.page];
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      float sum = 0;
      for (int i = 0; i < kFiner * kFiner; ++i) {
        sum += distance(x * kFiner + i % kFiner, y * kFiner + i / kFiner);
      }
      // One kFiner * kFiner averages the four samples; the third kFiner turns fine pixels into
      // stored ones.
      page.pixels[size_t(place.top + y) * GlyphPage::kSize + place.left + x] =
          DistanceByte(sum / (kFiner * kFiner * kFiner));
    }
  }
  ++page.version;

  constexpr float kPerEm = 1.0f / (kEmPixels * kFiner);
  glyph.page = place.page;
  // With ink.left at 2, the left corner is (2 - 22) / 96, about -0.21 em.
  glyph.min.x = float(ink.left - kMargin * kFiner) * kPerEm;
  glyph.max.y = float(ink.top + kMargin * kFiner) * kPerEm;
  glyph.max.x = glyph.min.x + float(width) / kEmPixels;
  glyph.min.y = glyph.max.y - float(height) / kEmPixels;
  // uvMin belongs to the lower left corner, hence the bottom row of the place.
  glyph.uvMin = Vec2(place.left, place.top + height) / float(GlyphPage::kSize);
  glyph.uvMax = Vec2(place.left + width, place.top) / float(GlyphPage::kSize);
}

// Pages keep their memory and are filled again from the top. Glyphs drawn before point to places
// that will be reused, so their holders must forget them, as FontLibrary::SetLanguage makes the
// cuts do.
void GlyphAtlas::Clear() {
  shelves_.clear();
  for (GlyphPage& page : pages_) {
    std::fill(page.pixels.begin(), page.pixels.end(), 0);
    page.usedRows = 0;
    ++page.version;
  }
}

GlyphAtlas::Place GlyphAtlas::Reserve(int width, int height) {
  // A shelf may be at most 8 rows too high, which limits the waste: one of 40 rows takes pictures
  // 32 to 40 high.
  const auto fits = [&](const Shelf& shelf) {
    return shelf.height >= height && shelf.height <= height + 8 && shelf.used + width <= GlyphPage::kSize;
  };
  auto shelf = std::find_if(shelves_.begin(), shelves_.end(), fits);
  if (shelf == shelves_.end()) {
    // Rounded up to a multiple of 8, so that letters of similar height can share the shelf: 35
    // becomes 40.
    const int shelfHeight = (height + 7) / 8 * 8;
    auto page = std::find_if(pages_.begin(), pages_.end(),
                             [&](const GlyphPage& p) { return p.usedRows + shelfHeight <= GlyphPage::kSize; });
    if (page == pages_.end()) {
      page = pages_.emplace(pages_.end());
      page->pixels.resize(size_t(GlyphPage::kSize) * GlyphPage::kSize);
    }
    shelf = shelves_.insert(shelves_.end(), {int(page - pages_.begin()), page->usedRows, shelfHeight, 0});
    page->usedRows += shelfHeight;
  }
  const Place place{shelf->page, shelf->used, shelf->top};
  shelf->used += width;
  return place;
}

}  // namespace engine
