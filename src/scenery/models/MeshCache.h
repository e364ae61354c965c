// Merged meshes by their ids, kept as long as the process runs.
#pragma once

#include <string>
#include <unordered_map>

#include "graphics/Material.h"
#include "graphics/Mesh.h"

namespace game {

class MeshCache {
 public:
  struct Data {
    engine::MeshPtr mesh;
    std::vector<engine::MaterialPtr> materials;
    float margin = 0;  // of the renderer
  };

  static bool Contains(const std::string& cacheID) { return Entries().contains(cacheID); }
  static Data Get(const std::string& cacheID) { return Contains(cacheID) ? Entries().at(cacheID) : Data(); }
  static void Add(const std::string& cacheID, Data data) { Entries().try_emplace(cacheID, std::move(data)); }

 private:
  static std::unordered_map<std::string, Data>& Entries() {
    static auto& entries = *new std::unordered_map<std::string, Data>();  // outlives the graphics card
    return entries;
  }
};

}  // namespace game
