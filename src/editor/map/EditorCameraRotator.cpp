/*
 * Eases the camera towards targetRot and then sets it back from the pivot along its view. The
 * position must follow the turn, or the model would slip from the centre while the camera moves.
 */
#include "editor/map/EditorCameraRotator.h"

#include "scene/Time.h"
#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(EditorCameraRotator) {}

void EditorCameraRotator::OnLateFrame() {
  constexpr float kDegreesPerPixel = 0.5f, kEasing = 5;
  // Two fingers and the wheel press nothing, so a zoom cannot wait for a pressed object.
  if (MUI_Input::zoom)
    cameraDistance = std::clamp(cameraDistance - MUI_Input::zoomVal, cameraMinDistance, cameraMaxDistance);
  if (MUI_Input::MUIObject && MUI_Input::drag) TurnBy(MUI_Input::vDrag * kDegreesPerPixel);
  // At 60 frames a second this covers about a twelfth of what remains in each frame. The cap of 1
  // keeps a frame longer than 0.2 seconds from turning too far.
  Place().SetTurn(glm::slerp(Place().Turn(), targetRot, std::min(kEasing * engine::Time::UnscaledDelta(), 1.0f)));
  if (pivot) Place().SetPosition(pivot->Place().Position() - cameraDistance * Place().Forward());
}

void EditorCameraRotator::TurnBy(Vec2 degrees) {
  const Vec3 angles = engine::ToEuler(targetRot);
  // A pitch of 350 degrees becomes -10, so it can be clamped between limits on either side of 0.
  const float pitch = angles.x > 180 ? angles.x - 360 : angles.x;
  targetRot = engine::FromEuler(
      {std::clamp(pitch - degrees.y, cameraAngleLimit.x, cameraAngleLimit.y), angles.y + degrees.x, 0});
}

}  // namespace game
