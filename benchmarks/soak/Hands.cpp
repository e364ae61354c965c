/*
 * Plays at random. DoAnything draws a kind of deed by weight, or mostly types while a text field
 * is selected. Deeds on controls go through Choose, which waits for the tap guard, lists what is
 * reachable, draws one by weight and counts its use; the others work on random pixels, keys or pad
 * elements. The random deeds are logged before their input is sent, so the logbook already names a
 * deed when the game fails over it. Tap and Fill serve callers that know the names they want.
 */
#include "soak/Hands.h"

#include "app/App.h"
#include "graphics/Screen.h"
#include "input/InputFeed.h"
#include "input/TapGuard.h"
#include "scene/Scenes.h"
#include "ui/fields/TextField.h"

namespace soak {

using engine::InputFeed;
using engine::Key;
using engine::PadElement;
using engine::Vec2;

namespace {

// Two different fingers, so that both can be down at once in a pinch.
constexpr int kOneFinger = 11, kOtherFinger = 12;

// These undo hours of play, or end a visit that has just begun.
constexpr std::array kSeldomUsed = {"tUI_DeleteSave",    "tUI_DeleteSaves", "tUI_MainMenu",
                                    "tUI_DeleteAccount", "window/back",     "tUI_Test"};

bool IsTyping() {
  return std::ranges::any_of(engine::SceneObject::FindAll<game::TextField>(), &game::TextField::IsSelected);
}

}  // namespace

void Hands::DoAnything() {
  // One time in four it does something else, so it does not stay in the field for good.
  if (IsTyping() && !dice_.OneIn(4)) return TypeAnything();
  constexpr std::array kDeeds = {&Hands::TapAnyControl, &Hands::TapHastily,  &Hands::HoldOrDrag, &Hands::TouchAnywhere,
                                 &Hands::Pinch,         &Hands::PressAnyKey, &Hands::WorkThePad, &Hands::Disturb};
  (this->*kDeeds[dice_.ByWeight({70, 5, 8, 6, 1.5, 4, 5, 0.5})])();
}

// --- Controls.

uint32_t& Hands::UsesOf(const Control& control) {
  std::string kind = engine::Scenes::Current() + control.path;
  // Without digits, "Slot 1" and "Slot 12" are one kind and share a count, so a long list is soon
  // as familiar as a single button.
  std::erase_if(kind, [](char c) { return c >= '0' && c <= '9'; });
  // Kinds whose hashes fall on the same place share a counter. That only shifts their weights.
  return uses_[std::hash<std::string>()(kind) % uses_.size()];
}

double Hands::WeightOf(const Control& control) {
  const bool isSeldom = std::ranges::find(kSeldomUsed, control.name) != kSeldomUsed.end();
  // An unused control weighs 1/3, one used three times 1/6, and a seldom used one fifty times
  // less. The 3 prevents a division by zero and softens the first drops.
  return (isSeldom ? 0.02 : 1) / (3 + UsesOf(control));
}

std::optional<Control> Hands::Choose() {
  game_.StepUntil([] { return !engine::TapGuard::IsUp(); });
  const std::vector<Control> controls = ReachableControls(game_);
  if (controls.empty()) return {};
  std::vector<double> weights;
  for (const Control& control : controls) weights.push_back(WeightOf(control));
  const Control& chosen = controls[dice_.ByWeight(weights)];
  // Counted when chosen, so holds, drags and hasty taps lower the weight as well.
  ++UsesOf(chosen);
  return chosen;
}

void Hands::Use(const Control& control) {
  logbook_.Did("taps " + control.path);
  game_.TapAt(control.pixel);
}

void Hands::TapAnyControl() {
  if (const std::optional<Control> control = Choose()) Use(*control);
}

bool Hands::Tap(std::initializer_list<std::string_view> names) {
  game_.StepUntil([] { return !engine::TapGuard::IsUp(); });
  std::vector<Control> controls = ReachableControls(game_);
  // Names must match exactly. When several controls remain, one of them is drawn.
  std::erase_if(controls, [&](const Control& control) { return std::ranges::count(names, control.name) == 0; });
  if (controls.empty()) return false;
  Use(dice_.AnyOf(controls));
  // Gives the game time to answer, which Fill needs before it types into the field.
  game_.StepSeconds(0.3);
  return true;
}

bool Hands::Fill(std::string_view field, std::string_view text) {
  if (!Tap({field})) return false;
  // Backspaces go first, to clear up to 30 characters that the field already holds.
  game_.Type(std::string(30, '\b') + std::string(text));
  return true;
}

// Twice, or two controls one upon the other, before the game has answered the first.
void Hands::TapHastily() {
  // Half the time both are the same control. The second is chosen before any input is sent, so its
  // pixel may show something else by the time it is touched.
  const std::optional<Control> first = Choose(), second = dice_.OneIn(2) ? first : Choose();
  if (!first || !second) return;
  logbook_.Did("hastily taps " + first->path + " and " + second->path);
  InputFeed::FingerDown(kOneFinger, first->pixel);
  game_.Step();
  InputFeed::FingerUp(kOneFinger);
  // Between the two taps pass 0 to 2 more frames.
  game_.Step(dice_.Below(3));
  InputFeed::FingerDown(kOtherFinger, second->pixel);
  game_.Step();
  InputFeed::FingerUp(kOtherFinger);
  game_.Step(2);
}

void Hands::HoldOrDrag() {
  const std::optional<Control> control = Choose();
  if (!control) return;
  const bool holds = dice_.OneIn(3);
  logbook_.Did((holds ? "holds " : "drags ") + control->path);
  if (holds) return game_.PressAt(control->pixel, dice_.Between(0.4f, 2));
  // The drag ends 10% to 100% of the way to a random pixel: from x = 100 towards 500, a share of
  // 0.25 ends at 200.
  game_.DragAt(control->pixel, glm::mix(control->pixel, AnyPixel(), dice_.Between(0.1f, 1)), 2 + dice_.Below(12));
}

// --- All else.

Vec2 Hands::AnyPixel() {
  return {dice_.Below(size_t(engine::Screen::Width())), dice_.Below(size_t(engine::Screen::Height()))};
}

void Hands::TouchAnywhere() {
  const Vec2 pixel = AnyPixel();
  logbook_.Did(fmt::format("touches {}, {}", pixel.x, pixel.y));
  // Half of the touches are taps, a quarter drags, and a quarter turns of the wheel, for which the
  // mouse is first moved to the pixel.
  if (dice_.OneIn(2)) return game_.TapAt(pixel);
  if (dice_.OneIn(2)) return game_.DragAt(pixel, AnyPixel());
  InputFeed::MouseTo(pixel);
  game_.TurnWheel(dice_.Between(-4, 4));
}

void Hands::Pinch() {
  logbook_.Did("pinches");
  // Each finger moves up to 4% of their distance per frame, so at most 40% in ten frames, and the
  // two never cross. A positive share brings them together, a negative one spreads them.
  const Vec2 one = AnyPixel(), other = AnyPixel(), step = (other - one) * dice_.Between(-0.04f, 0.04f);
  InputFeed::FingerDown(kOneFinger, one);
  InputFeed::FingerDown(kOtherFinger, other);
  for (float frame = 1; frame <= 10; ++frame) {
    game_.Step();
    InputFeed::FingerTo(kOneFinger, one + step * frame);
    InputFeed::FingerTo(kOtherFinger, other - step * frame);
  }
  InputFeed::FingerUp(kOneFinger);
  // The other finger is cancelled, not lifted, so both ways in which a touch can end occur.
  InputFeed::FingerCancelled(kOtherFinger);
  game_.Step(2);
}

void Hands::Press(Key key) {
  logbook_.Did(fmt::format("presses the key {}", engine::KeyName(key)));
  game_.PressKey(key, dice_.OneIn(4) ? 0.7 : 0);
}

void Hands::PressAnyKey() {
  constexpr Key kKeys[] = {Key::escape, Key::escape, Key::enter, Key::space, Key::tab,       Key::del,
                           Key::up,     Key::down,   Key::left,  Key::right, Key::backspace, Key::leftShift};
  // A third of the presses are letters. Escape stands twice in the list and so comes up twice as
  // often as any other key there.
  Press(dice_.OneIn(3) ? Key('a' + dice_.Below(26)) : dice_.AnyOf(kKeys));
}

void Hands::WorkThePad() {
  for (int presses = 1 + dice_.Below(4); presses > 0; --presses) {
    const auto element = dice_.OneIn(4) ? PadElement::south : PadElement(dice_.Below(size_t(PadElement::count)));
    logbook_.Did(fmt::format("presses the pad's {}", engine::PadElementName(element)));
    // Elements up to rightStickY take a value from -1 to 1; those after it are pressed fully with
    // 1. Without the return to 0 below, the element would stay pushed.
    game_.PushStick(element, element <= PadElement::rightStickY ? dice_.Between(-1, 1) : 1);
    game_.Step(1 + dice_.Below(15));
    game_.PushStick(element, 0);
    game_.Step(2);
  }
}

void Hands::TypeAnything() {
  const std::array<std::string, 12> texts = {
      "Kestrel", "Rust Harbour 2", "7",      "250",    "-1",           "99999999999",
      "a;b|c@d", "#0 <b>{0} \"\\", "星の海", "tUI_OK", "\b\b\b\b\b\b", std::string(300, 'W')};
  const std::string text = dice_.AnyOf(texts);
  // Only the start is logged, as one of the texts has 300 characters.
  logbook_.Did("types " + text.substr(0, 20));
  game_.Type(dice_.OneIn(2) ? text + "\n" : text);
}

void Hands::Disturb() {
  if (dice_.OneIn(2)) {
    logbook_.Did("sends the game to the background");
    // No frame is stepped between leaving and coming back.
    engine::App::TellBackground(true);
    return engine::App::TellBackground(false);
  }
  constexpr std::pair<int, int> kSizes[] = {{1280, 720}, {1024, 768}, {2340, 1080}, {960, 540}};
  const auto [width, height] = dice_.AnyOf(kSizes);
  logbook_.Did(fmt::format("resizes to {} x {}", width, height));
  // Pixels drawn later by AnyPixel keep within the new size.
  engine::Screen::SetHeadlessSize(width, height);
}

}  // namespace soak
