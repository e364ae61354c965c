// The matrices and values of all copies that instanced shaders draw in one picture, sent to the card in one piece.
#pragma once

#include "graphics/DrawItem.h"

namespace engine {

class InstanceStream {
 public:
  // Where shaders find them, behind the channels of a corner.
  static constexpr uint32_t kMatrixPlace = 6, kFirstValuePlace = kMatrixPlace + 4;

  static InstanceStream& Instance();

  void Clear() { rows_.clear(); }
  size_t Size() const { return rows_.size(); }
  size_t Bytes() const { return rows_.size() * sizeof(Vec4); }
  void Add(const DrawItem& item);
  void Send();
  // The mesh that is bound takes its copies from this place on.
  void Feed(size_t first, const Shader& shader) const;

 private:
  std::vector<Vec4> rows_;  // for each copy four of its matrix, then its values
  uint32_t buffer_ = 0;
};

}  // namespace engine
