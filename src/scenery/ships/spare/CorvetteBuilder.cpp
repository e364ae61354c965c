/*
 * Each build sorts the library's children anew, removes the last body, chains fresh sections from
 * the back to the front and then fits the modules.
 */
#include "scenery/ships/spare/CorvetteBuilder.h"

#include "economy/stations/StationBuilder_Modules.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(CorvetteBuilder) {
  table.Fields<&CorvetteBuilder::buildNow, &CorvetteBuilder::midSections>();
}

void CorvetteBuilder::OnFrame() {
  if (std::exchange(buildNow, false)) Build();
}

void CorvetteBuilder::Build() {
  FillLists();
  // The other sections are children of the back one, so they go with it.
  SceneObject::DestroyNow(body.Get());
  CreateHull();
  AddCannons();
}

void CorvetteBuilder::FillLists() {
  fronts = mids = backs = {};
  for (SceneObject* child : Object().Children()) {
    if (child->GetName() == "_Front") fronts.emplace_back(child);
    if (child->GetName() == "_Mid") mids.emplace_back(child);
    if (child->GetName() == "_Back") backs.emplace_back(child);
  }
}

void CorvetteBuilder::CreateHull() {
  body = Sections::Put(Sections::Draw(backs), Place(), nullptr);
  const SceneObject* last = body.Get();
  // With one mid section, round 0 draws a mid and round 1 the front. A section without a front
  // slot ends the chain early.
  for (int i = 0; last && i <= midSections; ++i) {
    const SceneObject* const slot = last->Child(Sections::kFrontSlot);
    last = slot ? Sections::Put(Sections::Draw(i < midSections ? mids : fronts), slot->Place(), body.Get()) : nullptr;
  }
}

void CorvetteBuilder::AddCannons() {
  auto* const decorator = Object().Get<StationBuilder_Modules>();
  if (!decorator || !body) return;
  decorator->AddSlots(*body);
  decorator->GenerateModules();
}

}  // namespace game
