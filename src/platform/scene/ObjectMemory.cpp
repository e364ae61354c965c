#include "scene/ObjectMemory.h"

#include <algorithm>
#include <new>
#include <vector>

namespace engine {

#ifdef __SANITIZE_ADDRESS__

// Plain memory, so that the sanitizer sees a use after the end of an object's life.
void* ObjectMemory::Take(size_t size, size_t alignment) {
  return ::operator new(size, std::align_val_t(alignment));
}
void ObjectMemory::GiveBack(void* memory, size_t size, size_t alignment) {
  ::operator delete(memory, size, std::align_val_t(alignment));
}
void ObjectMemory::Trim() {}

#else

namespace {

constexpr size_t kSizeStep = 16, kChunkBytes = 32 * 1024;
constexpr std::align_val_t kChunkAlignment{64};

class BlockPool {
 public:
  explicit BlockPool(size_t blockBytes)
      : blockBytes_(blockBytes), blocksInChunk_(std::max<size_t>(kChunkBytes / blockBytes, 1)) {}

  void* Take() {
    if (free_.empty()) AddChunk();
    std::byte* const block = free_.back();
    free_.pop_back();
    return block;
  }
  void GiveBack(void* block) { free_.push_back(static_cast<std::byte*>(block)); }

  // It also puts the free blocks in order: the next scene fills the gaps from the lowest address on.
  void Trim() {
    std::ranges::sort(free_, std::greater());
    std::erase_if(chunks_, [this](std::byte* chunk) { return FreeIfEmpty(chunk); });
    chunks_.shrink_to_fit();
    free_.shrink_to_fit();
    MakeRoomForAllBlocks();
  }

 private:
  void MakeRoomForAllBlocks() { free_.reserve(chunks_.capacity() * blocksInChunk_); }  // giving back never allocates
  void AddChunk() {
    auto* const chunk = static_cast<std::byte*>(::operator new(blocksInChunk_* blockBytes_, kChunkAlignment));
    chunks_.push_back(chunk);
    MakeRoomForAllBlocks();
    for (size_t i = blocksInChunk_; i-- > 0;) free_.push_back(chunk + i * blockBytes_);
  }
  bool FreeIfEmpty(std::byte* chunk) {
    const auto first = std::ranges::upper_bound(free_, chunk + blocksInChunk_ * blockBytes_, std::greater());
    const auto last = std::ranges::upper_bound(free_, chunk, std::greater());
    if (size_t(last - first) < blocksInChunk_) return false;
    free_.erase(first, last);
    ::operator delete(chunk, kChunkAlignment);
    return true;
  }

  size_t blockBytes_, blocksInChunk_;
  std::vector<std::byte*> chunks_;
  std::vector<std::byte*> free_;  // the next to be taken is the last
};

std::vector<BlockPool>& BlockPools() {
  static auto& pools = *new std::vector<BlockPool>();  // outlives every static reference to an object
  return pools;
}

BlockPool& PoolFor(size_t size, size_t alignment) {
  const size_t steps = (size + alignment - 1) / alignment * alignment / kSizeStep;
  std::vector<BlockPool>& pools = BlockPools();
  while (pools.size() < steps) pools.emplace_back((pools.size() + 1) * kSizeStep);
  return pools[steps - 1];
}

}  // namespace

void* ObjectMemory::Take(size_t size, size_t alignment) {
  return PoolFor(size, alignment).Take();
}
void ObjectMemory::GiveBack(void* memory, size_t size, size_t alignment) {
  PoolFor(size, alignment).GiveBack(memory);
}
void ObjectMemory::Trim() {
  for (BlockPool& pool : BlockPools()) pool.Trim();
}

#endif

}  // namespace engine
