// Lays out a town from square blocks: tall ones in the core, low ones round them, and an edge without corners that
// faces inward. Some frames later, when the houses have built themselves, it has the town merged.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TownGenerator : public engine::Behaviour {
  BEHAVIOUR(TownGenerator, Behaviour)

 public:
  using Blocks = std::vector<engine::Ref<engine::SceneObject>>;

  static bool InsideTown(engine::Vec3 position, float margin = 100);
  static float GetH(engine::Vec3 position, float h) { return InsideTown(position, 0) ? 19.5f : h; }

  engine::Routine Generate();  // once at most

  void OnCreate() override { area = engine::Vec4(0); }
  void OnStart() override;
  void OnDisable() override { area = kNowhere; }

  bool generateOnStart = false;
  glm::ivec2 size{3, 3};  // blocks along x and z
  int blockSize = 300;
  Blocks prefabHi, prefabLo, prefabSide;

  Blocks parts;

 private:
  static constexpr engine::Vec4 kNowhere{20000};

  void GenerateTown();
  const Blocks& BlocksFor(glm::ivec2 cell) const;
  int YawFor(glm::ivec2 cell) const;

  bool ready = false;
  std::vector<int> rotation;  // degrees for each of the parts

  static inline engine::Vec4 area = kNowhere;  // least x and z, most x and z
};

}  // namespace game
