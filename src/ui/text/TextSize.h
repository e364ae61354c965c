// Wraps the text of one 3D text to a width in the world. Widths come from the font, as the text is drawn now.
#pragma once

#include "ui/common/Common.h"

namespace game {

class TextSize {
 public:
  explicit TextSize(Text3D& textMesh);

  float GetTextWidth(std::string_view s) const;  // of all its characters in one line, those of tags too
  float width() const;                           // of the present text
  static std::string RemoveLineBreaks(std::string_view a, int leaveFirstNbreaks);
  static std::string RemoveSingleLineBreaks(std::string_view a, int leaveFirstNbreaks);  // keeps empty lines
  void FitToWidth(float wantedWidth, bool removeLineBreaks, bool removeSingleLineBreaks, int leaveFirstNbreaks,
                  bool justifyLines);
  std::string wrapLine(std::string_view s, float w, bool justifyLine) const;
  std::string JustifyLine(std::vector<std::string> words, float wordsWidth, float w) const;
  float CharacterWidth(char32_t c) const;
  static bool IsCHchar(char32_t c) { return c > 0xFF; }
  // Chinese and Japanese letters and their stops, which stand without blanks between words.
  static bool IsWide(char32_t c) { return (c >= 0x2E80 && c <= 0x9FFF) || (c >= 0xFF00 && c <= 0xFF60); }
  // Between two letters of a text that sets no blanks, or before a Latin name in it.
  static bool MayBreakBetween(char32_t before, char32_t after);

 private:
  Ref<Text3D> textMesh;
};

}  // namespace game
