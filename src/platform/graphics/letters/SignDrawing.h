// Letters that are drawings: the buttons and sticks of game pads, with the words that stand on them.
#pragma once

#include "base/Math.h"

struct FT_FaceRec_;

namespace engine {

// A picture of a letter in shades of grey, upper row first.
struct GlyphInk {
  const uint8_t* pixels = nullptr;
  int width = 0, rows = 0, pitch = 0;
  int left = 0, top = 0;  // of its upper left pixel, from the pen's place on the base line
};

class SignDrawing {
 public:
  enum class Shape { button, shoulder, stick, press, cross };
  using FaceFinder = FT_FaceRec_* (*)(char32_t letter);

  // The signs of a file, which has a line "letter shape word" for each; lines that make no sense are logged.
  static std::map<char32_t, SignDrawing> ReadFile(const std::string& file);

  float Width() const;  // in ems
  // The ink stays valid until the next call. The finder tells which font has a letter of the word.
  GlyphInk Draw(int emPixels, FaceFinder findFace) const;

 private:
  float DistanceTo(Vec2 place) const;  // in ems, below 0 inside; from the sign's middle
  void DrawWord(int emPixels, FaceFinder findFace, std::vector<uint8_t>& pixels, int width, int rows) const;

  Shape shape_ = Shape::button;
  std::string word_;
};

}  // namespace engine
