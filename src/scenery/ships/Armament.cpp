#include "scenery/ships/Armament.h"

#include "scene/Templates.h"
#include "scenery/ships/ModelPieces.h"
#include "universe/docking/DockingTrigger.h"

namespace game {
namespace {

using engine::SceneObject;

// On a mirrored add-on a turret would turn the wrong way round, so its place goes over to the section.
void LeaveMirror(SceneObject& place) {
  if (place.Parent()->Place().LocalScale().x < 0) place.SetParent(place.Parent()->Parent());
}

}  // namespace

BEHAVIOUR_TABLE(Armament) {
  table.Fields<&Armament::smallTurrets, &Armament::bigTurrets, &Armament::engines>();
}

void Armament::Allot(SceneObject& body) const {
  using enum StationSlot::eStationSlotSize;
  std::vector<StationSlot*> free = body.GetAllBelow<StationSlot>(engine::Search::all);
  std::erase_if(free,
                [](const StationSlot* slot) { return slot->slotSize != cannon_small && slot->slotSize != cannon_big; });
  for (StationSlot* slot : free) slot->Object().SetActive(false);
  std::erase_if(free, [this](const StationSlot* slot) { return BlocksHangar(*slot); });

  for (const auto& [size, count] : {std::pair(cannon_big, bigTurrets), std::pair(cannon_small, smallTurrets)}) {
    // First the places made for this size, then the spare ones of all sections pair by pair, then any.
    std::ranges::stable_sort(free, {}, [wanted = size](const StationSlot* slot) {
      return slot->spareRank > 0 ? (slot->spareRank + 1) / 2 : slot->slotSize == wanted ? 0 : INT32_MAX;
    });
    const auto end = free.begin() + std::clamp(count, 0, int(free.size()));
    for (StationSlot* slot : std::span(free.begin(), end)) {
      slot->slotSize = size;
      LeaveMirror(slot->Object());
      slot->Object().SetActive(true);
    }
    free.erase(free.begin(), end);
  }
}

bool Armament::BlocksHangar(const StationSlot& slot) const {
  constexpr engine::Bounds kBeforeMouth{{-34, -18, -4}, {34, 4, 1000}};
  const auto* const dock = Object().GetBelow<DockingTrigger>(engine::Search::all);
  return dock && slot.spareRank > 0 && kBeforeMouth.Contains(dock->Place().PointFromWorld(slot.Place().Position()));
}

void Armament::AddEngines(SceneObject& body) const {
  constexpr float kScaleInNozzle = 0.14f;  // its collider is then a little wider than the nozzle
  const SceneObject* const system = engine::Templates::Find("SYSTEMS/engine");
  int left = system ? engines : 0;
  for (const SceneObject* section : body.Children())
    for (SceneObject* point : section->Children())
      if (point->GetName() == ModelPieces::kNozzle && left-- > 0)
        SceneObject::Copy(*system, point).Place().SetLocalScale(kScaleInNozzle);
}

}  // namespace game
