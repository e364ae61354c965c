// Collects quads and small meshes that look alike, moved to their places in the world, so that one call draws them all.
#pragma once

#include "graphics/DrawItem.h"

namespace engine {

class CornerStream {
 public:
  static constexpr size_t kMostCorners = 2000;  // larger meshes are drawn on their own

  static CornerStream& Instance();

  void Clear();
  void Add(const DrawItem& item);
  void Add(std::span<const Quad> quads);
  size_t Bytes() const { return corners_.size() * sizeof(Corner) + indices_.size() * sizeof(uint32_t); }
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
