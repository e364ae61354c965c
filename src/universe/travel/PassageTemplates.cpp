/*
 * Builds a passage from a flat square with the portal material, a trigger sphere and a
 * JumpGateTrigger. The template for a wormhole without a gate is registered during static
 * initialization and makes its passage free; AddPassage by itself leaves it priced.
 */
#include "universe/travel/PassageTemplates.h"

#include "graphics/MeshRenderer.h"
#include "physics/SphereCollider.h"
#include "scene/Templates.h"
#include "universe/travel/JumpGateTrigger.h"

namespace game {
namespace {

constexpr float kWormholeRadius = 160;

// The lambda is called for its effect, and the constant only gives it a place to run.
[[maybe_unused]] const bool registered = [] {
  engine::Templates::Register(PassageTemplates::kWormhole, [](engine::SceneObject& top) {
    PassageTemplates::AddPassage(top, kWormholeRadius, false).free = true;
  });
  return true;
}();

}  // namespace

const engine::MeshPtr& PassageTemplates::Square() {
  static const engine::MeshPtr mesh = [] {
    auto square = std::make_shared<engine::Mesh>();
    square->positions = {{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}};
    square->uv = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    // Two triangles that share the diagonal from corner 0 to corner 2.
    square->submeshes = {{0, 1, 2, 0, 2, 3}};
    return square;
  }();
  // Built at the first call and shared by all passages, so a change to it would show in each of
  // them.
  return mesh;
}

JumpGateTrigger& PassageTemplates::AddPassage(engine::SceneObject& object, float radius, bool isInGate) {
  const auto swirl = std::make_shared<engine::Material>("portal", isInGate ? "gate passage" : "wormhole");
  if (!isInGate) {
    swirl->SetFloat("uSoft", 1);
    swirl->SetColor("_Color", engine::Color::Hex(0x7A3BFF));
    swirl->SetColor("_Color2", engine::Color::Hex(0xC9A6FF));
  }
  auto& renderer = object.Add<engine::MeshRenderer>();
  renderer.mesh = Square();
  renderer.SetMaterial(swirl);
  object.Place().SetLocalScale({radius, radius, 1});
  auto& zone = object.Add<engine::SphereCollider>();
  zone.SetTrigger(true);
  zone.SetRadius(0.5f);
  // Added last, when the renderer and the collider that its OnEnable looks for are in place.
  return object.Add<JumpGateTrigger>();
}

}  // namespace game
