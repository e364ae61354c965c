// A place on a section of a big ship: one of its two ends, or a place for an add-on.
#pragma once

#include "scene/Behaviour.h"

namespace game {

enum class eShipSlotType { front, back, side_A, side_B, top_A, top_B };

class BigShipSlot : public engine::Behaviour {
  BEHAVIOUR(BigShipSlot, Behaviour)

 public:
  // By kind of slot: the box that what is put there should keep to, and how far its middle is off, in shares of it.
  static constexpr engine::Vec3 dimensions[] = {{10, 10, 10}, {10, 10, 10}, {30, 50, 30},
                                                {40, 20, 20}, {30, 20, 60}, {15, 40, 80}};
  static constexpr engine::Vec3 offsets[] = {{0, 0, 0.5f}, {0, 0, -0.5f}, {0.5f, 0, 0},
                                             {0.5f, 0, 0}, {0, 0.5f, 0},  {0, 0.5f, 0}};

  engine::Bounds Room() const;  // that box, in the slot's own space

  eShipSlotType slotType = eShipSlotType::front;
  engine::Ref<engine::SceneObject> damagedWall;  // closes the section when the ship breaks here
};

}  // namespace game
