/*
 * Walks the tree below its object once each time `applyNow` is set, and gives materials to the
 * objects that have a renderer.
 */
#include "economy/paint/spare/ApplyMaterialByName.h"

#include "graphics/Renderer.h"

namespace game {

BEHAVIOUR_TABLE(ApplyMaterialByName) {
  table.Fields<&ApplyMaterialByName::applyNow, &ApplyMaterialByName::defaultMat, &ApplyMaterialByName::mat,
               &ApplyMaterialByName::names>();
}

void ApplyMaterialByName::OnFrame() {
  if (std::exchange(applyNow, false)) Process(Object());
}

void ApplyMaterialByName::Process(SceneObject& p) const {
  for (SceneObject* child : p.Children()) {
    ApplyTo(*child);
    Process(*child);
  }
}

void ApplyMaterialByName::ApplyTo(SceneObject& t) const {
  Renderer* const part = t.Get<Renderer>();
  if (!part) return;
  const auto index = size_t(std::ranges::find(names, t.GetName()) - names.begin());
  // An unknown name yields names.size(), which fails this test, as does a name without a partner
  // in `mat`.
  part->SetMaterial(index < std::min(names.size(), mat.size()) ? mat[index] : defaultMat);
}

}  // namespace game
