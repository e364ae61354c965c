// Memory for scene objects and components: those made one after the other lie side by side, which makes walking
// over thousands of them in a frame fast.
#pragma once

#include <cstddef>

namespace engine {

class ObjectMemory {
 public:
  static void* Take(size_t size, size_t alignment = 16);
  static void GiveBack(void* memory, size_t size, size_t alignment = 16);
};

}  // namespace engine
