/*
 * Repaints the models below an object in a nation's materials, slot by slot.
 */
#include "scenery/ships/ChangeShipTexture.h"

#include "graphics/Renderer.h"
#include "state/nations/Nations.h"

namespace game {

using engine::Renderer;

BEHAVIOUR_TABLE(ChangeShipTexture) {
  table.Fields<&ChangeShipTexture::nation>();
  table.Operation<&ChangeShipTexture::SetNationColor>("SetNationColor");
}

void ChangeShipTexture::SetNationColor(eNation n) {
  nation = n;
  for (Renderer* renderer : Object().GetAllBelow<Renderer>(engine::Search::all)) {
    // A renderer on the object itself keeps its materials.
    if (&renderer->Object() == &Object()) continue;
    // Where the nation has no variant, the slot keeps the material that it had.
    for (size_t slot = 0; slot < renderer->Materials().size(); ++slot)
      if (auto variant = Nations::GetNationMaterial(nation, renderer->GetMaterial(slot)))
        renderer->SetMaterial(std::move(variant), slot);
  }
}

}  // namespace game
