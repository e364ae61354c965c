// Vectors, angles and colours: x right, y up, z forward, left-handed; Euler angles in degrees as (pitch, yaw, roll),
// applied roll first, then pitch, then yaw.
#pragma once

#ifndef GLM_FORCE_LEFT_HANDED
#define GLM_FORCE_LEFT_HANDED
#endif
#ifndef GLM_FORCE_XYZW_ONLY
#define GLM_FORCE_XYZW_ONLY
#endif

#include <cmath>
#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

inline constexpr float kPi = 3.14159265358979f;
inline constexpr float kDegrees = kPi / 180.0f;  // degrees * kDegrees = radians
inline constexpr Vec3 kRight{1, 0, 0};
inline constexpr Vec3 kUp{0, 1, 0};
inline constexpr Vec3 kForward{0, 0, 1};
inline constexpr Quat kNoTurn{1, 0, 0, 0};

struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  bool operator==(const Color&) const = default;
  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  Vec4 AsVec4() const { return {r, g, b, a}; }
  // 0xRRGGBB.
  static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
    return {float(rgb >> 16 & 255) / 255.0f, float(rgb >> 8 & 255) / 255.0f, float(rgb & 255) / 255.0f, alpha};
  }
};

struct Ray {
  Vec3 origin{0};
  Vec3 direction{0, 0, 1};
  Vec3 At(float distance) const { return origin + direction * distance; }
};

// An axis-aligned box. A default one is empty: it contains nothing and leaves what it is added to unchanged.
struct Bounds {
  Vec3 min{INFINITY}, max{-INFINITY};
  bool IsEmpty() const { return min.x > max.x; }
  Vec3 Center() const { return IsEmpty() ? Vec3(0) : (min + max) * 0.5f; }
  Vec3 Size() const { return IsEmpty() ? Vec3(0) : max - min; }
  void Add(Vec3 point);
  void Add(const Bounds& other);
  bool Contains(Vec3 point) const;
  Bounds Transformed(const Mat4& matrix) const;
  static Bounds Around(Vec3 center, Vec3 size) { return {center - size * 0.5f, center + size * 0.5f}; }
};

float Clamp01(float value);
float Lerp(float a, float b, float t);  // t is cut to 0..1
Vec3 Lerp(Vec3 a, Vec3 b, float t);
Color Lerp(Color a, Color b, float t);
float Repeat(float value, float length);  // value brought into 0..length
float DeltaAngle(float from, float to);   // shortest turn in degrees, -180..180
float RoundHalfEven(float value);

// These never give NaN: a zero vector stays zero, and looking along one changes nothing.
Vec3 Normalized(Vec3 vector);
float AngleBetween(Vec3 a, Vec3 b);  // degrees, 0..180
Quat LookAlong(Vec3 forward, Vec3 up = kUp);
Quat FromEuler(Vec3 degrees);
Vec3 ToEuler(const Quat& turn);  // each in 0..360
Quat AngleAxis(float degrees, Vec3 axis);

}  // namespace engine
