/*
 * Answers from SDL while the graphics device is open, and from the values at the top of the file
 * while it is not, so callers need not tell the two apart. Width and Height both come from
 * PresentSize, and the default density and the size of a captured picture follow from them. What
 * the setters store there holds for the whole process and is read afresh at each call.
 */
#include "graphics/Screen.h"

#include <SDL2/SDL.h>

#include "base/Log.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/RenderFrame.h"
#include "graphics/RenderTexture.h"

namespace engine {
namespace {

int headlessWidth = 1280, headlessHeight = 720;
float density = 0;
int frameRateCap = 60;
std::optional<std::vector<Screen::Mode>> scriptedModes;

// In pixels, at least one each way.
glm::ivec2 PresentSize() {
  glm::ivec2 size(headlessWidth, headlessHeight);
  if (GraphicsDevice::IsOpen()) SDL_GL_GetDrawableSize(GraphicsDevice::Window(), &size.x, &size.y);
  // Aspect() divides by the height, so it must not be 0.
  return glm::max(size, 1);
}

int WindowDisplay() {
  // SDL reports failure as a negative number, which would be no display to ask about; the first
  // one is taken then.
  return GraphicsDevice::IsOpen() ? std::max(SDL_GetWindowDisplayIndex(GraphicsDevice::Window()), 0) : 0;
}

}  // namespace

int Screen::Width() {
  return PresentSize().x;
}

int Screen::Height() {
  return PresentSize().y;
}

void Screen::SetHeadlessSize(int width, int height) {
  headlessWidth = width;
  headlessHeight = height;
}

float Screen::Density() {
  // The shorter side counts, so an upright picture has the same density as a wide one: 1280 x 720
  // gives 420 * 720 / 1080 = 280.
  return density > 0 ? density : 420.0f * float(std::min(Width(), Height())) / 1080;
}
void Screen::SetDensity(float dotsPerInch) {
  density = dotsPerInch;
}

float Screen::ReportedDensity() {
  float reported = 0;
  if (density > 0 || !GraphicsDevice::IsOpen()) return density;
  return SDL_GetDisplayDPI(WindowDisplay(), nullptr, &reported, nullptr) == 0 ? reported : 0;
}

int Screen::DisplayCount() {
  return GraphicsDevice::IsOpen() ? SDL_GetNumVideoDisplays() : 1;
}

Screen::Mode Screen::DisplaySize(int display) {
  SDL_DisplayMode mode;
  if (!GraphicsDevice::IsOpen() || SDL_GetDesktopDisplayMode(display, &mode) != 0) return {Width(), Height(), 60};
  return {mode.w, mode.h, mode.refresh_rate};
}

std::vector<Screen::Mode> Screen::Modes() {
  // A list that was set counts even when it is empty.
  if (scriptedModes) return *scriptedModes;
  std::vector<Mode> modes;
  if (!GraphicsDevice::IsOpen()) return modes;
  const int display = WindowDisplay();
  // Counting down puts the smallest first. A failed count is negative, and the loop does not run.
  for (int i = SDL_GetNumDisplayModes(display) - 1; i >= 0; --i) {  // SDL lists the largest first
    SDL_DisplayMode mode;
    if (SDL_GetDisplayMode(display, i, &mode) == 0) modes.push_back({mode.w, mode.h, mode.refresh_rate});
  }
  return modes;
}

void Screen::SetModes(std::vector<Mode> modes) {
  scriptedModes = std::move(modes);
}

bool Screen::IsFullScreen() {
  return GraphicsDevice::IsOpen() && SDL_GetWindowFlags(GraphicsDevice::Window()) & SDL_WINDOW_FULLSCREEN;
}

void Screen::SetMode(int width, int height, bool fullScreen) {
  if (width <= 0 || height <= 0) return;
  if (!GraphicsDevice::IsOpen()) return SetHeadlessSize(width, height);
  SDL_Window* window = GraphicsDevice::Window();
  const int display = WindowDisplay(), middle = int(SDL_WINDOWPOS_CENTERED_DISPLAY(display));
  const Mode native = DisplaySize(display);
  if (!fullScreen) {
    // Full screen ends before anything else, because the size and position below are those of an
    // ordinary window.
    SDL_SetWindowFullscreen(window, 0);
    // With its frame, a window as large as the screen would reach beyond it.
    if (width >= native.width || height >= native.height) return SDL_MaximizeWindow(window);
    // A maximized window has to be restored before it can take a size of its own.
    SDL_RestoreWindow(window);
    SDL_SetWindowSize(window, width, height);
    return SDL_SetWindowPosition(window, middle, middle);
  }
  SDL_DisplayMode wanted{}, closest{};
  wanted.w = width;
  wanted.h = height;
  const bool isNative = width == native.width && height == native.height;
  // The player's other screen may have offered more.
  const bool isOffered = !isNative && SDL_GetClosestDisplayMode(display, &wanted, &closest);
  if (isOffered) SDL_SetWindowDisplayMode(window, &closest);
  // The display changes its mode only for a size other than the desktop's, and only if SDL finds a
  // mode at least that large. Otherwise the window covers the desktop in the mode it has.
  SDL_SetWindowFullscreen(window, isOffered ? SDL_WINDOW_FULLSCREEN : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

void Screen::SetSleepAllowed(bool allowed) {
  if (!GraphicsDevice::IsOpen()) return;
  if (allowed) {
    SDL_EnableScreenSaver();
  } else {
    SDL_DisableScreenSaver();
  }
}

void Screen::SetFrameRateCap(int framesPerSecond) {
  frameRateCap = std::max(framesPerSecond, 0);
}
int Screen::FrameRateCap() {
  return frameRateCap;
}

bool Screen::Capture(const std::string& file, int factor) {
  // Memory grows with the square of the factor: at 4, 1280 x 720 becomes 5120 x 2880.
  factor = std::clamp(factor, 1, 4);
  RenderTexture picture(Width() * factor, Height() * factor);
  picture.SetSamples(4);
  if (!RenderFrame::DrawTo(picture)) return false;
  picture.ReadBack();
  picture.FillAlpha();
  if (picture.SavePng(file)) return true;
  Log::Error(fmt::format("cannot write {}", file));
  return false;
}

}  // namespace engine
