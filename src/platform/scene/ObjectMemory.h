// Memory for scene objects and components: those made one after the other lie side by side, which makes walking
// over thousands of them in a frame fast.
//
// There is a pool for each size, which cuts chunks into blocks. What is given back stays in its pool until `Trim`.
#pragma once

#include <cstddef>

namespace engine {

class ObjectMemory {
 public:
  static void* Take(size_t size, size_t alignment = 16);  // aligned to 16, 32 or 64
  static void GiveBack(void* memory, size_t size, size_t alignment = 16);
  // Between two scenes: frees the chunks that hold nothing, so that the largest scene does not weigh on all later ones.
  static void Trim();
};

}  // namespace engine
