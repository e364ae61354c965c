// Pictures with several samples a pixel which the card merges by itself, before anything leaves its own fast memory:
// most phones can, and save the traffic of a picture four times as large.
#pragma once

#include <cstdint>

namespace engine {

class MergedSamples {
 public:
  static bool AreThere();
  // For the frame that drawing goes to at the moment.
  static void Attach(uint32_t texture, int samples);
  // Room for the buffer that is bound.
  static void Store(uint32_t format, int width, int height, int samples);
};

}  // namespace engine
