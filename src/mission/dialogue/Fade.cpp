#include "mission/dialogue/Fade.h"

#include "base/Random.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerInput.h"
#include "graphics/Text3D.h"
#include "input/Input.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "ui/text/TextSize.h"

namespace game {

using engine::Time;

namespace {

constexpr int kDarkFrames = 15;  // the first frames of a scene take long
constexpr float kHintDarkness =
    0.6f;  // the hint is seen while the screen is darker, the scene's texts while it is brighter

// At an easy pace: 17 letters a second, or 7 signs of which each is a syllable or a word.
double SecondsToRead(const std::string& text) {
  double seconds = 0;
  for (const char16_t letter : engine::ToUtf16(text)) seconds += TextSize::IsWide(letter) ? 1.0 / 7 : 1.0 / 17;
  return seconds;
}

bool IsAnythingPressed() {
  using engine::Input;
  return std::ranges::count(Input::Touches(), Input::Phase::began, &Input::Touch::phase) > 0 ||
         ControllerInput::GetUIActionOK(true) || ControllerInput::GetUIActionCancel(true);
}

}  // namespace

BEHAVIOUR_TABLE(Fade) {
  table.Fields<&Fade::screen, &Fade::textM, &Fade::textS, &Fade::fadeInOnAwake, &Fade::color>();
}

void Fade::OnCreate() {
  instance = this;
  if (screen) screen->Object().SetActive(false);
  if (textM) textColor = textM->GetColor();
  if (textS) textShadowColor = textS->GetColor();
  if (fadeInOnAwake) In(2);
}

void Fade::Out(float time) {
  if (!instance) return engine::Log::Error("Add Fade Script to MUI_Camera object");
  const bool isWorthReading = !suggested.empty();
  instance->Begin(false, time);
  ChangeHint();
  SetText(text);
  if (isWorthReading) instance->readUntil = Time::Unscaled() + double(time) + SecondsToRead(text);
}

void Fade::In(float time) {
  if (!instance) return engine::Log::Error("Add Fade Script to MUI_Camera object");
  instance->black = kDarkFrames;
  instance->Begin(true, time);
  SetText(text);
}

void Fade::Begin(bool in, float time) {
  fade = true;
  fadeIn = in;
  StartTime = Now();
  duration = time;
  if (screen) screen->Object().SetActive(true);
  UpdateScreen();
}

// A window that pauses the game may open while the scene is still dark, and must come to light all the same.
double Fade::Now() const {
  return fadeIn ? Time::Unscaled() : Time::Now();
}

bool Fade::IsFadingOut() {
  return instance && instance->fade && !instance->fadeIn;
}

bool Fade::IsFadingIn() {
  return instance && instance->fade && instance->fadeIn;
}

float Fade::GetVal() {
  const bool isShown = instance && instance->screen && instance->screen->Object().IsActive();
  return isShown ? instance->color.a : 0;
}

float Fade::RoomBesideHint() {
  return text.empty() ? 1 : engine::Clamp01(1 - GetVal() / kHintDarkness);
}

bool Fade::IsHintRead() {
  return !instance || Time::Unscaled() >= instance->readUntil;
}

void Fade::OnFrame() {
  if (!fade && IsAnythingPressed()) readUntil = 0;
  UpdateScreen();
}

void Fade::UpdateScreen() {
  if (black >= 1) {
    if (IsHintRead()) --black;
    color.a = 1;
    StartTime = Now();
    if (screen) screen->SetColor(color);
    return;
  }
  if (!fade) {
    if (screen) screen->Object().SetActive(false);
    return;
  }
  const float passed = float(Now() - StartTime);
  const float level = passed < duration ? passed / duration : 1;
  if (level >= 1) {
    fade = false;
    if (!fadeIn) black = 2;  // until the next scene is there
  }
  color.a = fadeIn ? 1 - level : level;
  if (screen) screen->SetColor(color);
  const float hint = engine::Clamp01(2 * (color.a - kHintDarkness) / (1 - kHintDarkness));
  if (textM) textM->SetColor(textColor.WithAlpha(hint));
  if (textS) textS->SetColor(textShadowColor.WithAlpha(hint));
}

void Fade::SetText(const std::string& t) {
  if (!instance) return;
  for (Text3D* const hint : {instance->textM.Get(), instance->textS.Get()}) {
    if (!hint) continue;
    hint->text = t;
    hint->Object().Send(UiMessage::TextChanged);
  }
}

void Fade::InitHints() {
  for (int n = 0; n < 100; ++n)
    if (Trl::Has("tHint__" + std::to_string(n))) hintsNums.push_back(n);
}

void Fade::Suggest(const std::string& hint) {
  suggested = hint;
}

// Each hour of the game adds a hint to those that may come.
void Fade::ChangeHint() {
  if (hintsNums.empty()) InitHints();
  text = std::exchange(suggested, "");
  if (!text.empty() || hintsNums.empty()) return;
  const int known = std::clamp(Player::GetTime(), 1, int(hintsNums.size()));
  text = Trl::Get("tHint__" + std::to_string(hintsNums[size_t(engine::Random::Int(0, known))]));
}

}  // namespace game
