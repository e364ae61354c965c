/*
 * Checks how text with tags turns into sizes, boxes and glyph quads, and whether the fonts can
 * draw the letters that the game needs. TextLayout measures with Size and Box, while Place fills a
 * list with a quad for each visible letter in the order of the text, after the outlines if there
 * are any. Most expectations compare two measurements instead of fixed numbers, so they hold for
 * another font, too. The language, the glyph pages and their version are shared by all fonts, and
 * the test that switches the language leaves it at JP for those that run after it.
 */
#include <gtest/gtest.h>

#include "base/Log.h"
#include "base/Utf8.h"
#include "graphics/letters/TextLayout.h"

namespace engine {
namespace {

TEST(TextLayout, BoxComesFromAdvancesAndLines) {
  TextFormat format;
  format.characterSize = 1;
  format.fontSize = 30;
  EXPECT_FLOAT_EQ(3, format.EmHeight());

  const Vec2 one = TextLayout::Size("Hangar", format);
  float sum = 0;
  for (const char letter : std::string_view("Hangar")) sum += TextLayout::CharacterWidth(letter, format);
  // The sums are equal to the last bit, so the width is nothing but the advances added up, without
  // kerning.
  EXPECT_EQ(sum, one.x);
  EXPECT_FLOAT_EQ(format.LineHeight(), one.y);
  // The empty line in the middle counts in full, and the widest line sets the width.
  EXPECT_EQ(Vec2(one.x, 3 * one.y), TextLayout::Size("Hangar\n\nBar", format));
  EXPECT_GT(TextLayout::Size("a a", format).x, 2 * TextLayout::Size("a", format).x);

  // Empty text has no height either, not that of one line.
  EXPECT_EQ(Vec2(0), TextLayout::Size("", format));
  EXPECT_EQ(0, TextLayout::CharacterWidth('\n', format));
  EXPECT_EQ(0, TextLayout::CharacterWidth(0xE123, format));
}

TEST(TextLayout, TagsDrawNothingAndMayBeUnbalanced) {
  TextFormat format;
  std::vector<GlyphQuad> quads;
  // Quads 0 to 5 are the letters a to f. The second closing color tag has nothing to close and the
  // last color is never closed, yet e is plain again and f is colored. Tag names match in either
  // case.
  TextLayout::Place("a<COLOR=#FF000080>b</Color><b>c</b><size=68>d</size></color>e<color=red>f", format, quads);
  ASSERT_EQ(6u, quads.size());
  EXPECT_EQ(Color(), quads[0].color);
  EXPECT_EQ(Color::Hex(0xFF0000, 128.0f / 255), quads[1].color);
  EXPECT_EQ(Color(), quads[2].color);
  EXPECT_FLOAT_EQ(2 * quads[0].em, quads[3].em);
  EXPECT_EQ(Color(), quads[4].color);
  EXPECT_NE(Color(), quads[5].color);

  const std::string_view plain = "Ore: 12", tagged = "</b>Ore: <color=yellow>12</color>";
  EXPECT_EQ(TextLayout::Size(plain, format), TextLayout::Size(tagged, format));
  EXPECT_GT(TextLayout::Size("<b>Ore</b>", format).x, TextLayout::Size("Ore", format).x);
  // A size that is no number changes nothing, but its tag is still not drawn.
  EXPECT_EQ(TextLayout::Size("Ore", format), TextLayout::Size("<size=nan>Ore", format));
  EXPECT_GT(TextLayout::Size("a < b", format).x, TextLayout::Size("a ", format).x) << "a lone sign is no tag";
  format.richText = false;
  EXPECT_GT(TextLayout::Size(tagged, format).x, TextLayout::Size(plain, format).x);
}

TEST(TextLayout, AnchorAndAlignmentPlaceTheLines) {
  TextFormat format;
  format.anchor = TextAnchor::lowerRight;
  const Bounds lowerRight = TextLayout::Box("wide line\nx", format);
  // The anchor is the origin and y grows upward, so a box anchored at its lower right lies left of
  // 0 and above 0.
  EXPECT_FLOAT_EQ(0, lowerRight.max.x);
  EXPECT_FLOAT_EQ(0, lowerRight.min.y);
  format.anchor = TextAnchor::middleCenter;
  const Bounds middle = TextLayout::Box("wide line\nx", format);
  EXPECT_FLOAT_EQ(-middle.max.x, middle.min.x);
  EXPECT_FLOAT_EQ(-middle.max.y, middle.min.y);

  // The ink of a capital letter stands in the middle, too.
  std::vector<GlyphQuad> quads;
  TextLayout::Place("H", format, quads);
  ASSERT_EQ(1u, quads.size());
  EXPECT_NEAR(0, quads[0].min.y + quads[0].max.y, 0.02f);

  format.alignment = TextAlignment::right;
  // Place replaces what the list held: 0 to 3 are the first line, 4 is the x below, and the line
  // break gets no quad.
  TextLayout::Place("xxxx\nx", format, quads);
  EXPECT_NEAR(quads[3].max.x, quads[4].max.x, 1e-5f);
  EXPECT_LT(quads[4].max.y, quads[3].max.y);
}

TEST(TextLayout, OutlinesLieBelowAllLetters) {
  TextFormat format;
  format.outline = format.EmHeight() / 10;
  std::vector<GlyphQuad> quads;
  TextLayout::Place("a<color=#FF000080>b", format, quads);
  // Two letters give four quads: 0 and 1 are the outlines of a and b, 2 and 3 the letters. Drawn
  // in this order, no outline covers a neighboring letter.
  ASSERT_EQ(4u, quads.size());
  // A quad gives its outline as a share of the em, here a tenth, not in the units of the format.
  EXPECT_FLOAT_EQ(0.1f, quads[0].outline);
  EXPECT_EQ(quads[0].min, quads[2].min);
  EXPECT_NEAR(format.outlineColor.a / 2, quads[1].color.a, 0.01f) << "it fades with its letter";
  EXPECT_EQ(0, quads[3].outline);
}

TEST(Font, JapaneseAndChineseHaveTheirOwnCuts) {
  const Font* const font = Font::Find("PLAY");
  ASSERT_EQ(Font::Default(), font);
  EXPECT_EQ(nullptr, Font::Find("none"));
  const auto drawn = [&](std::string_view language) {
    Font::SetLanguage(language);
    // This character has one code point but is written differently in the two languages, so only
    // the language can choose its shape.
    const Glyph& glyph = font->GetGlyph(U'直');
    const Vec2 corner = glyph.uvMax * float(GlyphPage::kSize);
    const auto& pixels = Font::Pages()[glyph.page].pixels;
    // One row of 60 pixels, a byte each, stands for the whole glyph. It starts at the left edge of
    // the page, so the comparison relies on the glyph lying there.
    const auto start = pixels.begin() + ptrdiff_t(corner.y + 30) * GlyphPage::kSize;
    return std::vector<uint8_t>(start, start + 60);
  };
  const auto chinese = drawn("ZH");
  // The version is taken between the two languages, as drawing in the second is what has to change
  // it.
  const uint32_t version = Font::Version();
  EXPECT_NE(chinese, drawn("JP"));
  EXPECT_NE(version, Font::Version());
}

TEST(Font, PadButtonsAreLettersOfTheirOwnFonts) {
  for (const auto& [name, letters] : {
           std::pair("INPUT/GlyphFonts/Xbox One", "hcjvwryifzlngxsaopmAd"),
           std::pair("INPUT/GlyphFonts/Play Station 4", "mbrwyifglzcjkhxsaop"),
           std::pair("INPUT/GlyphFonts/NintendoSwitch", "qeBAYXTUVGMPCHILKJN"),
       }) {
    const Font* const font = Font::Find(name);
    ASSERT_TRUE(font) << name;
    EXPECT_EQ(font, Font::Find(name));
    for (const char letter : std::string_view(letters)) {
      EXPECT_GE(font->GetGlyph(letter).page, 0) << name << " " << letter;
    }
    // These fonts admit to lacking a letter instead of answering for another font.
    EXPECT_FALSE(font->Has('?'));
  }
  EXPECT_FALSE(Log::Contains("it should read"));
}

TEST(Font, EveryScriptShows) {
  std::string_view letters = "ŁżЖяΩςệắไทยשלוםسلام中文日本語한국어•|€–—…“„«»→";
  while (!letters.empty()) {
    // TakeCharacter also removes the character from the front of letters, which is what ends the
    // loop.
    const char32_t letter = TakeCharacter(letters);
    for (const FontStyle style : {FontStyle::normal, FontStyle::bold}) {
      EXPECT_TRUE(Font::Default()->Has(letter, style)) << std::hex << uint32_t(letter);
      // Having a letter is not enough: a page below 0 would mean that it was not drawn.
      EXPECT_GE(Font::Default()->GetGlyph(letter, style).page, 0) << std::hex << uint32_t(letter);
    }
  }
}

}  // namespace
}  // namespace engine
