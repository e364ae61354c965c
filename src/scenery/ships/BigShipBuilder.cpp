/*
 * Draws sections from lists of templates and joins them slot to slot, from the back through the
 * middle to the front. Build runs the steps in a fixed order: the lists are filled from the
 * library's children, the old hull is destroyed, the new one is joined and centred, and turrets
 * and engines come last. Each section gets its add-ons before the next is drawn, so reordering
 * these calls changes the ships that saved seeds give.
 */
#include "scenery/ships/BigShipBuilder.h"

#include "scenery/ships/Armament.h"

namespace game {

using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(BigShipBuilder) {
  table.Fields<&BigShipBuilder::buildNow, &BigShipBuilder::midSections, &BigShipBuilder::stationBuilderModules>();
}

void BigShipBuilder::OnFrame() {
  if (std::exchange(buildNow, false)) Build(nullptr, "_Front", "_Mid", "_Back");
}

void BigShipBuilder::Build(SceneObject* parent, std::string_view f, std::string_view m, std::string_view b) {
  FillLists(f, m, b);
  SceneObject::DestroyNow(body.Get());
  CreateHull(parent);
  AddCannons();
}

void BigShipBuilder::FillLists(std::string_view front, std::string_view mid, std::string_view back) {
  const std::pair<std::string_view, Sections::List*> groups[] = {
      {front, &fronts},     {mid, &mids},       {back, &backs},      {"_Top_A", &topsA},
      {"_Side_A", &sidesA}, {"_Top_B", &topsB}, {"_Side_B", &sidesB}};
  // The lists outlast a build, and the next one may ask for other group names.
  for (const auto& group : groups) group.second->clear();
  // Groups and templates that are switched off are left out, so they cannot be drawn.
  for (const SceneObject* child : Object().Children()) {
    const auto group = std::ranges::find_if(groups, [&](const auto& named) { return named.first == child->GetName(); });
    if (child->IsActive() && group != std::end(groups)) AddChildsToList(*child, *group->second);
  }
}

void BigShipBuilder::AddChildsToList(const SceneObject& group, Sections::List& list) {
  for (SceneObject* child : group.Children())
    if (child->IsActive()) list.emplace_back(child);
}

void BigShipBuilder::CreateHull(SceneObject* parent) {
  body = SceneObject::Create(Sections::kHull, parent);
  if (!parent) body->Place().SetPlace(Place().Position(), Place().Turn());
  // A failed Join gives null, which the later Joins pass on, so the hull ends there and is not
  // centred.
  const SceneObject* last = AddSection(backs, body->Place());
  for (int i = 0; i < midSections; ++i) last = Join(mids, last);
  last = Join(fronts, last);
  if (!last) return;

  // The length is measured from the hull's origin to the back slot of the front section, and
  // everything moves back by half: a slot at z 120 gives a shift of -60. Join returns only
  // sections that have this slot, so it needs no check.
  const Vec3 shift = body->Place().PointFromWorld(last->Child(Sections::kBackSlot)->Place().Position()) / -2.0f;
  for (SceneObject* section : body->Children()) section->Place().Move(section->Place().DirectionToWorld(shift));
}

SceneObject* BigShipBuilder::AddSection(const Sections::List& list, const engine::Transform& at) {
  SceneObject* const section = Sections::Put(Sections::Draw(list), at, body.Get());
  if (section) AddAddons(*section);
  return section;
}

// Lays the back slot of a new section on the front slot of the one behind it. None where a slot is missing.
SceneObject* BigShipBuilder::Join(const Sections::List& list, const SceneObject* behind) {
  const SceneObject* const frontSlot = behind ? behind->Child(Sections::kFrontSlot) : nullptr;
  SceneObject* const section = frontSlot ? AddSection(list, frontSlot->Place()) : nullptr;
  const SceneObject* const backSlot = section ? section->Child(Sections::kBackSlot) : nullptr;
  if (!backSlot) return nullptr;
  // The section was put with its origin on the front slot. If its own back slot is at z -40, it
  // moves 40 forward, and the two slots meet.
  section->Place().Move(section->Place().DirectionToWorld(-backSlot->Place().LocalPosition()));
  return section;
}

void BigShipBuilder::AddAddons(SceneObject& section) {
  // The count is taken first because AddTop adds children to this same section, and those must not
  // be searched for slots.
  for (int i = 0, count = section.ChildCount(); i < count; ++i) {
    const SceneObject& slot = *section.Child(i);
    if (slot.GetName() == "_Slot_Top_A") AddTop(section, slot, topsA, false);
    if (slot.GetName() == "_Slot_Side_A") AddTop(section, slot, sidesA, true);
    if (slot.GetName() == "_Slot_Top_B") AddTop(section, slot, topsB, false);
    if (slot.GetName() == "_Slot_Side_B") AddTop(section, slot, sidesB, true);
  }
}

// One draw serves both sides, so the twins match. The twin is flipped in x: position 5 becomes -5
// and scale 1 becomes -1. Armament knows a mirrored add-on by that negative scale.
void BigShipBuilder::AddTop(SceneObject& parent, const SceneObject& slot, const Sections::List& parts, bool mirror) {
  constexpr Vec3 kMirror{-1, 1, 1};
  const SceneObject* const part = Sections::Draw(parts);
  if (!Sections::Put(part, slot.Place(), &parent) || !mirror) return;
  engine::Transform& twin = Sections::Put(part, slot.Place(), &parent)->Place();
  twin.SetLocalPosition(twin.LocalPosition() * kMirror);
  twin.SetLocalScale(twin.LocalScale() * kMirror);
}

// Armament is looked for from the hull upwards, so it can sit on the parent given to Build. It
// must choose the turret places before Decorate fills them.
void BigShipBuilder::AddCannons() {
  if (const Armament* armament = body->GetUpwards<Armament>()) {
    armament->Allot(*body);
    armament->AddEngines(*body);
  }
  if (stationBuilderModules) stationBuilderModules->Decorate(*body);
}

}  // namespace game
