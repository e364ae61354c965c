/*
 * Builds one card for a way of steering: two frames on top of each other, a picture on the left,
 * and a title with its check box above a line of explanation. The caller receives the box and both
 * frames, connects the box to the setting and passes the frames on.
 */
#include "core/screens/settings/SteeringCard.h"

#include "core/screens/SceneFrame.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/MeshRenderer.h"
#include "physics/BoxCollider.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {
namespace {

SceneObject& MakeFrame(const Area& area, FrameLook look) {
  return Build::Frame(area, FrameKind::window, look).Object();
}

void DrawJoystick(const Area& area) {
  BuildDrawing(area, "hud/joystick_ring", Tone::second);
  // The knob has 40% of the ring's size and sits a little off its centre, by 13% of the width and
  // 10% of the height.
  BuildDrawing(area.Middle(area.Size() * 0.4f).Moved(area.Size() * Vec2(0.13f, 0.1f)), "hud/joystick_knob",
               Tone::accent);
}

}  // namespace

SteeringCard BuildSteeringCard(const Area& area, Steering steering) {
  const bool isJoystick = steering == Steering::joystick;
  SceneObject& object = Build::Spot(area, isJoystick ? "Joystick" : "Tilt");
  const Area card(object, area.Size());
  SteeringCard result{.on = &MakeFrame(card, FrameLook::selected), .off = &MakeFrame(card, FrameLook::normal)};

  Area inside = card.Inside({0.3f, 0.12f});
  const Area picture = inside.Left(1.2f, 0.3f).Middle({1.2f, 1.2f});
  if (isJoystick) {
    DrawJoystick(picture);
  } else {
    Build::Icon(picture, "window/tilt", Tone::second);
  }
  inside.Top(0.08f, 0);  // the words stand in the middle of the card
  Area title = inside.Top(0.42f, 0);
  result.choice = &Build::Check(title.Right(0.52f), "", CheckForm::choice);
  auto* const touched = result.choice->Object().Get<engine::BoxCollider>();
  touched->SetSize({area.Size(), 0});
  // The box stands at the right of the title, so its touch area is moved back by its own position
  // to cover the card: a box at (2, 0.5) gets the centre (-2, -0.5).
  touched->SetCenter({-result.choice->Place().LocalPosition().x, -result.choice->Place().LocalPosition().y, 0});
  // Taken from the collider, so its size and centre must be set first.
  result.choice->Object().Get<ControllerSelectable>()->area = Bounds::Around(touched->Center(), touched->Size());
  Build::Label(title, isJoystick ? "tUI_Joystick" : "tUI_Tilt", {Letters::row, Tone::text, true});
  Build::Paragraph(inside, isJoystick ? "tUI_JoystickInfo" : "tUI_TiltInfo", {Letters::label, Tone::second});
  return result;
}

}  // namespace game
