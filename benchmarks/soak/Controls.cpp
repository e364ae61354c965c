/*
 * Goes through the colliders of the scene and keeps those whose own pixel, when looked up, leads
 * back to the same object. The pixel found on the way is kept, so a caller can tap there.
 */
#include "soak/Controls.h"

#include "physics/Collider.h"
#include "physics/Physics.h"
#include "ui/common/MUI_Input.h"

namespace soak {
namespace {

std::string PathOf(const engine::SceneObject& object) {
  return (object.Parent() ? PathOf(*object.Parent()) + ">" : "") + object.GetName();
}

}  // namespace

std::vector<Control> ReachableControls(const engine::GameDriver& game) {
  std::vector<Control> controls;
  for (const engine::Collider* collider : engine::SceneObject::FindAll<engine::Collider>()) {
    engine::SceneObject& object = collider->Object();
    // The mask has one bit for each layer: for layer 5 it is shifted by 5, and the lowest bit then
    // tells.
    if (!collider->IsEnabled() || !(game::MUI_Input::GetMUIlayerMask() >> object.Layer() & 1)) continue;
    engine::Vec2 pixel;
    engine::RayHit hit;
    if (game.PixelOf(object, pixel) && game::MUI_Input::FindUnder(pixel, hit) && hit.object == &object)
      controls.push_back({object, object.GetName(), PathOf(object), pixel});
  }
  return controls;
}

}  // namespace soak
