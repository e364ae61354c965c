// The picture of hull plates that is laid on all human models: red = tone of a plate, green = grooves between plates,
// blue = lit windows, alpha = gloss.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/Math.h"

namespace game {

class PlatePicture {
 public:
  static constexpr int kSize = 512;

  // Throws std::runtime_error when the file is faulty.
  explicit PlatePicture(const std::string& file);

  // 4 bytes a pixel, bottom row first.
  const std::vector<uint8_t>& Pixels() const { return pixels_; }

 private:
  enum Channel { kTone, kGroove, kWindow, kGloss };
  enum Kind { kPlain, kVents, kHatch, kRivets };

  void Fill(engine::Vec2 from, engine::Vec2 size, Channel channel, float value);
  void DrawPlate(engine::Vec2 from, engine::Vec2 size, float tone, float gloss, Kind kind);
  void DrawWindows(const std::vector<float>& row);

  float scale_ = 1;  // pixels for one unit of the file's grid
  std::vector<uint8_t> pixels_;
};

}  // namespace game
