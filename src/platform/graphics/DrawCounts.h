// How much drawing has asked of the graphics card since the counts were last taken. They are the same on every machine.
#pragma once

#include <cstddef>
#include <utility>

namespace engine {

struct DrawCounts {
  size_t calls = 0, shaderChanges = 0, triangles = 0;
  size_t bytesUploaded = 0;  // corners, indices and instances
  size_t shadersCompiled = 0;

  static DrawCounts& Running() {
    static DrawCounts counts;
    return counts;
  }
  static DrawCounts Take() { return std::exchange(Running(), {}); }
};

}  // namespace engine
