/*
 * Keeps a list of timed deeds and plays them against a clock that advances by the frame length,
 * not by real time. Taps, clicks and key presses become two deeds, down and up.
 */
#include "hasty/Timeline.h"

#include "app/App.h"
#include "input/InputFeed.h"

namespace hasty {

using engine::InputFeed;

namespace {

constexpr double kTouch = 0.07;  // seconds that a finger or a key stays down

}  // namespace

void Timeline::At(double second, std::function<void()> deed) {
  deeds_.push_back({second, std::move(deed)});
}

void Timeline::Tap(double second, engine::Vec2 pixel, int finger) {
  At(second, [=] { InputFeed::FingerDown(finger, pixel); });
  At(second + kTouch, [=] { InputFeed::FingerUp(finger); });
}

void Timeline::Click(double second, engine::Vec2 pixel) {
  At(second, [=] {
    InputFeed::MouseTo(pixel);
    InputFeed::MouseDown();
  });
  At(second + kTouch, [] { InputFeed::MouseUp(); });
}

void Timeline::Press(double second, engine::Key key) {
  At(second, [=] { InputFeed::KeyDown(key); });
  At(second + kTouch, [=] { InputFeed::KeyUp(key); });
}

void Timeline::Play(double seconds, double frame) {
  // Stable, so deeds of the same second run in the order in which they were added.
  std::ranges::stable_sort(deeds_, {}, &Deed::second);
  auto next = deeds_.begin();
  for (double now = 0; now < seconds && !engine::App::IsQuitting(); now += frame) {
    // Runs all that is due before the frame. With frames of 0.1 s, a tap at 0 goes down before the
    // first frame and up before the second.
    for (; next != deeds_.end() && next->second <= now; ++next) next->act();
    engine::App::Frame(frame);
  }
}

}  // namespace hasty
