#include "scene/ObjectMemory.h"

#include <memory_resource>

namespace engine {

#ifdef __SANITIZE_ADDRESS__

// Plain memory, so that the sanitizer sees a use after the end of an object's life.
void* ObjectMemory::Take(size_t size) {
  return ::operator new(size);
}
void ObjectMemory::GiveBack(void* memory, size_t size) {
  ::operator delete(memory, size);
}

#else

static std::pmr::memory_resource& Pool() {
  static auto& pool = *new std::pmr::unsynchronized_pool_resource();  // outlives every static reference to an object
  return pool;
}

void* ObjectMemory::Take(size_t size) {
  return Pool().allocate(size, 16);
}
void ObjectMemory::GiveBack(void* memory, size_t size) {
  Pool().deallocate(memory, size, 16);
}

#endif

}  // namespace engine
