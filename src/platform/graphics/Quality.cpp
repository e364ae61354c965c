/*
 * Keeps the quality level and the shader ceiling for the whole process, and derives the samples
 * from the level.
 */
#include "graphics/Quality.h"

#include "graphics/GraphicsDevice.h"

namespace engine {
namespace {

int level = 1;
int detail = Quality::kFullShaders;

}  // namespace

const std::vector<std::string>& Quality::Levels() {
  static const std::vector<std::string> levels = {"Low", "Medium", "High"};
  return levels;
}

int Quality::Level() {
  return level;
}
void Quality::SetLevel(int newLevel) {
  level = std::clamp(newLevel, 0, int(Levels().size()) - 1);
}
int Quality::Samples() {
  // One entry for each level; SetLevel's clamping keeps the index within them, so another level
  // needs entries here too.
  constexpr std::array<int, 3> kSamples = {0, 4, 8}, kWithoutCard = {0, 0, 4};
  return (GraphicsDevice::IsSoftware() ? kWithoutCard : kSamples)[size_t(level)];
}
int Quality::ShaderDetail() {
  return detail;
}
void Quality::SetShaderDetail(int ceiling) {
  detail = ceiling;
}

}  // namespace engine
