/*
 * Draws all shared random numbers from one 64-bit state, with a queue of scripted results in front
 * of it. Int and Float take from the queue first, and only then advance the state; the sphere
 * functions are built on Float, so scripts reach them too, even within a Seeded.
 */
#include "base/Random.h"

#include <deque>

#include "base/Log.h"

namespace engine {
namespace {

uint64_t state = 1;
std::deque<double> scripted;

// SplitMix64: every seed, also a small or a neighbouring one, starts a good sequence.
uint64_t NextBits() {
  uint64_t bits = state += 0x9E3779B97F4A7C15;
  bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
  bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
  return bits ^ bits >> 31;
}

double TakeScripted(double min, double max) {
  const double result = scripted.front();
  scripted.pop_front();
  if (result >= min && result <= max) return result;
  Log::Error(fmt::format("Random: scripted draw {} is outside of {} to {}", result, min, max));
  return std::clamp(result, min, max);
}

Vec2 OnUnitCircle(float turn) {
  return {std::cos(turn * 2 * kPi), std::sin(turn * 2 * kPi)};
}

}  // namespace

void Random::Seed(int seed) {
  // The cast to unsigned keeps a negative seed within 32 bits: -1 becomes 0xFFFFFFFF.
  state = static_cast<uint32_t>(seed);
}

int Random::SeedOf(std::string_view text) {
  uint32_t hash = 2166136261;  // FNV-1a
  for (const char letter : text) hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619;
  return static_cast<int>(hash);
}

Random::Seeded::Seeded(int seed) : before_(state) {
  Seed(seed);
}
Random::Seeded::~Seeded() {
  // Nested ones must end in reverse order, or an inner state is put back last.
  state = before_;
}

int Random::Int(int min, int maxExclusive) {
  // An empty range uses up neither a scripted result nor a step of the state.
  if (maxExclusive <= min) return min;
  if (!scripted.empty()) return static_cast<int>(TakeScripted(min, maxExclusive - 1));
  const auto size = static_cast<uint32_t>(maxExclusive) - static_cast<uint32_t>(min);
  // Scales 32 random bits by the size and keeps the upper half: 0x80000000 with size 6 gives 3.
  // Unsigned arithmetic lets the range span all ints.
  return static_cast<int>(static_cast<uint32_t>(min) + static_cast<uint32_t>((NextBits() >> 32) * size >> 32));
}

float Random::Float(float min, float max) {
  if (!scripted.empty()) return static_cast<float>(TakeScripted(std::min(min, max), std::max(min, max)));
  // 24 bits divided by their largest value, so that part can be exactly 1.
  const double part = static_cast<double>(NextBits() >> 40) / 0xFFFFFF;
  return static_cast<float>(min + (static_cast<double>(max) - min) * part);
}

Vec3 Random::OnUnitSphere() {
  const float z = Float(-1, 1);
  const Vec2 around = OnUnitCircle(Value()) * std::sqrt(std::max(0.0f, 1 - z * z));
  return {around.x, around.y, z};
}

Vec3 Random::InUnitSphere() {
  const Vec3 direction = OnUnitSphere();
  // The cube root spreads points evenly by volume: a draw of 0.125 lands at distance 0.5.
  return direction * std::cbrt(Value());
}

void Random::Script(std::vector<double> results) {
  scripted.assign(results.begin(), results.end());
}
int Random::ScriptedLeft() {
  return static_cast<int>(scripted.size());
}

}  // namespace engine
