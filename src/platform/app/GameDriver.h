// Plays the game from a test, headless and in fixed time steps: with fingers, keys and pads, by what is on the screen.
//
//   GameDriver game;
//   game.Start("menu");
//   game.Tap("Settings");  // a text on the screen, or the name of an object
//   EXPECT_TRUE(game.Shows("Sound"));
//   EXPECT_THAT(game.Errors(), IsEmpty());
//
// Draws and the clock are scripted with Random::Script and Clock::Set, answers of servers with Http::AnswerWith. To
// close the game and start it again on the same saves, play each time in InOwnProcess (tests/OwnProcess.h).
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Math.h"
#include "input/Key.h"
#include "input/PadElement.h"

namespace engine {

class SceneObject;

class GameDriver {
 public:
  explicit GameDriver(int width = 1280, int height = 720);
  ~GameDriver();  // quits the game as a player does
  GameDriver(const GameDriver&) = delete;

  // Loads the scene and plays its first frame.
  void Start(std::string_view scene);
  void Step(int frames = 1);  // of 0.02 seconds
  void StepSeconds(double seconds);
  // Steps until it holds; false when that takes longer.
  bool StepUntil(const std::function<bool()>& condition, double seconds = 10);

  // With a finger, at the middle of what shows this text or has this name, active objects only. Something that lies
  // over it gets the touch, as on a phone. A control that is not there is an error line and false.
  bool Tap(std::string_view control);
  bool Press(std::string_view control, double seconds);  // holds it down for so long
  bool Drag(std::string_view control, Vec2 pixels);
  void TapAt(Vec2 pixel);
  void PressAt(Vec2 pixel, double seconds);
  void DragAt(Vec2 from, Vec2 to, int frames = 10);
  bool Click(std::string_view control);  // the same as Tap, with the mouse
  void TurnWheel(float notches);

  void PressKey(Key key, double seconds = 0);
  void PressPad(PadElement element, double seconds = 0);
  void PushStick(PadElement axis, float value);  // until it is set to 0
  void Type(std::string_view text);              // as on a keyboard: "\b" and "\n" are keys, too

  // What the player can read, from top to bottom and left to right.
  std::vector<std::string> Texts() const;
  bool Shows(std::string_view text) const;  // as a whole text or a part of one
  SceneObject* Find(std::string_view control) const;
  bool PixelOf(const SceneObject& object, Vec2& pixel) const;  // false when no camera shows it

  std::vector<std::string> Errors() const;  // error lines of the log

 private:
  void WaitOutTapGuard();  // as a player does who reads before tapping
  void WaitOutTapGuard(Vec2 pixel);
  bool PlaceOf(std::string_view control, Vec2& pixel);
};

}  // namespace engine
