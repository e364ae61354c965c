#include "scene/ObjectMemory.h"

#include <memory_resource>

namespace engine {

#ifdef __SANITIZE_ADDRESS__

// Plain memory, so that the sanitizer sees a use after the end of an object's life.
void* ObjectMemory::Take(size_t size, size_t alignment) {
  return ::operator new(size, std::align_val_t(alignment));
}
void ObjectMemory::GiveBack(void* memory, size_t size, size_t alignment) {
  ::operator delete(memory, size, std::align_val_t(alignment));
}

#else

static std::pmr::memory_resource& Pool() {
  static auto& pool = *new std::pmr::unsynchronized_pool_resource();  // outlives every static reference to an object
  return pool;
}

void* ObjectMemory::Take(size_t size, size_t alignment) {
  return Pool().allocate(size, alignment);
}
void ObjectMemory::GiveBack(void* memory, size_t size, size_t alignment) {
  Pool().deallocate(memory, size, alignment);
}

#endif

}  // namespace engine
