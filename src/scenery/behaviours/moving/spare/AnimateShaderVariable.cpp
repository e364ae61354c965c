/*
 * Counts an offset up by unscaled time and shares it with the shaders as one global value.
 */
#include "scenery/behaviours/moving/spare/AnimateShaderVariable.h"

#include "graphics/Material.h"
#include "scene/Time.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(AnimateShaderVariable) {}

void AnimateShaderVariable::OnFrame() {
  constexpr float kSpeed = 6, kEnd = 50;
  static const engine::Name hologramOffset("HologramOffset");
  offset += Time::UnscaledDelta() * kSpeed;
  engine::Material::SetGlobalFloat(hologramOffset, offset);
  // After passing 50 it goes on from -50, about 17 seconds a round.
  if (offset > kEnd) offset = -kEnd;
}

}  // namespace game
