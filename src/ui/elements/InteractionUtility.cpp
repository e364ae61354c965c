/*
 * Swaps a renderer's material for that of another state in the same group. Set asks GetGroup where
 * the present material belongs and GetMaterial for the wanted state; if either finds nothing, the
 * renderer keeps what it has. The static lookups go through instance, so they find nothing until
 * OnCreate has set it.
 */
#include "ui/elements/InteractionUtility.h"

#include "base/Log.h"
#include "graphics/MeshRenderer.h"
#include "ui/elements/Button.h"

namespace game::UI {

BEHAVIOUR_TABLE(InteractionUtility) {
  table.Fields<&InteractionUtility::materialBehaviour>();
}

void InteractionUtility::OnCreate() {
  instance = this;
  if (!materialBehaviour) engine::Log::Error("UI error: Material behaviour is not set (null) at " + Object().GetName());
}

int InteractionUtility::GetGroup(const MaterialPtr& material) {
  if (!material || !instance || !instance->materialBehaviour) return -1;
  const auto& groups = instance->materialBehaviour->groups;
  // Compared by name, not by pointer, so another material object of the same name matches too; the
  // first group with that name wins.
  for (size_t i = 0; i < groups.size(); ++i)
    for (const MaterialStateGroup& look : groups[i].states)
      if (look.material && look.material->name == material->name) return int(i);
  engine::Log::Warning("UI: Missing material reference in Material Behaviour, material: " + material->name);
  return -1;
}

MaterialPtr InteractionUtility::GetMaterial(int idx, InteractionState state) {
  if (!instance || !instance->materialBehaviour) return nullptr;
  const auto& groups = instance->materialBehaviour->groups;
  if (idx < 0 || idx >= int(groups.size())) return nullptr;
  const auto& states = groups[size_t(idx)].states;
  const auto look = std::ranges::find(states, state, &MaterialStateGroup::state);
  return look == states.end() ? nullptr : look->material;
}

void InteractionUtility::Set(Renderer& renderer, InteractionState state) {
  // A group of -1 needs no check here: GetMaterial turns it into null.
  const MaterialPtr material = GetMaterial(GetGroup(renderer.GetMaterial()), state);
  if (material) renderer.SetMaterial(material);
}

void InteractionUtility::Set(Button& button, InteractionState state) {
  if (button.bkg) Set(*button.bkg, state);
}

}  // namespace game::UI
