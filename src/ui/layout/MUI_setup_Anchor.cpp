/*
 * On creation, moves the object sideways to suit the screen's shape, and removes its sphere
 * collider if it has one.
 */
#include "ui/layout/MUI_setup_Anchor.h"

#include "graphics/Renderer.h"
#include "physics/SphereCollider.h"
#include "ui/services/MUI_Screen.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_Anchor) {
  table.Fields<&MUI_setup_Anchor::hideOnStart>();
}

void MUI_setup_Anchor::OnCreate() {
  if (auto* const handle = Object().Get<engine::SphereCollider>()) SceneObject::DestroyNow(handle);
  const Vec3 place = Place().LocalPosition();
  // At 1920 by 1080 the factor is 4/3, so x = 3 becomes 4; at 4:3 nothing moves.
  Place().SetLocalPosition(
      {place.x * float(MUI_Screen::width()) * 0.75f / float(MUI_Screen::height()), place.y, place.z});
  Renderer* const renderer = Object().Get<Renderer>();
  if (hideOnStart && renderer) renderer->SetEnabled(false);
}

}  // namespace game
