/*
 * Plays the game by program: it steps frames of fixed length, feeds in finger, mouse, keys and
 * pad, and reads the texts on the screen. A control is looked for by its shown text first, then by
 * object name; PlaceOf turns it into a pixel, and the pointer methods work at that pixel. Input
 * takes effect only when frames run, so most methods step after feeding it; PushStick leaves the
 * stepping to its caller.
 */
#include "app/GameDriver.h"

#include "app/App.h"
#include "base/Log.h"
#include "device/Tilt.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "input/InputFeed.h"
#include "input/Pads.h"
#include "input/TapGuard.h"
#include "physics/Collider.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"

namespace engine {
namespace {

constexpr double kFrame = 0.02;
constexpr int64_t kFinger = 1;
constexpr int kPad = 1;

int FramesFor(double seconds) {
  // At least one frame, so a press of 0 seconds is still seen; 0.5 seconds are 25 frames.
  return std::max(1, int(std::lround(seconds / kFrame)));
}

// Where a point is on the screen, through the last drawn of the cameras that show the layer.
bool ToPixel(Vec3 point, int layer, Vec3& pixel) {
  const std::vector<Camera*> cameras = Camera::Active();
  // A camera that draws into a target is passed over, as its picture is not the screen. The shift
  // binds before the "&": layer 3 is shown if the mask has 8 in it.
  const auto shows = [layer](const Camera* camera) { return !camera->target && camera->layers >> layer & 1; };
  const auto camera = std::ranges::find_if(cameras.rbegin(), cameras.rend(), shows);
  if (camera == cameras.rend()) return false;
  pixel = (*camera)->WorldToScreen(point);
  // Points behind the camera have no positive z. `pixel` is written even when the answer is false.
  return pixel.z > 0 && pixel.x >= 0 && pixel.y >= 0 && pixel.x < float(Screen::Width()) &&
         pixel.y < float(Screen::Height());
}

// As the player reads it: without tags, and as if it had not been broken into lines.
std::string PlainText(const Text3D& shown) {
  std::string plain;
  for (std::string_view rest = shown.text; !rest.empty();) {
    const size_t end = rest.find('>');
    // Each turn takes a whole tag or one character. An opening bracket with no closing one after
    // it is ordinary text.
    const bool isTag = shown.format.richText && rest[0] == '<' && end != std::string_view::npos;
    if (!isTag) plain += rest[0] == '\n' ? ' ' : rest[0];
    rest.remove_prefix(isTag ? end + 1 : 1);
  }
  return plain;
}

struct ShownText {
  SceneObject* object;
  std::string text;
  Vec3 pixel;
};

// All texts on the screen, from top to bottom and left to right. Each once: a text's shadow is a copy of it.
std::vector<ShownText> ShownTexts() {
  std::vector<ShownText> shown;
  for (const Text3D* text : SceneObject::FindAll<Text3D>()) {
    const Bounds box = text->WorldBounds();
    const Vec3 center = box.Center();
    const ClipRect& clip = text->clip;
    // Only the centre counts: a text half cut off is still listed if its middle shows.
    const bool isClipped = center.x < clip.minX || center.x > clip.maxX || center.y < clip.minY || center.y > clip.maxY;
    Vec3 pixel;
    if (text->text.empty() || text->GetColor().a <= 0 || isClipped || !ToPixel(center, text->Object().Layer(), pixel))
      continue;
    shown.push_back({&text->Object(), PlainText(*text), pixel});
  }
  std::ranges::stable_sort(shown, [](const ShownText& a, const ShownText& b) {
    // Rows of 8 pixels keep small differences in height from upsetting the order: y 97 and 103
    // both fall into row 12 and are sorted by x. The minus puts greater y, which is higher up,
    // first.
    const float rowA = -std::floor(a.pixel.y / 8), rowB = -std::floor(b.pixel.y / 8);
    return std::tie(rowA, a.pixel.x, a.pixel.z) < std::tie(rowB, b.pixel.x, b.pixel.z);
  });
  std::vector<ShownText> once;
  for (ShownText& text : shown) {
    const auto isShadow = [&](const ShownText& other) {
      // The same text less than 12 pixels away is taken for the shadow; the one that sorts first
      // stays. Equal texts further apart are both kept.
      return other.text == text.text && glm::distance(Vec2(other.pixel), Vec2(text.pixel)) < 12;
    };
    if (std::ranges::none_of(once, isShadow)) once.push_back(std::move(text));
  }
  return once;
}

SceneObject* FindOnScreen(const GameDriver& game, std::string_view name, std::span<SceneObject* const> objects) {
  for (SceneObject* object : objects) {
    Vec2 pixel;
    // An inactive object hides everything below it, so its children are skipped too.
    if (!object->IsActiveInHierarchy()) continue;
    // A match off the screen does not end the search; it goes on among its children and the
    // objects after it.
    if (object->GetName() == name && game.PixelOf(*object, pixel)) return object;
    if (SceneObject* found = FindOnScreen(game, name, object->Children())) return found;
  }
  return nullptr;
}

}  // namespace

GameDriver::GameDriver(int width, int height) {
  Screen::SetHeadlessSize(width, height);
  Pads::SetKeyboardIsPad(false);
  Tilt::Set(Tilt::Value());
}

GameDriver::~GameDriver() {
  // Ends like a real run: quit notices, scenes taken down, data flushed.
  App::Shutdown();
}

void GameDriver::Start(std::string_view scene) {
  Scenes::Load(scene);
  // A frame switches scenes at its end, so the second frame is the first that runs the new scene.
  Step(2);
}

void GameDriver::Step(int frames) {
  for (int i = 0; i < frames; ++i) App::Frame(kFrame);
}
void GameDriver::StepSeconds(double seconds) {
  Step(FramesFor(seconds));
}

bool GameDriver::StepUntil(const std::function<bool()>& condition, double seconds) {
  // The condition is asked before the first step and after the last: 0.04 seconds allow two frames
  // and three checks. If it holds already, no frame passes.
  for (int left = FramesFor(seconds); !condition(); --left) {
    if (left == 0) return false;
    Step();
  }
  return true;
}

SceneObject* GameDriver::Find(std::string_view control) const {
  // The whole text must match here, while Shows is content with a part of it.
  for (const ShownText& shown : ShownTexts())
    if (shown.text == control) return shown.object;
  return FindOnScreen(*this, control, SceneObject::TopObjects());
}

bool GameDriver::PixelOf(const SceneObject& object, Vec2& pixel) const {
  Vec3 point = object.Place().Position();
  // The middle of a collider comes first, as that is what a tap has to hit. Without one a
  // renderer's middle serves, and then the object's own position.
  if (const Collider* collider = object.GetBelow<Collider>()) {
    point = collider->WorldBounds().Center();
  } else if (const Renderer* renderer = object.GetBelow<Renderer>()) {
    point = renderer->WorldBounds().Center();
  }
  // A separate variable, so the caller's pixel stays untouched on failure.
  Vec3 found;
  if (!ToPixel(point, object.Layer(), found)) return false;
  pixel = Vec2(found);
  return true;
}

void GameDriver::WaitOutTapGuard() {
  // The result is ignored: if the guard outlasts the wait, the run goes on all the same.
  StepUntil([] { return !TapGuard::IsUp(); });
}

void GameDriver::WaitOutTapGuard(Vec2 pixel) {
  StepUntil([pixel] { return !TapGuard::IsUpAt(pixel); });
}

bool GameDriver::PlaceOf(std::string_view control, Vec2& pixel) {
  // Waits before looking, as the screen may change in these frames and a pixel found earlier could
  // be stale.
  WaitOutTapGuard();
  const SceneObject* object = Find(control);
  if (object && PixelOf(*object, pixel)) return true;
  // The failure also goes to the log, so Errors() tells of it even if the caller ignores the
  // result.
  Log::Error(fmt::format("there is no \"{}\" on the screen", control));
  return false;
}

bool GameDriver::Tap(std::string_view control) {
  return Press(control, 0);
}

bool GameDriver::Press(std::string_view control, double seconds) {
  Vec2 pixel;
  if (!PlaceOf(control, pixel)) return false;
  PressAt(pixel, seconds);
  return true;
}

bool GameDriver::Drag(std::string_view control, Vec2 pixels) {
  Vec2 pixel;
  if (!PlaceOf(control, pixel)) return false;
  DragAt(pixel, pixel + pixels);
  return true;
}

void GameDriver::TapAt(Vec2 pixel) {
  PressAt(pixel, 0);
}

void GameDriver::PressAt(Vec2 pixel, double seconds) {
  WaitOutTapGuard(pixel);
  InputFeed::FingerDown(kFinger, pixel);
  // The finger must stay down for at least a frame, or press and release would fall together.
  StepSeconds(seconds);
  InputFeed::FingerUp(kFinger);
  Step(2);  // the release, and a frame in which the finger is gone
}

void GameDriver::DragAt(Vec2 from, Vec2 to, int frames) {
  InputFeed::FingerDown(kFinger, from);
  // Lets the game see the press at its starting point before the finger moves.
  Step();
  for (int i = 1; i <= frames; ++i) {
    // From x 100 to 200 in 4 frames the finger is at 125, 150, 175 and 200, so it ends exactly on
    // the goal.
    InputFeed::FingerTo(kFinger, from + (to - from) * float(i) / float(frames));
    Step();
  }
  InputFeed::FingerUp(kFinger);
  Step(2);
}

bool GameDriver::Click(std::string_view control) {
  Vec2 pixel;
  if (!PlaceOf(control, pixel)) return false;
  WaitOutTapGuard(pixel);
  InputFeed::MouseTo(pixel);
  InputFeed::MouseDown();
  // Button down and button up need a frame between them to be seen as two events.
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
  // A pad button is fed like an axis: 1 is pressed, 0 is released.
  PushStick(element, 1);
  StepSeconds(seconds);
  PushStick(element, 0);
  Step();
}

void GameDriver::PushStick(PadElement axis, float value) {
  // Attached on every call, so no caller has to plug the pad in first.
  Pads::Attach({.id = kPad, .name = "Test Pad", .motors = 2});
  InputFeed::Pad(kPad, axis, value);
}

void GameDriver::Type(std::string_view text) {
  while (!text.empty()) {
    // Sends the run up to the next backspace or newline as one text. "ab\ncd" becomes the text
    // "ab", the enter key and the text "cd".
    const size_t plain = std::min(text.find_first_of("\b\n"), text.size());
    if (plain > 0) {
      InputFeed::Text(text.substr(0, plain));
      Step();
    } else {
      PressKey(text[0] == '\b' ? Key::backspace : Key::enter);
    }
    // When a control character came first, `plain` is 0 and that one character is removed;
    // otherwise the loop would never end.
    text.remove_prefix(std::max<size_t>(plain, 1));
  }
}

std::vector<std::string> GameDriver::Texts() const {
  std::vector<std::string> texts;
  for (ShownText& shown : ShownTexts()) texts.push_back(std::move(shown.text));
  return texts;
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
