// The light that reaches each corner of each model, worked out when the game is built (tools/bake_models.cpp) and read
// from one small file when it runs.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "scenery/models/ModelShape.h"

namespace game {

class ModelLight {
 public:
  struct Entry {
    uint64_t shapeHash = 0;      // tells the baking tool whether its work is still good
    std::vector<uint8_t> light;  // a value for each corner of each triangle
  };

  // Empty when the file is missing or damaged: models are then drawn without baked light.
  static ModelLight Read(const std::string& file);
  // False when the file could not be written; an older one is then left as it was.
  bool Write(const std::string& file) const;

  // Leaves the shape as it is when nothing that fits was baked for it.
  void Apply(const std::string& model, ModelShape& shape) const;

  std::map<std::string, Entry> entries;
};

}  // namespace game
