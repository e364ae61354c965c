/*
 * Gathers log lines into one on-screen text, whose oldest lines give way when it outgrows the
 * picture. Log is static and may be called before the console exists: such lines wait in
 * startText, which OnStart or the next Log call puts out. ShowLine filters a line, passes it to
 * the engine's log if wanted, then wraps and appends it.
 */
#include "core/testers/spare/DevConsole.h"

#include "base/Text.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"

namespace game {

using engine::Screen;

BEHAVIOUR_TABLE(DevConsole) {
  table.Fields<&DevConsole::textUI, &DevConsole::outputToGUI, &DevConsole::outputToDebugLog,
               &DevConsole::filterLogPrefixes>();
}

namespace {

// With its line end, unless it has one or is empty.
std::string AsLine(std::string text) {
  if (!text.empty() && !text.ends_with('\n')) text += '\n';
  return text;
}

constexpr float kScreenHeight = 10;  // in units of the interface

}  // namespace

void DevConsole::OnCreate() {
  if (instance) return SceneObject::Destroy(&Object());
  instance = this;
  Object().KeepAcrossScenes();
}

void DevConsole::OnDestroy() {
  // Only the first console stays. Without this comparison, the removal of a second one would cut
  // off the first.
  if (instance == this) instance = nullptr;
}

void DevConsole::OnStart() {
  if (!textUI) return;
  if (Screen::Density() > 0) {
    // Millimetres become pixels by way of 25.4 mm an inch: at 254 dots an inch, 2.5 mm make 25
    // pixels, or 0.25 units on a screen 1000 pixels high.
    const float pixels = engine::RoundHalfEven(Screen::Density() * fontSizeMM / 25.4f);
    textUI->format.characterSize = pixels * kScreenHeight / float(Screen::Height()) * 10 / textUI->format.fontSize;
  }
  if (startText.empty()) return;
  textUI->text = std::exchange(startText, "");
  DropLinesBeyondScreen();
}

void DevConsole::Log(const std::string& log) {
  if (!instance) {
    startText += AsLine(log);
    return;
  }
  if (!instance->Object().IsActiveInHierarchy()) return;
  // Waiting lines go first, so that the order of the log is kept.
  if (!startText.empty()) instance->ShowLine(std::exchange(startText, ""));
  instance->ShowLine(log);
}

void DevConsole::Clear() {
  startText.clear();
  if (instance && instance->textUI && instance->Object().IsActiveInHierarchy()) instance->textUI->text.clear();
}

void DevConsole::ShowLine(const std::string& log) {
  if (!PassesFilter(log)) return;
  if (outputToDebugLog) engine::Log::Info(log);
  if (!outputToGUI || !textUI) return;
  textUI->text += AsLine(Wrap(log));
  DropLinesBeyondScreen();
}

bool DevConsole::PassesFilter(const std::string& log) const {
  const auto fits = [&log](const std::string& prefix) { return engine::StartsWithIgnoringCase(log, prefix); };
  return filterLogPrefixes.empty() || std::ranges::any_of(filterLogPrefixes, fits);
}

Vec2 DevConsole::SizeInPixels(const std::string& text) const {
  return engine::TextLayout::Size(text, textUI->format) * float(Screen::Height()) / kScreenHeight;
}

// Lines break at blanks only; each blank begins the next line.
std::string DevConsole::Wrap(std::string line) const {
  std::string wrapped;
  while (true) {
    size_t end = line.size();
    while (end >= 2 && SizeInPixels(line.substr(0, end)).x > float(Screen::Width())) {
      const size_t blank = line.rfind(' ', end - 1);
      // A word wider than the screen stays whole. Breaking at a blank at 0 would take nothing off
      // the line, and the outer loop would never end.
      if (blank == line.npos || blank == 0) break;
      end = blank;
    }
    wrapped += line.substr(0, end);
    if (end == line.size()) return wrapped;
    wrapped += '\n';
    line.erase(0, end);
  }
}

void DevConsole::DropLinesBeyondScreen() {
  std::string& text = textUI->text;
  while (!text.empty() && SizeInPixels(text).y > float(Screen::Height())) {
    const size_t lineEnd = text.find('\n');
    if (lineEnd == text.npos) return;
    text.erase(0, lineEnd + 1);
  }
}

}  // namespace game
