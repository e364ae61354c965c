/*
 * Measures texts and places their letters. Both go through Reader, which yields one letter after
 * another and applies the colour, size and bold tags on the way. Place asks Size for the box
 * first, since anchor and alignment need the widest line before a letter can be set, and then
 * reads the text a second time. The two must therefore advance by the same widths, or the lines
 * would not fit their box.
 */
#include "graphics/letters/TextLayout.h"

#include <charconv>

#include "base/Numbers.h"
#include "base/Text.h"

namespace engine {
namespace {

struct NamedColor {
  std::string_view name;
  Color color;
};
constexpr NamedColor kColors[] = {
    {"white", Color::Hex(0xFFFFFF)},  {"black", Color::Hex(0x000000)}, {"red", Color::Hex(0xFF5A4F)},
    {"green", Color::Hex(0x6BD36B)},  {"blue", Color::Hex(0x4FA0E8)},  {"yellow", Color::Hex(0xFFD33B)},
    {"orange", Color::Hex(0xFF9A3B)}, {"cyan", Color::Hex(0x4FD1E8)},  {"grey", Color::Hex(0x8FA9C2)},
    {"gray", Color::Hex(0x8FA9C2)},
};

// Gives back the fallback for what is neither a listed name nor six or eight hex digits after the
// #. Eight digits end with the alpha: #FF000080 is FF0000 with 128 / 255, about 0.5.
Color ParseColor(std::string_view value, Color otherwise) {
  if (value.starts_with('#')) {
    value.remove_prefix(1);
    uint32_t number = 0;
    const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), number, 16);
    // from_chars stops at the first character that is no digit without calling it an error, so the
    // end is compared as well.
    if (error != std::errc() || end != value.data() + value.size()) return otherwise;
    if (value.size() == 6) return Color::Hex(number);
    if (value.size() == 8) return Color::Hex(number >> 8, float(number & 255) / 255);
    return otherwise;
  }
  for (const NamedColor& named : kColors) {
    if (EqualIgnoringCase(value, named.name)) return named.color;
  }
  return otherwise;
}

// The last few values that opened tags have set; deeper ones are counted, but change nothing.
template <typename T>
class TagStack {
 public:
  explicit TagStack(T first) { values_[0] = first; }
  // Slot 0 holds the text's own value, so seven nested tags take effect. An eighth raises the
  // depth to 8 and leaves slot 7 on top; counting it lets its closing tag pair up with it.
  const T& Top() const { return values_[std::min(depth_, kDepth - 1)]; }
  void Push(T value) {
    if (++depth_ < kDepth) values_[depth_] = value;
  }
  void Pop() { depth_ = std::max(depth_ - 1, 0); }

 private:
  static constexpr int kDepth = 8;
  std::array<T, kDepth> values_;
  int depth_ = 0;
};

// Reads a text letter by letter, and follows its tags.
class Reader {
 public:
  // Keeps a view of the text and a reference to the format, so both must outlive the reader.
  Reader(std::string_view text, const TextFormat& format)
      : text_(text), format_(format), color_(format.color), style_(format.style), size_(format.fontSize) {}

  // The next letter or line feed; false at the end.
  bool Next(char32_t& letter) {
    while (!text_.empty()) {
      // SkipTag has moved past the tag by now, and the loop looks again because another tag may
      // follow. A < that begins no tag is read as a letter.
      if (format_.richText && text_[0] == '<' && SkipTag()) continue;
      letter = TakeCharacter(text_);
      return true;
    }
    return false;
  }
  Color GetColor() const { return color_.Top(); }
  FontStyle Style() const { return style_.Top(); }
  // The same formula as TextFormat::EmHeight, but with the size of the innermost tag: 39 at a
  // characterSize of 0.1 gives 0.39 units.
  float Em() const { return format_.characterSize * size_.Top() * 0.1f; }
  float Advance(char32_t letter) const { return format_.font->Advance(letter, Style()) * Em(); }

 private:
  bool SkipTag() {
    const size_t length = TextLayout::TagLength(text_);
    if (length == 0) return false;
    const std::string_view tag = text_.substr(1, length - 2);
    text_.remove_prefix(length);
    if (StartsWithIgnoringCase(tag, "color=")) {
      // Text that is faded out as a whole takes its coloured words along.
      const Color color = ParseColor(tag.substr(6), GetColor());
      color_.Push(color.WithAlpha(color.a * format_.color.a));
    } else if (StartsWithIgnoringCase(tag, "size=")) {
      size_.Push(std::clamp(FloatOr(tag.substr(5), size_.Top()), 0.0f, 1000.0f));
    } else if (StartsWithIgnoringCase(tag, "b")) {
      // TagLength lets only whole known tags through, so the first letters are enough to tell them
      // apart, and what reaches the last branch is </b>.
      style_.Push(FontStyle::bold);
    } else if (StartsWithIgnoringCase(tag, "/c")) {
      color_.Pop();
    } else if (StartsWithIgnoringCase(tag, "/s")) {
      size_.Pop();
    } else {
      style_.Pop();
    }
    return true;
  }

  std::string_view text_;
  const TextFormat& format_;
  TagStack<Color> color_;
  TagStack<FontStyle> style_;
  TagStack<float> size_;
};

// The box's upper left corner as seen from the text's place. This relies on the anchors being
// listed in rows of three: lowerCenter is 7, so column 1 and row 2 give (-size.x / 2, size.y).
Vec2 CornerOf(Vec2 size, TextAnchor anchor) {
  const int column = int(anchor) % 3, row = int(anchor) / 3;
  return {-size.x * 0.5f * float(column), size.y * 0.5f * float(row)};
}

// Below all letters, so that none is darkened by its neighbour's outline.
void AddOutlines(const TextFormat& format, std::vector<GlyphQuad>& quads) {
  // The letters move to the second half of the list, and their copies in the first half become the
  // outlines.
  const size_t count = quads.size();
  quads.resize(count * 2);
  std::copy_backward(quads.begin(), quads.begin() + ptrdiff_t(count), quads.end());
  for (size_t i = 0; i < count; ++i) {
    // From units to ems, so that the outline is equally wide around large and small letters: 0.034
    // units at an em of 0.34 is 0.1. A size tag can make the em 0, which must not become a
    // divisor.
    quads[i].outline = quads[i].em > 0 ? format.outline / quads[i].em : 0;
    quads[i].color = format.outlineColor.WithAlpha(format.outlineColor.a * quads[i].color.a);
  }
}

}  // namespace

size_t TextLayout::TagLength(std::string_view text) {
  constexpr size_t kLongest = 40;  // a text of many "<" is not searched to its end for each
  // Counted in bytes from the <; a tag whose > comes later is shown as plain text.
  const size_t end = text.substr(0, kLongest).find('>');
  if (end == text.npos || !text.starts_with('<')) return 0;
  const std::string_view tag = text.substr(1, end - 1);
  for (const std::string_view whole : {"b", "/b", "/color", "/size"}) {
    if (EqualIgnoringCase(tag, whole)) return end + 1;
  }
  return StartsWithIgnoringCase(tag, "color=") || StartsWithIgnoringCase(tag, "size=") ? end + 1 : 0;
}

float TextLayout::CharacterWidth(char32_t letter, const TextFormat& format) {
  return format.font ? format.font->Advance(letter, format.style) * format.EmHeight() : 0;
}

// Each line feed adds a line, also one at the very end. The height uses the format's own font
// size, so a size tag makes a line wider but not higher.
Vec2 TextLayout::Size(std::string_view text, const TextFormat& format) {
  if (text.empty() || !format.font) return Vec2(0);
  Reader reader(text, format);
  float widest = 0, width = 0;
  int lines = 1;
  for (char32_t letter; reader.Next(letter);) {
    if (letter == '\n') {
      ++lines;
      width = 0;
    } else {
      width += reader.Advance(letter);
      widest = std::max(widest, width);
    }
  }
  return {widest, float(lines) * format.LineHeight()};
}

Bounds TextLayout::Box(std::string_view text, const TextFormat& format) {
  const Vec2 size = Size(text, format);
  const Vec2 corner = CornerOf(size, format.anchor);
  return {Vec3(corner.x, corner.y - size.y, 0), Vec3(corner.x + size.x, corner.y, 0)};
}

void TextLayout::Place(std::string_view text, const TextFormat& format, std::vector<GlyphQuad>& quads) {
  quads.clear();
  if (!format.font) return;
  const Vec2 size = Size(text, format);
  const Vec2 corner = CornerOf(size, format.anchor);
  const float lineHeight = format.LineHeight();
  // The letters stand in the middle of their line, also when lines are spread.
  Vec2 pen(corner.x, corner.y - lineHeight * 0.5f - (Font::kBaseLine - Font::kLineHeight * 0.5f) * format.EmHeight());
  size_t lineStart = 0;
  const auto endLine = [&] {
    // How much narrower this line is than the widest one. Left, center and right count as 0, 1 and
    // 2, so 10 free units shift the line by 0, 5 or 10.
    const float free = size.x - (pen.x - corner.x);
    const float shift = free * 0.5f * float(int(format.alignment));
    for (; lineStart < quads.size(); ++lineStart) {
      quads[lineStart].min.x += shift;
      quads[lineStart].max.x += shift;
    }
    pen = {corner.x, pen.y - lineHeight};
  };
  Reader reader(text, format);
  for (char32_t letter; reader.Next(letter);) {
    if (letter == '\n') {
      endLine();
      continue;
    }
    const Glyph& glyph = format.font->GetGlyph(letter, reader.Style());
    const float em = reader.Em();
    // Without a page there is nothing to draw, but the pen still moves on.
    if (glyph.page >= 0) {
      quads.push_back(
          {pen + glyph.min * em, pen + glyph.max * em, glyph.uvMin, glyph.uvMax, reader.GetColor(), glyph.page, em});
    }
    pen.x += glyph.advance * em;
  }
  // The last line has no line feed after it that would align it.
  endLine();
  if (format.outline > 0) AddOutlines(format, quads);
}

}  // namespace engine
