// Reads a JPEG picture, which may come damaged from a server.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

class Jpeg {
 public:
  explicit Jpeg(std::string_view bytes);  // they have to outlive it
  ~Jpeg();
  Jpeg(const Jpeg&) = delete;

  int Width() const { return width_; }  // 0: it is no JPEG
  int Height() const { return height_; }

  // Four bytes a pixel, bottom row first; empty when nothing can be made of it. What a damaged one lacks stays grey.
  std::vector<uint8_t> Pixels() const;

 private:
  std::string_view bytes_;
  void* reader_ = nullptr;
  int width_ = 0, height_ = 0;
};

}  // namespace engine
