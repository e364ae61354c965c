// What the builders of big ships and their break-up agree on.
#pragma once

#include "base/Random.h"
#include "scene/SceneObject.h"

namespace game {

struct Sections {
  using List = std::vector<engine::Ref<engine::SceneObject>>;

  static constexpr const char* kHull = "_ShipHull";  // its children are the sections, back first
  static constexpr const char* kFrontSlot = "_Slot_Front";
  static constexpr const char* kBackSlot = "_Slot_Back";

  // None, and no draw, from an empty list.
  static const engine::SceneObject* Draw(const List& list) {
    return list.empty() ? nullptr : list[size_t(engine::Random::Int(0, int(list.size())))].Get();
  }
  static engine::SceneObject* Put(const engine::SceneObject* part, const engine::Transform& at,
                                  engine::SceneObject* parent) {
    return part ? &engine::SceneObject::CopyAt(*part, at.Position(), at.Turn(), parent) : nullptr;
  }
};

}  // namespace game
