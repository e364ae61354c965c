/*
 * Sets the queue once at its start, on the renderer's own material, so that others with the same
 * material keep theirs.
 */
#include "scenery/behaviours/moving/spare/SetShaderQueue.h"

#include "graphics/Renderer.h"

namespace game {

using engine::Renderer;

BEHAVIOUR_TABLE(SetShaderQueue) {
  table.Fields<&SetShaderQueue::queue>();
}

void SetShaderQueue::OnStart() {
  Renderer* const renderer = Object().Get<Renderer>();
  if (renderer && renderer->GetMaterial()) renderer->OwnMaterial()->SetQueue(queue);
}

}  // namespace game
