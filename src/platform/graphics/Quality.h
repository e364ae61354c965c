// How much work pictures may be: the player's quality level and the ceiling for shader detail.
#pragma once

#include <string>
#include <vector>

namespace engine {

class Quality {
 public:
  static constexpr int kSimpleShaders = 200, kFullShaders = 300;

  static const std::vector<std::string>& Levels();
  static int Level();  // the process starts at level 1
  static void SetLevel(int level);
  // Samples for a pixel of pictures that cameras draw into, for smooth edges; 0 draws quickest.
  static int Samples();
  static int ShaderDetail();
  static void SetShaderDetail(int ceiling);
};

}  // namespace engine
