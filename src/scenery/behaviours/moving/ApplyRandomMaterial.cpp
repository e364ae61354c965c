/*
 * Chooses a material at random, once, at the start.
 */
#include "scenery/behaviours/moving/ApplyRandomMaterial.h"

#include "base/Random.h"
#include "graphics/Renderer.h"

namespace game {

using engine::Random;
using engine::Renderer;

BEHAVIOUR_TABLE(ApplyRandomMaterial) {
  table.Fields<&ApplyRandomMaterial::materials>();
}

void ApplyRandomMaterial::OnStart() {
  Renderer* const renderer = Object().Get<Renderer>();
  // The upper bound is left out of the draw, so the index fits; an empty list would have none to
  // give.
  if (renderer && !materials.empty()) renderer->SetMaterial(materials[size_t(Random::Int(0, int(materials.size())))]);
}

}  // namespace game
