/*
 * Tells SDL which part of the window the keyboard should leave free, and keeps track of the
 * simulated keyboard. Whoever calls Open owns the result; current is a weak pointer, so it does
 * not keep a keyboard alive. Opening another one closes the one before.
 */
#include "device/SystemKeyboard.h"

#include <SDL2/SDL.h>

#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"

namespace engine {
namespace {

bool isSimulated = false, isInputHidden = false;
std::weak_ptr<SystemKeyboard> current;

}  // namespace

bool SystemKeyboard::IsOnScreen() {
  return isSimulated || SDL_HasScreenKeyboardSupport();
}

void SystemKeyboard::KeepClearOf(Vec2 low, Vec2 high) {
  SDL_Window* const window = GraphicsDevice::Window();
  if (!window) return;
  int width = 0, height = 0;  // in the window's own units, which count from the upper left
  SDL_GetWindowSize(window, &width, &height);
  const Vec2 unit = Vec2(width, height) / Vec2(Screen::Width(), Screen::Height());
  const Vec2 size = (high - low) * unit;
  // SDL wants the upper left corner, hence high.y. With a 1920x1080 screen in a 960x540 window,
  // unit is 0.5, and the corners (200, 100) and (600, 300) give x 100, y 540 - 150 = 390, width
  // 200 and height 100.
  const SDL_Rect part{int(low.x * unit.x), height - int(high.y * unit.y), int(size.x), int(size.y)};
  SDL_SetTextInputRect(&part);
}

bool SystemKeyboard::IsSupported() {
  return isSimulated;
}
void SystemKeyboard::Simulate() {
  isSimulated = true;
}

void SystemKeyboard::SetInputHidden(bool hidden) {
  isInputHidden = hidden;
}
bool SystemKeyboard::IsInputHidden() {
  return isInputHidden;
}

std::shared_ptr<SystemKeyboard> SystemKeyboard::Open(std::string text, Options options) {
  if (const auto last = current.lock()) last->Close();
  const auto keyboard = std::make_shared<SystemKeyboard>();
  keyboard->text_ = std::move(text);
  keyboard->options_ = std::move(options);
  current = keyboard;
  return keyboard;
}

std::shared_ptr<SystemKeyboard> SystemKeyboard::Current() {
  const auto keyboard = current.lock();
  return keyboard && keyboard->IsActive() ? keyboard : nullptr;
}

void SystemKeyboard::End(Status status) {
  // The first ending counts: Close on a keyboard that is already done leaves it done.
  if (IsActive()) status_ = status;
}

}  // namespace engine
