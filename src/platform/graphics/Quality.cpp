#include "graphics/Quality.h"

#include <algorithm>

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
int Quality::ShaderDetail() {
  return detail;
}
void Quality::SetShaderDetail(int ceiling) {
  detail = ceiling;
}

}  // namespace engine
