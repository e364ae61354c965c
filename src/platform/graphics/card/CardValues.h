// Small conversions for what is handed to the graphics card. Only source files below graphics/ include this.
#pragma once

#include "base/Math.h"

namespace engine {

// 0..1 becomes 0..255; what lies outside is cut, and NaN becomes 0.
inline uint8_t ToByte(float share) {
  return uint8_t(share > 0 ? std::min(share, 1.0f) * 255 + 0.5f : 0);
}

inline std::array<uint8_t, 4> InBytes(const Color& color) {
  return {ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a)};
}

inline Color FromBytes(const uint8_t* rgba) {
  constexpr float kScale = 1.0f / 255;
  return {rgba[0] * kScale, rgba[1] * kScale, rgba[2] * kScale, rgba[3] * kScale};
}

// Such a matrix turns the corners of triangles the other way round.
inline bool IsMirrored(const Mat4& matrix) {
  return glm::dot(Vec3(matrix[0]), glm::cross(Vec3(matrix[1]), Vec3(matrix[2]))) < 0;
}

}  // namespace engine
