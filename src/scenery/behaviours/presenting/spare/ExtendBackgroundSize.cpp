/*
 * On request, measures the listed objects with all that is active below them, and stretches the
 * background if its bottom edge is too high. The top edge stays where it was.
 */
#include "scenery/behaviours/presenting/spare/ExtendBackgroundSize.h"

#include "core/services/MUI_data.h"
#include "graphics/Renderer.h"
#include "ui/services/UiMessage.h"

namespace game {

using engine::Renderer;
using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(ExtendBackgroundSize) {
  table.Fields<&ExtendBackgroundSize::includeObjects, &ExtendBackgroundSize::margin>();
}

void ExtendBackgroundSize::OnCreate() {
  posOrg = Place().LocalPosition();
  scaleOrg = Place().LocalScale();
}

void ExtendBackgroundSize::OnLateFrame() {
  // Each request is cleared as it is taken, so it is worked out once.
  if (!std::exchange(calculate, false)) return;
  // Measuring starts from the first size, so growth doesn't add up over several requests and the
  // background can become smaller again.
  Place().SetLocalPosition(posOrg);
  Place().SetLocalScale(scaleOrg);
  const Renderer* const background = Object().Get<Renderer>();
  if (!background) return;
  engine::Bounds content;
  for (const auto& object : includeObjects)
    if (object) Include(*object, content);
  // With the background's bottom at -1, a margin of 0.2 and the content's at -3, 2.2 is lacking.
  const float lacking = background->WorldBounds().min.y + margin - content.min.y;
  if (lacking <= 0) return;
  const Vec3 growth = engine::kUp * (lacking / MUI_data::scale);
  Place().SetLocalScale(scaleOrg + growth);
  // Half the growth goes into the place: at a scale of 1, 2.2 more height moves the middle down by
  // 1.1.
  Place().SetLocalPosition(posOrg - growth / 2.0f);
  Object().Send(UiMessage::Calculate);
}

void ExtendBackgroundSize::Include(const SceneObject& object, engine::Bounds& content) const {
  const Renderer* const renderer = object.Get<Renderer>();
  if (renderer && renderer->IsEnabled()) content.Add(renderer->WorldBounds());
  // The background may lie below a listed object; it is passed over, or it would count as its own
  // content.
  for (const SceneObject* child : object.Children())
    if (child->IsActive() && child != &Object()) Include(*child, content);
}

}  // namespace game
