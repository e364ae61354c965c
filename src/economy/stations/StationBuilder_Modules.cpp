/*
 * Works level by level: AddSlots gathers open slots, and GenerateModules takes the whole list as
 * one level, copies elements in and gathers the slots of the copies for the next. It ends when a
 * level leaves no slots, at the latest when depth reaches 0. The slot list is static and thus
 * shared by all decorators, so one run must finish before another begins.
 */
#include "economy/stations/StationBuilder_Modules.h"

#include "base/Random.h"

namespace game {

using engine::Random;
using engine::SceneObject;

BEHAVIOUR_TABLE(StationBuilder_Modules) {
  table.Fields<&StationBuilder_Modules::maxModulesOnTop, &StationBuilder_Modules::addons>();
}

void StationBuilder_Modules::Reset() {
  depth = maxModulesOnTop;
  slots.clear();
}

void StationBuilder_Modules::AddSlots(const SceneObject& tp) {
  for (const SceneObject* child : tp.Children()) {
    if (!child->IsActive()) continue;
    StationSlot* const point = child->Get<StationSlot>();
    // Marks of elements and plain objects are searched further down; a slot is not, and a filled
    // one is passed over.
    if (!point || point->IsElement()) {
      AddSlots(*child);
    } else if (!point->isFilled) {
      slots.emplace_back(point);
    }
  }
}

void StationBuilder_Modules::GenerateModules() {
  do {
    --depth;
    // The list is swapped out first because AddSlots appends to slots inside this loop.
    for (const auto& slot : std::exchange(slots, {})) {
      const StationSlot* const element = slot ? GetElement(slot->slotSize) : nullptr;
      if (!element) continue;
      slot->isFilled = true;
      const SceneObject& copy = SceneObject::CopyAt(element->Object(), slot->Place().Position(), slot->Place().Turn(),
                                                    slot->Object().Parent());
      // With depth starting at 5, the levels run at 4, 3, 2, 1 and 0, and the fifth gathers no
      // more slots.
      if (depth >= 1) AddSlots(copy);
    }
  } while (!slots.empty());
}

void StationBuilder_Modules::Decorate(const SceneObject& model) {
  Reset();
  AddSlots(model);
  GenerateModules();
}

// The last two levels prefer elements that leave no slots open.
const StationSlot* StationBuilder_Modules::GetElement(StationSlot::eStationSlotSize size) {
  if (elements.empty()) CollectElements();
  const auto& fitting = elements[size_t(size)];
  if (fitting.empty()) return nullptr;
  const auto drawn = size_t(Random::Int(0, int(fitting.size())));
  // From depth 2 up the loop is skipped and the draw stands, as it does when every candidate has
  // slots.
  for (size_t i = 0; depth < 2 && i < fitting.size(); ++i) {
    const auto& element = fitting[(drawn + i) % fitting.size()];
    if (element && !element->HasSlots()) return element.Get();
  }
  return fitting[drawn].Get();
}

void StationBuilder_Modules::CollectElements() {
  // Comes before the check so that GetElement can index any size without a library, and does not
  // collect again.
  elements.resize(StationSlot::kSizes);
  if (!addons) return;
  for (const SceneObject* child : addons->Children())
    if (StationSlot* point = child->Get<StationSlot>(); point && child->IsActive())
      elements[size_t(point->slotSize)].emplace_back(point);
}

}  // namespace game
