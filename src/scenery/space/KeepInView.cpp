#include "scenery/space/KeepInView.h"

#include "graphics/Camera.h"

namespace game {

BEHAVIOUR_TABLE(KeepInView) {
  table.Fields<&KeepInView::middle, &KeepInView::leastLeft, &KeepInView::radius, &KeepInView::distance>();
}

void KeepInView::OnLateFrame() {
  const auto* const camera = Object().GetUpwards<engine::Camera>();
  if (!camera || camera->Aspect() == aspect) return;
  aspect = camera->Aspect();
  const float height = camera->SizeAt(distance).y;
  constexpr float kFreeShare = 0.55f;  // of the width, at most, so that an upright picture shows some of it
  const float left = std::max(middle.x * aspect, std::min(leastLeft, kFreeShare * aspect + radius));
  Place().SetLocalPosition({(left - aspect / 2) * height, (0.5f - middle.y) * height, distance});
  Place().SetLocalScale(radius * height);
}

}  // namespace game
