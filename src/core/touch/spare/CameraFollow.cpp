/*
 * Moves this object after the target, turns it by drag and scales it by zoom, which carries
 * whatever hangs below it nearer or farther. The start and each turn also work out which world
 * axis the view faces and send it to the target.
 */
#include "core/touch/spare/CameraFollow.h"

#include "scene/Time.h"
#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(CameraFollow) {
  table.Fields<&CameraFollow::target, &CameraFollow::zoom, &CameraFollow::offset>();
}

namespace {

void SetPitch(engine::Transform& place, float pitch) {
  const Vec3 euler = place.LocalEuler();
  place.SetLocalEuler({pitch, euler.y, euler.z});
}

}  // namespace

void CameraFollow::OnStart() {
  Place().SetPosition(target->Place().Position() + offset);
  SetPitch(Place(), 40);
  UpdateDir();
}

void CameraFollow::OnFrame() {
  if (!target) return;
  if (MUI_Input::zoom) {
    zoom = std::clamp(zoom - MUI_Input::zoomVal, 1.0f, 3.0f);
    Place().SetLocalScale(zoom);
  }
  if (MUI_Input::drag) Turn();
  const Vec3 wanted = target->Place().Position() + offset;
  // Covers a share of the way that is left: 6% in a frame of 0.02 s.
  Place().SetPosition(engine::Lerp(Place().Position(), wanted, 3 * engine::Time::Delta()));
}

void CameraFollow::Turn() {
  Place().Rotate(MUI_Input::vDrag.x, engine::kUp);
  Place().RotateLocally({-MUI_Input::vDrag.y, 0, 0});
  SetPitch(Place(), std::clamp(Place().LocalEuler().x, 10.0f, 60.0f));
  UpdateDir();
}

void CameraFollow::UpdateDir() {
  const Vec3 forward = Place().Forward();
  const float x = engine::Normalized({forward.x, 0, forward.z}).x;
  // 0.71 is about the cosine of 45 degrees: a level forward of (0.8, 0, 0.6) counts as x, (0.6, 0,
  // 0.8) as z.
  if (std::abs(x) > 0.71f) {
    dir = {x > 0 ? 1 : -1, 0, 0};
  } else {
    dir = {0, 0, Place().Right().x > 0 ? 1 : -1};
  }
  target->Send("UpdateDir", dir, Receiver::required);
}

}  // namespace game
