/*
 * Gives each Tracked object a slot in a shared table; its generation rises once the object is
 * gone, so older Refs read as none.
 */
#include "scene/Ref.h"

namespace engine {
namespace {

std::vector<uint32_t>& FreeSlots() {
  static std::vector<uint32_t> free;
  return free;
}

}  // namespace

std::vector<Tracked::Slot>& Tracked::Slots() {
  static std::vector<Slot> slots;
  return slots;
}

Tracked::Tracked() {
  auto& slots = Slots();
  auto& free = FreeSlots();
  if (free.empty()) {
    slot_ = uint32_t(slots.size());
    slots.emplace_back();
    slots_ = slots.data();
  } else {
    slot_ = free.back();
    free.pop_back();
  }
  slots[slot_].object = this;
}

Tracked::~Tracked() {
  if (!isGone_) MarkGone();
  FreeSlots().push_back(slot_);
}

void Tracked::MarkGone() {
  isGone_ = true;
  Slot& slot = slots_[slot_];
  slot.object = nullptr;
  // Generation 0 marks an empty Ref, so the count skips it on wrapping.
  if (++slot.generation == 0) slot.generation = 1;
}

}  // namespace engine
