/*
 * Turns the touch of one finger into a steering vector. In each frame OnFrame zeroes the axis,
 * lets Follow look for the finger that holds the stick and, failing that, lets Take look for a new
 * one. Follow alone gives the axis a value other than zero, so a finger steers from the frame
 * after it was taken. Hide forgets the finger, while Cover only blanks the stick.
 */
#include "core/touch/VirtualJoystick.h"

#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "flight/pilot/PlaneSteering.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "input/TapGuard.h"
#include "mission/dialogue/Dialogue.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"

namespace game {

using engine::Screen;

namespace {

bool IsWanted() {
  return Platform::haveTouch && !Platform::editor && MUI_data::SteersByStick();
}

bool DoesPadSteer() {
  return PlaneSteering::instance && PlaneSteering::instance->IsInputFromController();
}

}  // namespace

BEHAVIOUR_TABLE(VirtualJoystick) {
  table.Fields<&VirtualJoystick::pivot, &VirtualJoystick::bkg, &VirtualJoystick::stick>();
}

void VirtualJoystick::OnStart() {
  used = false;
  Hide();
}

bool VirtualJoystick::CanBeUsed() {
  return IsWanted() && !Dialogue::IsVisible() && !DoesPadSteer();
}

void VirtualJoystick::OnFrame() {
  if (!IsWanted()) return Hide();
  axis = Vec3(0);
  scale = 1 + MUI_data::GetFloat(eSlider::virtualJoystickSize);
  const Touches touches = engine::Input::Touches();
  // A pad that begins to steer ends the hold, since Follow is then skipped. A finger that comes
  // down while the pad steers is followed all the same, because Take sets waitsForPad.
  const bool isHeld = ((!DoesPadSteer() || waitsForPad) && Follow(touches)) || Take(touches);
  if (!isHeld && used) Hide();
  if (isHeld) Dialogue::IsVisible() ? Cover() : Show();
  // The thumb that comes down while a message is read, or its button may be tapped once more, steers afterwards.
  if (!Dialogue::IsVisible() && !engine::TapGuard::IsUp()) PassOverEarlierTouches();
}

bool VirtualJoystick::Follow(Touches touches) {
  // A finger number can come back with a later touch; the frame of touchdown tells the two apart.
  const auto touch = std::ranges::find_if(
      touches, [this](const engine::Input::Touch& t) { return t.finger == fingerID && t.since == heldSince; });
  if (touch == touches.end()) return false;
  waitsForPad &= DoesPadSteer();
  axis = Delta(touch->position);
  stick->Place().SetLocalPosition(axis * scale);
  bkg->Place().SetLocalScale(2 * scale);
  return true;
}

bool VirtualJoystick::Take(Touches touches) {
  const auto touch = std::ranges::find_if(touches, [this](const engine::Input::Touch& t) {
    // The place of touchdown counts: a finger that slid off a button does not take the stick.
    return t.since >= takesFrom && t.phase < engine::Input::Phase::ended && !HitButton(t.start);
  });
  if (touch == touches.end()) return false;
  stick->Place().SetLocalPosition(Vec3(0));
  bkg->Place().SetLocalScale(2 * scale);
  fingerID = touch->finger;
  heldSince = touch->since;
  waitsForPad = DoesPadSteer();
  startPos = touch->start;
  pivot->Place().SetLocalPosition(Screen2MUI(startPos));
  used = true;
  return true;
}

void VirtualJoystick::PassOverEarlierTouches() {
  takesFrom = engine::Time::Frame() + 1;
}

void VirtualJoystick::Show() {
  if (!pivot->IsActive()) pivot->SetActive(true);
}

void VirtualJoystick::Hide() {
  fingerID = -1;
  Cover();
}

void VirtualJoystick::Cover() {
  axis = Vec3(0);
  if (pivot) pivot->SetActive(false);
}

bool VirtualJoystick::HitButton(Vec2 position) const {
  engine::RayHit hit;
  return MUI_Input::FindUnder(position, hit);
}

Vec3 VirtualJoystick::Delta(Vec2 position) const {
  // The screen is 10 units high: on 1000 pixels with scale 1.5, a move of 75 pixels gives 0.5, and
  // from 150 on the length stays 1.
  Vec2 moved = (position - startPos) * 10.0f / float(Screen::Height()) / scale;
  if (glm::dot(moved, moved) > 1) moved = glm::normalize(moved);
  return {moved, 0.1f};
}

Vec3 VirtualJoystick::Screen2MUI(Vec2 position) {
  const Vec2 middle(float(Screen::Width()) / 2, float(Screen::Height()) / 2);
  return {(position - middle) * 10.0f / float(Screen::Height()), 5};
}

}  // namespace game
