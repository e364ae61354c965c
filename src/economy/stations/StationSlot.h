// A place on a model where an element of some size may be put, or the mark of such an element in a library.
#pragma once

#include <array>

#include "scene/Behaviour.h"

namespace game {

class StationSlot : public engine::Behaviour {
  BEHAVIOUR(StationSlot, Behaviour)

 public:
  enum class eStationSlotType { element, slot, endslot };
  enum class eStationSlotSize {
    tank,
    flat,
    Long,
    antena,
    medium,
    small,
    tall,
    solar_panels,
    cannon,
    cannon_small,
    cannon_big,
    num
  };
  static constexpr size_t kSizes = size_t(eStationSlotSize::num);
  // As the data files spell them.
  static constexpr std::array<const char*, kSizes> kSizeNames = {"tank",   "flat",         "Long",      "antena",
                                                                 "medium", "small",        "tall",      "solar_panels",
                                                                 "cannon", "cannon_small", "cannon_big"};
  // The box that an element of each size should keep to; it stands on the place.
  static constexpr std::array<engine::Vec3, kSizes> dimensions = {{{15, 20, 50},
                                                                   {30, 5, 50},
                                                                   {8, 8, 120},
                                                                   {3, 30, 7},
                                                                   {18, 5, 30},
                                                                   {8, 4, 16},
                                                                   {8, 40, 16},
                                                                   {5, 100, 150},
                                                                   {8, 5, 14},
                                                                   {6, 4, 9},
                                                                   {12, 8, 18}}};

  bool IsElement() const { return slotType == eStationSlotType::element; }
  bool HasSlots() const;

  eStationSlotType slotType = eStationSlotType::element;
  eStationSlotSize slotSize = eStationSlotSize::tank;
  int spareRank = 0;  // above 0: a place for a turret that is used only when the model's own run out, low ranks first
  bool isFilled = false;
};

}  // namespace game
