// Where the letters of a text stand, and how large its box is. The box comes from the font's metrics: as wide as the
// sum of the advances of its widest line, and as high as its lines, never from what is drawn.
#pragma once

#include "graphics/letters/Font.h"

namespace engine {

// Which point of the box lies at the text's place.
enum class TextAnchor {
  upperLeft,
  upperCenter,
  upperRight,
  middleLeft,
  middleCenter,
  middleRight,
  lowerLeft,
  lowerCenter,
  lowerRight
};
enum class TextAlignment { left, center, right };

struct TextFormat {
  const Font* font = Font::Default();
  FontStyle style = FontStyle::normal;
  float fontSize = 34;
  float characterSize = 0.1f;
  float lineSpacing = 1;
  TextAnchor anchor = TextAnchor::upperLeft;
  TextAlignment alignment = TextAlignment::left;
  Color color;
  // Tags, in either letter case: <color=red>, <color=#RRGGBB>, <color=#RRGGBBAA>, <b>, <size=39> (a font size), each
  // closed by </color>, </b>, </size>. One that is never closed runs to the end; a stray closing tag does nothing.
  bool richText = true;
  // Around the letters, for texts over the open scene: its width in units, up to a fifth of the em.
  float outline = 0;
  Color outlineColor = Color::Hex(0x04070C, 0.55f);

  bool operator==(const TextFormat&) const = default;
  float EmHeight() const { return characterSize * fontSize * 0.1f; }
  float LineHeight() const { return EmHeight() * Font::kLineHeight * lineSpacing; }
};

struct GlyphQuad {
  Vec2 min, max;
  Vec2 uvMin, uvMax;  // of the lower left and the upper right corner
  Color color;
  int page;
  float em;           // its height in units
  float outline = 0;  // how much wider the letter is drawn, in ems
};

class TextLayout {
 public:
  // These look widths up and allocate nothing. A text without letters has the size 0.
  static float CharacterWidth(char32_t letter, const TextFormat& format);
  static Vec2 Size(std::string_view text, const TextFormat& format);
  // The box around the text's place; z is 0.
  static Bounds Box(std::string_view text, const TextFormat& format);

  // Replaces the list's content by the letters to draw.
  static void Place(std::string_view text, const TextFormat& format, std::vector<GlyphQuad>& quads);

  // The length of the tag that the text begins with; 0 when it begins with none.
  static size_t TagLength(std::string_view text);
};

}  // namespace engine
