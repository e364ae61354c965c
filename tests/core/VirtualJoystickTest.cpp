/*
 * Drives the virtual joystick with simulated fingers on a small stage that also holds a button.
 * The fixture wires the joystick's parts by hand, and its helpers step the game after each touch
 * or move so that the joystick has seen it before a test looks. The tests then read the static
 * axis and whether the pivot is shown.
 */
#include "core/services/MUI_data.h"
#include "core/touch/VirtualJoystick.h"
#include "graphics/Camera.h"
#include "ui/UiStage.h"

namespace game {
namespace {

class JoystickTest : public UiStage {
 protected:
  JoystickTest() {
    MUI_data::Init();
    // Size 0 gives the ring a scale of 2, size 1 a scale of 4.
    MUI_data::SetFloat(eSlider::virtualJoystickSize, 0);
    SceneObject& pivot = SceneObject::Create("Stick", &camera->Object());
    VirtualJoystick& joystick = SceneObject::Create("Joystick").Add<VirtualJoystick>();
    joystick.pivot = pivot;
    joystick.bkg = SceneObject::Create("Ring", &pivot);
    joystick.stick = SceneObject::Create("Knob", &pivot);
    stick = joystick;
    Add("Button", {4, 0}, {1, 1});
    game.Step();
  }
  void Touch(int finger, Vec2 place) {
    Finger(finger, place);
    game.Step();
  }
  void Move(int finger, Vec2 place) {
    MoveFinger(finger, place);
    game.Step();
  }

  // This is the whole joystick; stick->stick is its knob.
  Ref<VirtualJoystick> stick;
};

TEST_F(JoystickTest, FollowsTheFingerThatTouchedTheScene) {
  EXPECT_FALSE(stick->pivot->IsActive());
  Touch(0, {4, 0});  // the button has it
  EXPECT_FALSE(stick->pivot->IsActive());
  LiftFinger(0);
  game.Step(2);

  Touch(0, {-3, -2});
  EXPECT_TRUE(stick->pivot->IsActive());
  EXPECT_NEAR(-3, stick->pivot->Place().LocalPosition().x, 0.01f);
  // Half a unit above where the finger came down, so the axis reads 0.5.
  Move(0, {-3, -1.5f});
  EXPECT_NEAR(0.5f, VirtualJoystick::axis.y, 0.01f);
  // Two units to the right, but axis and knob both stop at 1.
  Move(0, {-1, -2});  // farther than it goes
  EXPECT_NEAR(1, VirtualJoystick::axis.x, 0.01f);
  EXPECT_NEAR(1, stick->stick->Place().LocalPosition().x, 0.01f);
  EXPECT_FLOAT_EQ(2, stick->bkg->Place().LocalScale().x);

  MUI_data::SetFloat(eSlider::virtualJoystickSize, 1);
  game.Step(2);
  EXPECT_FLOAT_EQ(4, stick->bkg->Place().LocalScale().x);
  LiftFinger(0);
  game.Step(3);
  EXPECT_EQ(Vec3(0), VirtualJoystick::axis);
  EXPECT_FALSE(stick->pivot->IsActive());
}

TEST_F(JoystickTest, LetsGoWhenTheThumbHopsToAButton) {
  Touch(0, {-3, -2});
  LiftFinger(0);
  // No step lies between lifting and touching again, so the same finger number is suddenly on the
  // button. The joystick must not take it for the finger it was following.
  Touch(0, {4, 0});
  game.Step(2);
  EXPECT_FALSE(stick->pivot->IsActive());
  EXPECT_EQ(Vec3(0), VirtualJoystick::axis);
}

TEST_F(JoystickTest, HoldsOnWhenAnEarlierFingerLifts) {
  Touch(0, {4, 0});
  Touch(1, {-3, -2});
  EXPECT_TRUE(stick->pivot->IsActive());
  // The first finger belongs to the button; lifting it must not end the hold of finger 1.
  LiftFinger(0);
  game.Step(3);
  EXPECT_TRUE(stick->pivot->IsActive());
}

}  // namespace
}  // namespace game
