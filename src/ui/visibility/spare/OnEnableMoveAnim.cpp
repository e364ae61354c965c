/*
 * Moves an object from a start place to its own place at each enabling, after a delay. The way is
 * measured at the first enabling only; without a start place nothing moves.
 */
#include "ui/visibility/spare/OnEnableMoveAnim.h"

#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(OnEnableMoveAnim) {
  table.Fields<&OnEnableMoveAnim::startPosition, &OnEnableMoveAnim::startDelay, &OnEnableMoveAnim::moveTime,
               &OnEnableMoveAnim::speedPow>();
}

void OnEnableMoveAnim::MeasureWay() {
  init = false;
  startPos = endPos = Place().LocalPosition();
  if (!startPosition) {
    moveTime = 0;
    return;
  }
  // Going through the world position turns the start into local coordinates.
  Place().SetPosition(startPosition->Place().Position());
  startPos = Place().LocalPosition();
  Place().SetLocalPosition(endPos);
}

void OnEnableMoveAnim::OnEnable() {
  if (init) MeasureWay();
  moving = moveTime != 0;
  if (!moving) return;
  Place().SetLocalPosition(startPos);
  startTime = engine::Time::Now();
}

void OnEnableMoveAnim::OnFrame() {
  const float elapsed = float(engine::Time::Now() - startTime);
  if (!moving || elapsed <= startDelay) return;
  // With a delay of 1 and a time of 2, 2 seconds give 0.5; a power of 2 makes that a quarter of
  // the way.
  const float part = std::min((elapsed - startDelay) / moveTime, 1.0f);
  moving = part < 1;
  Place().SetLocalPosition(moving ? startPos + (endPos - startPos) * std::pow(part, speedPow) : endPos);
}

}  // namespace game
