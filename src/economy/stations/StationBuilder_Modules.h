// Decorates a model: fills each of its slots with a random element of the slot's size, then the slots of those
// elements, and so on. Call Reset, AddSlots and GenerateModules.
#pragma once

#include <vector>

#include "economy/stations/StationSlot.h"
#include "scene/Behaviour.h"

namespace game {

class StationBuilder_Modules : public engine::Behaviour {
  BEHAVIOUR(StationBuilder_Modules, Behaviour)

 public:
  void Reset();
  void AddSlots(const engine::SceneObject& tp);  // all free ones below it
  void GenerateModules();
  void Decorate(const engine::SceneObject& model);  // all three

  void OnCreate() override { Reset(); }

  int maxModulesOnTop = 5;                  // levels
  engine::Ref<engine::SceneObject> addons;  // the library: its children are the elements

 private:
  const StationSlot* GetElement(StationSlot::eStationSlotSize size);
  void CollectElements();

  static inline std::vector<engine::Ref<StationSlot>> slots;    // of the level that is next
  std::vector<std::vector<engine::Ref<StationSlot>>> elements;  // by size
  int depth = 5;                                                // levels to go
};

}  // namespace game
