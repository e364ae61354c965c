// The letters of a text: their widths, and their pictures in pages that all fonts share. Letters that the named font
// lacks come from Noto, Chinese, Japanese and Korean ones in the cut of the current language.
#pragma once

#include <span>

#include "base/Math.h"

namespace engine {

enum class FontStyle { normal, bold };

// All lengths are in parts of the em, the font's nominal height.
struct Glyph {
  float advance = 0;        // unhinted; unknown letters and line feeds have none
  int page = -1;            // in Pages(); -1: nothing to draw
  Vec2 min{0}, max{0};      // the picture's corners, from the pen's place on the base line
  Vec2 uvMin{0}, uvMax{0};  // texture places of these corners; v grows downwards, as the rows of a page do
};

// Distances to the letters' outlines, one byte each: a letter stays sharp at any size and can carry an outline.
// A byte b lies (b / 255 - kEdge) * kReach ems inside the letter, or outside when that is negative.
struct GlyphPage {
  static constexpr int kSize = 2048;
  static constexpr float kReach = 0.28f;
  static constexpr float kEdge = 0.78f;
  std::vector<uint8_t> pixels;  // kSize * kSize, upper row first
  int usedRows = 0;             // all below are empty
  uint32_t version = 0;         // grows with each letter
};

class Font {
 public:
  // Fonts live as long as the process: compare their addresses. None when there is no font of that name; letter case
  // does not matter. Beside "Play" there are fonts of signs, found by the path of their file below assets/.
  static const Font* Find(std::string_view name);
  static const Font* Default();

  // "ZH", "JP" and "KO" choose the cut of the letters that these languages share.
  static void SetLanguage(std::string_view code);
  // Changes when the pictures made so far are void, as after a change of the language: lay texts out again.
  static uint32_t Version();
  static std::span<const GlyphPage> Pages();

  const std::string& Name() const { return name_; }
  bool Has(char32_t letter, FontStyle style = FontStyle::normal) const;
  float Advance(char32_t letter, FontStyle style = FontStyle::normal) const;
  // With its picture, which is made at the first call.
  const Glyph& GetGlyph(char32_t letter, FontStyle style = FontStyle::normal) const;

  // A line's height, and its base line's distance from its top, in ems; the same for all fonts and languages, so that
  // a translated text needs no other layout. Capital letters stand in the middle of the line.
  static constexpr float kLineHeight = 1.45f;
  static constexpr float kBaseLine = 1.05f;

  explicit Font(std::string name, const std::string& signFile = "");
  ~Font();
  Font(const Font&) = delete;
  Font& operator=(const Font&) = delete;

 private:
  class Cut;  // one style of this font
  friend class FontLibrary;
  std::string name_;
  std::unique_ptr<Cut> cuts_[2];
};

}  // namespace engine
