/*
 * Multiplies the nation's colour by `mul` and writes it to `_Color2` of the listed parts, passing
 * over empty references.
 */
#include "economy/paint/spare/ApplyNationColors.h"

#include "graphics/Renderer.h"
#include "state/nations/Nations.h"

namespace game {

BEHAVIOUR_TABLE(ApplyNationColors) {
  table.Fields<&ApplyNationColors::mul, &ApplyNationColors::partToPaint>();
}

void ApplyNationColors::SetNation(eNation n) {
  for (const Ref<Renderer>& part : partToPaint)
    if (part) part->SetVector("_Color2", Nations::GetColor(n).AsVec4() * mul);
}

}  // namespace game
