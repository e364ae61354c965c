/*
 * Copies a material on first request, gives the copy the heat shader and keeps it in a map, so
 * later calls with the same pointer get the same copy.
 */
#include "mission/effects/EngineHeatMaterial.h"

namespace game {

engine::MaterialPtr EngineHeatMaterial::Get(const engine::MaterialPtr& material) {
  static const engine::ShaderPtr heatShader = engine::Shader::Find("Custom/Engine_animated_heat");
  if (!material) return nullptr;
  // A reference into the map: filling it below is what stores the copy.
  engine::MaterialPtr& heat = engines[material];
  if (heat) return heat;
  heat = std::make_shared<engine::Material>(*material);
  heat->SetShader(heatShader);
  heat->name = material->name + " Heat";
  return heat;
}

}  // namespace game
