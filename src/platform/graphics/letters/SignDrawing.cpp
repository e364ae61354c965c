/*
 * Reads signs from a text file and paints them as grey pictures of a chosen size. A shape is a
 * signed distance in ems around the sign's middle, with y pointing up, and Draw turns that
 * distance into the coverage of each pixel. For all shapes but the cross, DrawWord then renders
 * the word with FreeType and sets it into the same pixels.
 */
#include "graphics/letters/SignDrawing.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <sstream>

#include "base/Log.h"
#include "base/Utf8.h"
#include "data/Files.h"

namespace engine {
namespace {

constexpr float kGap = 0.12f;            // between signs
constexpr float kHeight = 1.0f;          // of all signs
constexpr float kLine = 0.08f;           // of rings and outlines
constexpr float kArm = 0.17f;            // half the width of a cross's arm
constexpr float kCapitalHeight = 0.65f;  // of the font for words, in its ems
// In the order of the enumerators of Shape, since ReadFile turns the place of a name in this list
// into the shape.
constexpr const char* kShapes[] = {"button", "shoulder", "stick", "press", "cross"};

// Negative inside the box. The box is shrunk by the rounding and the result lowered by it, which
// turns the corners into arcs. With half (0.5, 0.17) and rounding 0.05, the place (0.5, 0) gives
// beyond (0.05, -0.12), so 0.05 + 0 - 0.05 = 0: right on the edge.
float DistanceToBox(Vec2 place, Vec2 half, float rounding) {
  const Vec2 beyond = glm::abs(place) - half + rounding;
  return glm::length(glm::max(beyond, Vec2(0))) + std::min(std::max(beyond.x, beyond.y), 0.0f) - rounding;
}

}  // namespace

std::map<char32_t, SignDrawing> SignDrawing::ReadFile(const std::string& file) {
  std::map<char32_t, SignDrawing> signs;
  std::istringstream lines(Files::ReadFrom(file).value_or(""));
  int number = 0;
  for (std::string line; std::getline(lines, line);) {
    ++number;
    if (line.empty() || line.starts_with("//")) continue;
    std::istringstream words(line);
    std::string letter, shape;
    SignDrawing sign;
    words >> letter >> shape >> sign.word_;
    const auto known = std::ranges::find(kShapes, shape);
    // The word is read last, so an empty one also tells of a line with too few words. Whatever
    // follows the third word is ignored.
    if (sign.word_.empty() || known == std::end(kShapes)) {
      Log::Error(fmt::format("{}, line {}: it should read \"letter shape word\"", file, number));
      continue;
    }
    sign.shape_ = Shape(known - std::begin(kShapes));
    std::string_view rest = letter;
    // Only the first character of the letter column is the key; a later line for the same
    // character replaces the earlier one.
    signs[TakeCharacter(rest)] = std::move(sign);
  }
  return signs;
}

// The gap is part of the width: 1.47 ems for a shoulder, 1.12 for the others.
float SignDrawing::Width() const {
  return kGap + (shape_ == Shape::shoulder ? 1.35f : kHeight);
}

// In these distances min joins two shapes and max keeps what they share. Taking abs(d + kLine / 2)
// - kLine / 2 leaves a band one line wide, just inside the edge.
float SignDrawing::DistanceTo(Vec2 place) const {
  const float half = kHeight / 2;
  const float disc = glm::length(place) - half;
  if (shape_ == Shape::button) return disc;
  if (shape_ == Shape::shoulder) return DistanceToBox(place, {(Width() - kGap) / 2, half * 0.84f}, 0.2f);
  const float ring = std::abs(disc + kLine / 2) - kLine / 2;
  if (shape_ == Shape::stick) return ring;
  // The ring reaches from 0.42 to 0.5 and the disc within it to 0.34, which leaves an empty band
  // between them.
  if (shape_ == Shape::press) return std::min(ring, disc + 2 * kLine);

  const float cross = std::min(DistanceToBox(place, {half, kArm}, 0.05f), DistanceToBox(place, {kArm, half}, 0.05f));
  if (word_ == "all") return cross;
  const Vec2 way = word_ == "up" ? Vec2(0, 1) : word_ == "down" ? Vec2(0, -1) : Vec2(word_ == "left" ? -1 : 1, 0);
  const float outline = std::abs(cross + kLine / 2) - kLine / 2;
  // The arm that the word names is filled from kArm outwards; the rest of the cross stays an
  // outline.
  return std::min(outline, std::max(cross, kArm - glm::dot(place, way)));
}

GlyphInk SignDrawing::Draw(int emPixels, FaceFinder findFace) const {
  static std::vector<uint8_t> pixels;
  const int width = int(std::ceil(Width() * float(emPixels))), rows = int(std::ceil(kHeight * float(emPixels)));
  pixels.assign(size_t(width) * rows, 0);
  for (int y = 0; y < rows; ++y) {
    for (int x = 0; x < width; ++x) {
      const Vec2 place = Vec2(float(x) + 0.5f - float(width) / 2, float(rows) / 2 - float(y) - 0.5f) / float(emPixels);
      // The edge is a ramp one pixel wide: a distance of 0 gives 127, half a pixel inside gives
      // 255 and half a pixel outside 0.
      pixels[size_t(y) * width + x] = uint8_t(Clamp01(0.5f - DistanceTo(place) * float(emPixels)) * 255);
    }
  }
  if (shape_ != Shape::cross) DrawWord(emPixels, findFace, pixels, width, rows);
  // As high above the middle of a capital letter as below it.
  const int top = int(float(emPixels) * (kCapitalHeight + kHeight) / 2);
  return {pixels.data(), width, rows, width, 0, top};
}

// Goes over the word twice in the same way, first to measure its ink and then to set it. The
// letters are rendered again because FreeType's glyph slot holds only the one loaded last.
void SignDrawing::DrawWord(int emPixels, FaceFinder findFace, std::vector<uint8_t>& pixels, int width, int rows) const {
  const float size = (shape_ == Shape::button ? 0.85f : shape_ == Shape::press ? 0.62f : 0.7f) * float(emPixels);
  const auto forLetters = [&](auto&& use) {
    for (std::string_view rest = word_; !rest.empty();) {
      const char32_t letter = TakeCharacter(rest);
      const FT_Face face = findFace(letter);
      if (!face) continue;
      const bool isSymbol = letter > 0x2000;  // these are larger than letters, and thinner
      FT_Set_Pixel_Sizes(face, 0, FT_UInt(isSymbol ? size * 0.7f : size));
      if (FT_Load_Char(face, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) continue;
      // Outlines are measured in 64ths of a pixel, hence the factor; advances are too, hence the
      // shift by 6 below.
      if (isSymbol) FT_Outline_Embolden(&face->glyph->outline, FT_Pos(size * 0.05f * 64));
      if (!FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL)) use(*face->glyph);
    }
  };
  // The word's ink is set into the middle, since a lone letter's advance is wider than it looks.
  int pen = 0, left = INT_MAX, right = INT_MIN, top = INT_MIN, bottom = INT_MAX;
  forLetters([&](const FT_GlyphSlotRec_& glyph) {
    left = std::min(left, pen + glyph.bitmap_left);
    right = std::max(right, pen + glyph.bitmap_left + int(glyph.bitmap.width));
    top = std::max(top, glyph.bitmap_top);
    bottom = std::min(bottom, glyph.bitmap_top - int(glyph.bitmap.rows));
    pen += int(glyph.advance.x >> 6);
  });
  const bool cutsOut = shape_ != Shape::stick;
  // With a width of 100 and ink from 3 to 23 the pen starts at 37, so the ink covers 40 to 60.
  pen = (width - left - right) / 2;
  const int baseLine = (rows + top + bottom) / 2;
  forLetters([&](const FT_GlyphSlotRec_& glyph) {
    for (int y = 0; y < int(glyph.bitmap.rows); ++y) {
      for (int x = 0; x < int(glyph.bitmap.width); ++x) {
        const int toX = pen + glyph.bitmap_left + x, toY = baseLine - glyph.bitmap_top + y;
        if (toX < 0 || toY < 0 || toX >= width || toY >= rows) continue;
        const uint8_t ink = glyph.bitmap.buffer[y * glyph.bitmap.pitch + x];
        uint8_t& pixel = pixels[size_t(toY) * width + toX];
        // Cutting out takes the smaller value, so pixels outside the shape stay empty; painting in
        // takes the larger, so the ring survives.
        pixel = cutsOut ? uint8_t(std::min<int>(pixel, 255 - ink)) : std::max(pixel, ink);
      }
    }
    pen += int(glyph.advance.x >> 6);
  });
}

}  // namespace engine
