// Collects small meshes that look alike, moved to their places in the world, so that one call draws them all.
#pragma once

#include "graphics/DrawList.h"

namespace engine {

class CornerStream {
 public:
  static constexpr size_t kMostCorners = 2000;  // larger meshes are drawn on their own

  static CornerStream& Instance();

  void Clear();
  // Returns the place of the first index.
  size_t Add(const DrawItem& item);
  size_t IndexCount() const { return indices_.size(); }
  void Send();
  void Draw(size_t first, size_t end) const;

 private:
  struct Corner {
    Vec3 position;
    Vec2 uv;
    Vec4 uv2;
    std::array<uint8_t, 4> color;
  };
  std::vector<Corner> corners_;
  std::vector<uint32_t> indices_;
  uint32_t array_ = 0, cornerBuffer_ = 0, indexBuffer_ = 0;
};

}  // namespace engine
