/*
 * Checks how a pad's input reaches the game: when it takes the screens over from touch, how
 * controls are labelled, how the button map is stored and read back, and how a device is followed
 * from plugging in to pulling out. The PadGate tests run frames through a driver and ask
 * ControllerInput what it made of them, while the ControllerMap tests need no running game and go
 * through the saved text. Settings, pads and saves are reached through static calls, so the order
 * of steps within a test matters.
 */
#include <SDL2/SDL.h>

#include "app/GameDriver.h"
#include "app/WindowEvents.h"
#include "base/Text.h"
#include "core/services/MUI_data.h"
#include "core/services/SaveWrapper.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerMap.h"
#include "graphics/letters/Font.h"
#include "input/PadTypes.h"
#include "input/Pads.h"

namespace game {
namespace {

using engine::Binding;
using engine::InputSource;
using engine::Pads;
using Element = engine::PadElement;

class PadGate : public testing::Test {
 protected:
  // The driver is a member and so is already built when this body runs. ControllerInput is made
  // anew for each test and gets a few frames before the first question.
  PadGate() {
    ControllerInput::ForceCreate();
    game.Step(4);
  }
  // Turns a missing label into "none", so that tests can compare plain strings.
  static std::string Label(eAction action, int dir = 0) {
    const auto label = ControllerInput::GetActionControlText(action, dir);
    return label ? label->text : "none";
  }

  engine::GameDriver game;
};

TEST_F(PadGate, TheLastOfPadAndFingerHasTheScreens) {
  EXPECT_FALSE(ControllerInput::HaveUIInputFromJoystick());
  game.PushStick(Element::leftStickX, 0);  // plugs it in
  game.Step();
  EXPECT_TRUE(ControllerInput::HaveUIInputFromJoystick());
  game.TapAt({100, 100});  // on nothing, as the thumb that steers
  EXPECT_FALSE(ControllerInput::HaveUIInputFromJoystick());

  game.PushStick(Element::rightTrigger, 1);
  game.Step(2);
  EXPECT_FALSE(ControllerInput::HaveUIInputFromJoystick()) << "nobody has asked for it";
  // Asking for the shot is what counts as using the pad. The trigger alone, held for two frames,
  // has not taken the screens; after this question the next frame hands them over.
  EXPECT_TRUE(ControllerInput::GetShootPlasma());
  game.Step();
  EXPECT_TRUE(ControllerInput::HaveUIInputFromJoystick());

  // The trigger is still held, so only the editing of the layout can be what stops the shot.
  MUI_data::isEditingLayout = true;
  EXPECT_FALSE(ControllerInput::GetShootPlasma());
}

TEST_F(PadGate, KeysAreNamedAndEachMakeHasItsSigns) {
  EXPECT_EQ(Label(eAction::ShootPlasma), "Space");
  EXPECT_EQ(Label(eAction::FlyHorizontal, -1), "A");
  EXPECT_EQ(Label(eAction::FlyHorizontal), "A D");
  EXPECT_EQ(Label(eAction::FlyVertical), "W S") << "as in \"Climb and dive\"";
  EXPECT_EQ(Label(eAction::PowerShield), "none");
  // Inverting swaps the two vertical keys in the label and leaves the horizontal pair alone.
  MUI_data::Switch(eCheck::invertAxisY);
  EXPECT_EQ(Label(eAction::FlyVertical), "S W");
  EXPECT_EQ(Label(eAction::FlyVertical, 1), "S") << "pulls the nose up";
  EXPECT_EQ(Label(eAction::FlyHorizontal), "A D");

  // SDL's type, how the name of the glyph font must end, and the character that stands for OK in
  // that font. Both PlayStation types share a font, and an unknown make gets the Xbox one.
  const std::tuple<int, const char*, const char*> makes[] = {
      {SDL_CONTROLLER_TYPE_XBOXONE, "Xbox One", "w"},
      {SDL_CONTROLLER_TYPE_PS3, "Play Station 4", "r"},
      {SDL_CONTROLLER_TYPE_PS4, "Play Station 4", "r"},
      {SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_PRO, "NintendoSwitch", "B"},
      {SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_JOYCON_RIGHT, "NintendoSwitch", "A"},
      {SDL_CONTROLLER_TYPE_UNKNOWN, "Xbox One", "w"}};
  for (const auto& [type, font, lowerButton] : makes) {
    SCOPED_TRACE(type);
    // The type doubles as the id, so each make is attached as a pad of its own, and the label has
    // to follow the newest.
    Pads::Attach({.id = type, .typeId = std::string(engine::PadTypes::IdOf(type))});
    const auto ok = ControllerInput::GetActionControlText(eAction::UI_Action_OK);
    ASSERT_TRUE(ok && ok->glyphFont);
    EXPECT_THAT(ok->glyphFont->Name(), testing::EndsWith(font));
    EXPECT_EQ(ok->text, lowerButton);
    // A label drawn with a glyph font must start with a character which that font has, or the
    // player would see a gap. Labels without such a font are plain words and pass.
    for (int element = 0; element < int(Element::count); ++element) {
      const ControlLabel label = ControllerInput::LabelOf(Binding::Of(Element(element)));
      EXPECT_TRUE(!label.glyphFont || label.glyphFont->Has(char32_t(label.text[0]))) << label.text;
    }
  }
  EXPECT_EQ(Label(eAction::FlyHorizontal, -1), "none") << "a real stick has no sides";
  // With the keyboard taken for a pad, one key press brings the keys' names back, although pads
  // are still attached.
  Pads::SetKeyboardIsPad(true);
  game.PressKey(engine::Key::w);
  EXPECT_EQ(Label(eAction::Aim), "Left Shift");
  // The long name is shortened, while the plus that belongs to the keypad's key must not be
  // mistaken for the one that joins the two.
  EXPECT_EQ(ControllerInput::TranslateControlKeyName("Left Control + Keypad +"), "Left Ctrl + Keypad +");
}

TEST(ControllerMap, GivesEachKindOfWeaponAButtonOfItsOwn) {
  const ControllerMap map = ControllerMap::Defaults();
  for (const eAction weapon :
       {eAction::ShootPlasma, eAction::ShootGunOrIon, eAction::ShootIon, eAction::LaunchRocket}) {
    // Looked up among the pad's bindings only. The same button is then handed to Clashes, which
    // must find no other action on it.
    const Binding* const button = map.Find({weapon}, InputSource::pad);
    ASSERT_TRUE(button) << engine::NameOf(weapon);
    EXPECT_THAT(map.Clashes({weapon}, *button), testing::IsEmpty()) << engine::NameOf(weapon);
  }
}

TEST(ControllerMap, IsStoredAndWhatIsDamagedGivesTheDefaults) {
  ControllerMap map = ControllerMap::Defaults();
  // Turning has one binding for the whole stick by default. Giving its left side a button ends
  // that binding, so the right side is left with nothing on the pad.
  map.Bind({eAction::FlyHorizontal, -1}, Binding::Of(Element::left, -1));
  // The ship list gives up its control to the new binding, as the second check below shows.
  map.Bind({eAction::FlyVertical, 1}, Binding::Of(Element::rightStickY, -1));
  EXPECT_FALSE(map.Find({eAction::FlyHorizontal, 1}, InputSource::pad)) << "half a stick is none";
  EXPECT_FALSE(map.Find({eAction::PlanesList}, InputSource::pad));
  EXPECT_TRUE(map.Find({eAction::UI_Selection_Left}, InputSource::pad)) << "screens and flight share buttons";
  ASSERT_TRUE(map.Store());
  EXPECT_EQ(ControllerMap::Stored(), map);
  map.Clear({eAction::ShootIon}, InputSource::pad);  // as maps were before it had a button
  ASSERT_TRUE(map.Store());
  EXPECT_TRUE(ControllerMap::Stored().Find({eAction::ShootIon}, InputSource::pad));

  // A text known to be good, from which the damaged ones are made: cut short, with a separator too
  // many, with an odd number in a binding put in front, with a | missing, and with nothing but
  // separators. One bad spot must bring back the full defaults, not a mixture.
  const std::string good = SaveWrapper::GetString("ControllerMap");
  for (const std::string& damaged : {good.substr(0, good.size() - 3), good + ";", "2@99@1|" + good, "7@1@1|" + good,
                                     "2@1@0|" + good, "2@1" + good, std::string(39, ';')}) {
    SaveWrapper::SetString("ControllerMap", damaged);
    EXPECT_EQ(ControllerMap::Stored(), ControllerMap::Defaults()) << damaged;
  }
}

TEST(ControllerMap, KeepsThePlayersButtonsWhenActionsAreAdded) {
  // Written when ControlsHelp was the last action, with docking on the button that was the next ship's.
  const std::string written =
      ";2@0@1|1@4@1|;2@1@1|1@5@1|;2@10@1|;2@4@1|1@1@1|;2@5@1|1@0@1|;;2@15@1|;2@6@1|1@2@1|;2@7@1|;2@8@1|;2@20@1|;2@9@1|;"
      "2@12@1|;2@13@1|;2@18@1|;2@16@1|;2@0@1|;2@1@1|;2@17@1|;2@19@1|;2@20@1|;2@18@1|;2@6@1|;2@7@1|;2@8@1|;2@9@1|;2@4@1|"
      ";"
      "2@5@1|;2@10@1|;2@11@1|;2@2@1|;2@3@1|;2@15@1|;0@49@1|;0@50@1|;0@51@1|;2@11@1|;2@19@1|;";
  // Puts a text where the map is kept and reads it back as the game would.
  const auto stored = [](const std::string& text) {
    SaveWrapper::SetString("ControllerMap", text);
    return ControllerMap::Stored();
  };
  // Built from today's defaults with docking moved, so the old text must match them in everything
  // but that one choice.
  ControllerMap chosen = ControllerMap::Defaults();
  chosen.Bind({eAction::AutoDock}, Binding::Of(Element::west));
  EXPECT_EQ(stored(written), chosen);
  // Cuts off the last entry, which is that of ControlsHelp, so the text is one action short.
  const std::string older = written.substr(0, written.size() - std::string_view("2@19@1|;").size());
  EXPECT_EQ(stored(older), chosen) << "the new action has its usual button";
  // Moves docking to the button that ControlsHelp would get. The entry after it is part of the
  // search because "2@8@1" occurs twice and only the first is meant. The player's choice wins, and
  // the new action stays without a button.
  const std::string withoutFree = engine::ReplaceAll(older, "2@8@1|;2@20@1", "2@19@1|;2@20@1");
  EXPECT_FALSE(stored(withoutFree).Find({eAction::ControlsHelp}, InputSource::pad)) << "docking has that one";
}

// The whole way from a device: the window's events, the engine's actions, and back to the motors.
TEST_F(PadGate, ADeviceIsPluggedInUsedAndPulledOut) {
  // Without this hint SDL drops joystick events while no window of the program has the focus. It
  // is set before the window's events are opened.
  SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
  engine::WindowEvents::Open();
  int heavyMotor = 0;
  SDL_VirtualJoystickDesc plan{};
  plan.version = SDL_VIRTUAL_JOYSTICK_DESC_VERSION;
  plan.type = SDL_JOYSTICK_TYPE_GAMECONTROLLER;
  plan.naxes = SDL_CONTROLLER_AXIS_MAX;
  plan.nbuttons = SDL_CONTROLLER_BUTTON_MAX;
  // SDL hands this pointer back to Rumble as its first argument, so the strength of the heavy
  // motor ends up in the local variable, which has to live as long as the device.
  plan.userdata = &heavyMotor;
  plan.Rumble = [](void* level, Uint16 heavy, Uint16) {
    *static_cast<int*>(level) = heavy;
    return 0;
  };
  const int place = SDL_JoystickAttachVirtualEx(&plan);
  SDL_Joystick* const device = SDL_JoystickOpen(place);
  ASSERT_TRUE(device) << SDL_GetError();
  // Events are taken before the frame, so that what was done to the device counts in that same
  // frame.
  const auto step = [this] {
    engine::WindowEvents::Take();
    game.Step();
  };
  step();
  EXPECT_TRUE(ControllerInput::HaveUIInputFromJoystick());

  SDL_JoystickSetVirtualButton(device, SDL_CONTROLLER_BUTTON_A, 1);
  // SDL's axis is negative when the stick is pushed up, while the game's y is positive there.
  SDL_JoystickSetVirtualAxis(device, SDL_CONTROLLER_AXIS_LEFTY, -32767);
  step();
  EXPECT_TRUE(ControllerInput::GetLaunchRocket());
  EXPECT_NEAR(ControllerInput::GetFlyVector().y, 1, 0.01f);

  MUI_data::Init();
  // The first hit must leave the motor at 0, which shows that the setting and not a missing device
  // decides.
  MUI_data::Set(int(eCheck::useJoystickVibration), false);
  ControllerInput::OnPlaneHit();
  EXPECT_EQ(heavyMotor, 0);
  MUI_data::Set(int(eCheck::useJoystickVibration), true);
  ControllerInput::OnPlaneHit();
  // 0.8 of the full 16 bits is 52428; the margin allows for rounding.
  EXPECT_NEAR(heavyMotor, 0.8 * 65535, 2);

  // Button and stick are still held here. Pulling the device out must bring the flight vector back
  // to zero, and the loss is reported for one frame only.
  SDL_JoystickDetachVirtual(place);
  step();
  EXPECT_TRUE(ControllerInput::WasPadLost());
  EXPECT_FALSE(ControllerInput::HaveUIInputFromJoystick());
  EXPECT_EQ(ControllerInput::GetFlyVector(), engine::Vec2(0));
  step();
  EXPECT_FALSE(ControllerInput::WasPadLost());
  SDL_JoystickClose(device);
  SDL_Quit();
}

}  // namespace
}  // namespace game
