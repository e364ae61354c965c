/*
 * Grows and tests boxes, blends values and converts between angles and turns, on top of GLM and
 * without shared state. Every blend passes its t through Clamp01, DeltaAngle and ToEuler bring
 * angles into range with Repeat, and LookAlong and AngleAxis normalize first and take a zero
 * result as "no turn".
 */
#include "base/Math.h"

#include <algorithm>

namespace engine {

void Bounds::Add(Vec3 point) {
  min = glm::min(min, point);
  max = glm::max(max, point);
}

void Bounds::Add(const Bounds& other) {
  min = glm::min(min, other.min);
  max = glm::max(max, other.max);
}

bool Bounds::Contains(Vec3 p) const {
  return p.x >= min.x && p.y >= min.y && p.z >= min.z && p.x <= max.x && p.y <= max.y && p.z <= max.z;
}

// Each matrix column's absolute values, times the half size on that axis, add up to the farthest
// reach of the turned corners: a 2 x 2 x 2 box turned 45 degrees about y reaches 1.41 in x and z.
// Without the early return an empty box would become a point.
Bounds Bounds::Transformed(const Mat4& matrix) const {
  if (IsEmpty()) return {};
  const Vec3 center = Vec3(matrix * Vec4(Center(), 1));
  const Vec3 half = Size() * 0.5f;
  const Vec3 reach =
      glm::abs(Vec3(matrix[0])) * half.x + glm::abs(Vec3(matrix[1])) * half.y + glm::abs(Vec3(matrix[2])) * half.z;
  return {center - reach, center + reach};
}

float Clamp01(float value) {
  return std::clamp(value, 0.0f, 1.0f);
}
float Lerp(float a, float b, float t) {
  return a + (b - a) * Clamp01(t);
}
Vec3 Lerp(Vec3 a, Vec3 b, float t) {
  return a + (b - a) * Clamp01(t);
}
Color Lerp(Color a, Color b, float t) {
  return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

float Repeat(float value, float length) {
  if (length <= 0) return 0;
  // Rounding down makes negatives wrap upwards: -30 in 360 gives -30 + 360 = 330.
  const float rest = value - std::floor(value / length) * length;
  // A tiny negative value can round up to the full length, which counts as 0.
  return rest < length ? rest : 0;
}

// From 10 to 350 is 340, so -20; exactly 180 stays positive.
float DeltaAngle(float from, float to) {
  const float delta = Repeat(to - from, 360);
  return delta > 180 ? delta - 360 : delta;
}

float RoundHalfEven(float value) {
  return std::nearbyint(value);
}

Vec3 Normalized(Vec3 vector) {
  const float length = glm::length(vector);
  return length > 1e-12f ? vector / length : Vec3(0);
}

float AngleBetween(Vec3 a, Vec3 b) {
  const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
  if (lengths < 1e-15f) return 0;
  // Rounding can push the cosine just past 1, where acos gives NaN.
  return std::acos(std::clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f)) / kDegrees;
}

Quat LookAlong(Vec3 forward, Vec3 up) {
  const Vec3 z = Normalized(forward);
  if (z == Vec3(0)) return kNoTurn;
  Vec3 x = Normalized(glm::cross(up, z));
  // With up parallel to forward the cross product vanishes, so another axis that is not parallel
  // to z steps in.
  if (x == Vec3(0)) x = Normalized(glm::cross(std::abs(z.y) < 0.9f ? kUp : kForward, z));
  return glm::normalize(glm::quat_cast(glm::mat3(x, glm::cross(z, x), z)));
}

Quat FromEuler(Vec3 degrees) {
  return AngleAxis(degrees.y, kUp) * AngleAxis(degrees.x, kRight) * AngleAxis(degrees.z, kForward);
}

Vec3 ToEuler(const Quat& turn) {
  const glm::mat3 m = glm::mat3_cast(turn);
  const float sinPitch = std::clamp(-m[2][1], -1.0f, 1.0f);
  Vec3 degrees;
  degrees.x = std::asin(sinPitch) / kDegrees;
  if (std::abs(sinPitch) < 0.99999f) {
    degrees.y = std::atan2(m[2][0], m[2][2]) / kDegrees;
    degrees.z = std::atan2(m[0][1], m[1][1]) / kDegrees;
  } else {  // looking straight up or down, heading and roll are one turn: call it heading
    degrees.y = std::atan2(-m[0][2], m[0][0]) / kDegrees;
    degrees.z = 0;
  }
  return {Repeat(degrees.x, 360), Repeat(degrees.y, 360), Repeat(degrees.z, 360)};
}

Quat AngleAxis(float degrees, Vec3 axis) {
  const Vec3 unit = Normalized(axis);
  return unit == Vec3(0) ? kNoTurn : glm::angleAxis(degrees * kDegrees, unit);
}

}  // namespace engine
