// What the small behaviours do with their lists of objects. Entries that are empty or gone are skipped.
#pragma once

#include "scene/SceneObject.h"

namespace game {

inline bool IsAnyActive(std::span<const engine::Ref<engine::SceneObject>> objects) {
  return std::ranges::any_of(objects, [](const auto& object) { return object && object->IsActive(); });
}

inline void SetAllActive(std::span<const engine::Ref<engine::SceneObject>> objects, bool active) {
  for (const auto& object : objects)
    if (object) object->SetActive(active);
}

}  // namespace game
