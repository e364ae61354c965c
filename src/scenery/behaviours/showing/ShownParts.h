// What makes an object seen and touched: the renderers, boxes and mesh colliders at and below it, inactive ones too.
#pragma once

#include "graphics/Renderer.h"
#include "physics/BoxCollider.h"
#include "physics/MeshCollider.h"
#include "scene/SceneObject.h"

namespace game {

inline std::vector<engine::Component*> ShownParts(const engine::SceneObject& top) {
  std::vector<engine::Component*> parts = top.GetAllBelow<engine::Component>(engine::Search::all);
  std::erase_if(parts, [](const engine::Component* part) {
    const engine::Kind& kind = part->GetKind();
    return !kind.Is(engine::Renderer::StaticKind()) && !kind.Is(engine::BoxCollider::StaticKind()) &&
           !kind.Is(engine::MeshCollider::StaticKind());
  });
  return parts;
}

}  // namespace game
