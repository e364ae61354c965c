/*
 * Takes a material of its own at its start, then moves its texture offset by speed and time.
 */
#include "scenery/behaviours/moving/spare/ScrollUV.h"

#include "graphics/Renderer.h"
#include "scene/Time.h"

namespace game {

using engine::Renderer;
using engine::Time;

BEHAVIOUR_TABLE(ScrollUV) {
  table.Fields<&ScrollUV::speed>();
}

void ScrollUV::OnStart() {
  Renderer* const renderer = Object().Get<Renderer>();
  if (!renderer || !renderer->GetMaterial()) return;
  material = renderer->OwnMaterial();
  // The flow begins at the offset the material already has.
  offset = material->GetTextureOffset();
}

void ScrollUV::OnFrame() {
  // Without a renderer or a material at the start, nothing flows.
  if (!material) return;
  offset += speed * Time::Delta();
  material->SetTextureOffset(offset);
}

}  // namespace game
