/*
 * Switches the renderer off at creation, and does nothing if the object has none.
 */
#include "scenery/behaviours/showing/spare/DisableRendererOnAwake.h"

#include "graphics/Renderer.h"

namespace game {

using engine::Renderer;

BEHAVIOUR_TABLE(DisableRendererOnAwake) {}

void DisableRendererOnAwake::OnCreate() {
  if (Renderer* renderer = Object().Get<Renderer>()) renderer->SetEnabled(false);
}

}  // namespace game
