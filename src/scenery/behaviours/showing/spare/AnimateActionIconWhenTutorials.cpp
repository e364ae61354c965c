/*
 * Blinks the text of a control's icon between its own look and a blink look while the tutorial
 * stands at one of the listed steps. The icon comes through the ActionIconCreated signal, whose
 * handler also stores its colour and scale as the look to return to. Each frame then blends the
 * two by a sine of the time; before an icon has come, the blend does nothing.
 */
#include "scenery/behaviours/showing/spare/AnimateActionIconWhenTutorials.h"

#include "scene/Time.h"
#include "scenery/behaviours/ObjectLists.h"

namespace game {

using engine::SceneObject;
using engine::Time;

BEHAVIOUR_TABLE(AnimateActionIconWhenTutorials) {
  table.Fields<&AnimateActionIconWhenTutorials::steps, &AnimateActionIconWhenTutorials::stopIfObjectActive,
               &AnimateActionIconWhenTutorials::controllerSelectable, &AnimateActionIconWhenTutorials::blinkColor,
               &AnimateActionIconWhenTutorials::blinkScale, &AnimateActionIconWhenTutorials::animationSpeed>();
}

void AnimateActionIconWhenTutorials::OnCreate() {
  if (controllerSelectable)
    controllerSelectable->ActionIconCreated.Add(this, &AnimateActionIconWhenTutorials::OnActionIconCreated);
}

void AnimateActionIconWhenTutorials::OnActionIconCreated(SceneObject& iconObject) {
  engine::Text3D* const text = iconObject.Get<engine::Text3D>();
  if (!text || icon == text) return;  // one that was only moved may be in the middle of a blink
  icon = text;
  originalColor = text->GetColor();
  originalScale = iconObject.Place().LocalScale();
}

bool AnimateActionIconWhenTutorials::ShouldAnimate() const {
  return std::ranges::count(steps, eTutorial(Tutorial::GetStep())) > 0 && !IsAnyActive(stopIfObjectActive);
}

void AnimateActionIconWhenTutorials::OnFrame() {
  // The state of the last frame is kept, so that the first frame without blinking still blends,
  // with a share of 0, and gives the icon its own look back.
  const bool wasAnimating = std::exchange(animating, !Tutorial::IsFinished() && ShouldAnimate());
  // The absolute sine rises and falls once in pi radians: at a speed of 3, one blink takes about
  // 1.05 seconds.
  if (animating || wasAnimating) Blend(animating ? float(std::abs(std::sin(Time::Now() * animationSpeed))) : 0);
  // Comes after the blend, or an icon caught in the middle of a blink would keep that look.
  if (Tutorial::IsFinished()) SetEnabled(false);
}

void AnimateActionIconWhenTutorials::Blend(float share) {
  if (!icon) return;
  icon->SetColor(engine::Lerp(originalColor, blinkColor, share));
  icon->Place().SetLocalScale(engine::Lerp(originalScale, blinkScale, share));
}

}  // namespace game
