// Wraps the text of one 3D text to a width in the world.
#pragma once

#include <unordered_map>

#include "ui/Common.h"

namespace game {

class TextSize {
 public:
  explicit TextSize(Text3D& textMesh);

  float GetTextWidth(std::string_view s);  // of all its characters in one line
  float width();                           // of the present text
  static std::string RemoveLineBreaks(std::string_view a, int leaveFirstNbreaks);
  static std::string RemoveSingleLineBreaks(std::string_view a, int leaveFirstNbreaks);  // keeps empty lines
  void FitToWidth(float wantedWidth, bool removeLineBreaks, bool removeSingleLineBreaks, int leaveFirstNbreaks,
                  bool justifyLines, bool resetDictionary);
  std::string wrapLine(std::string_view s, float w, bool justifyLine);
  std::string JustifyLine(std::vector<std::string> words, float wordsWidth, float w);
  static bool IsCHchar(char32_t c) { return c > 0xFF; }

 private:
  float CharacterWidth(char32_t c);
  void getSpace();

  std::unordered_map<char32_t, float> dict;  // widths seen so far
  Ref<Text3D> textMesh;
};

}  // namespace game
