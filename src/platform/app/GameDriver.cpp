#include "app/GameDriver.h"

#include "app/App.h"
#include "base/Log.h"
#include "input/InputFeed.h"
#include "input/Pads.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"

namespace engine {
namespace {

constexpr double kFrame = 0.02;
constexpr int64_t kFinger = 1;
constexpr int kPad = 1;

int FramesFor(double seconds) {
  return std::max(1, int(std::lround(seconds / kFrame)));
}

}  // namespace

GameDriver::GameDriver(int, int) {
  Pads::SetKeyboardIsPad(false);
}

GameDriver::~GameDriver() {
  App::Shutdown();
}

void GameDriver::Start(std::string_view scene) {
  Scenes::Load(scene);
  Step(2);
}

void GameDriver::Step(int frames) {
  for (int i = 0; i < frames; ++i) App::Frame(kFrame);
}
void GameDriver::StepSeconds(double seconds) {
  Step(FramesFor(seconds));
}

bool GameDriver::StepUntil(const std::function<bool()>& condition, double seconds) {
  for (int left = FramesFor(seconds); !condition(); --left) {
    if (left == 0) return false;
    Step();
  }
  return true;
}

SceneObject* GameDriver::Find(std::string_view control) const {
  return SceneObject::Find(control);
}

bool GameDriver::PixelOf(const SceneObject&, Vec2&) const {
  return false;
}

bool GameDriver::Tap(std::string_view control) {
  return Press(control, 0);
}

bool GameDriver::Press(std::string_view control, double seconds) {
  Vec2 pixel;
  const SceneObject* object = Find(control);
  if (!object || !PixelOf(*object, pixel)) {
    Log::Error(fmt::format("there is no \"{}\" on the screen", control));
    return false;
  }
  PressAt(pixel, seconds);
  return true;
}

bool GameDriver::Drag(std::string_view control, Vec2 pixels) {
  Vec2 pixel;
  const SceneObject* object = Find(control);
  if (!object || !PixelOf(*object, pixel)) {
    Log::Error(fmt::format("there is no \"{}\" on the screen", control));
    return false;
  }
  DragAt(pixel, pixel + pixels);
  return true;
}

void GameDriver::TapAt(Vec2 pixel) {
  PressAt(pixel, 0);
}

void GameDriver::PressAt(Vec2 pixel, double seconds) {
  InputFeed::FingerDown(kFinger, pixel);
  StepSeconds(seconds);
  InputFeed::FingerUp(kFinger);
  Step(2);  // the release, and a frame in which the finger is gone
}

void GameDriver::DragAt(Vec2 from, Vec2 to, int frames) {
  InputFeed::FingerDown(kFinger, from);
  Step();
  for (int i = 1; i <= frames; ++i) {
    InputFeed::FingerTo(kFinger, from + (to - from) * float(i) / float(frames));
    Step();
  }
  InputFeed::FingerUp(kFinger);
  Step(2);
}

bool GameDriver::Click(std::string_view control) {
  Vec2 pixel;
  const SceneObject* object = Find(control);
  if (!object || !PixelOf(*object, pixel)) {
    Log::Error(fmt::format("there is no \"{}\" on the screen", control));
    return false;
  }
  InputFeed::MouseTo(pixel);
  InputFeed::MouseDown();
  Step();
  InputFeed::MouseUp();
  Step(2);
  return true;
}

void GameDriver::TurnWheel(float notches) {
  InputFeed::Wheel(notches);
  Step();
}

void GameDriver::PressKey(Key key, double seconds) {
  InputFeed::KeyDown(key);
  StepSeconds(seconds);
  InputFeed::KeyUp(key);
  Step();
}

void GameDriver::PressPad(PadElement element, double seconds) {
  PushStick(element, 1);
  StepSeconds(seconds);
  PushStick(element, 0);
  Step();
}

void GameDriver::PushStick(PadElement axis, float value) {
  Pads::Attach({.id = kPad, .name = "Test Pad", .motors = 2});
  InputFeed::Pad(kPad, axis, value);
}

void GameDriver::Type(std::string_view text) {
  InputFeed::Text(text);
  Step();
}

std::vector<std::string> GameDriver::Texts() const {
  return {};
}

bool GameDriver::Shows(std::string_view text) const {
  return std::ranges::any_of(Texts(),
                             [text](const std::string& shown) { return shown.find(text) != std::string::npos; });
}

std::vector<std::string> GameDriver::Errors() const {
  std::vector<std::string> errors;
  for (const Log::Line& line : Log::Lines())
    if (line.level == LogLevel::error) errors.push_back(line.text);
  return errors;
}

}  // namespace engine
