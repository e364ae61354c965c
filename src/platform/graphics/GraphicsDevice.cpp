/*
 * Owns the process's one window and its context, kept in variables of this file. Open starts SDL's
 * video, makes window and context, then sets the OpenGL state that stays fixed; a step that fails
 * goes through Fail, which logs and closes again. Close takes everything down, and the calls that
 * draw or drop objects check IsOpen first, so they do nothing without a context.
 */
#include "graphics/GraphicsDevice.h"

#include <SDL2/SDL.h>

#include "base/Log.h"
#include "graphics/Texture.h"
#include "graphics/card/Gl.h"

namespace engine {
namespace {

SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;
bool software = false;

bool Fail(const char* what) {
  // The message has to be read before Close, whose own SDL calls may replace it.
  Log::Error(fmt::format("{}: {}", what, SDL_GetError()));
  GraphicsDevice::Close();
  return false;
}

void CloseWindow() {
  // The context goes before the window it belongs to. Both pointers are cleared, so a second Close
  // finds nothing to delete.
  if (context) SDL_GL_DeleteContext(context);
  if (window) SDL_DestroyWindow(window);
  context = nullptr;
  window = nullptr;
}

bool wasOpened = false;

// With one sample for a pixel: smooth edges are the business of the pictures that scenes are drawn into.
bool OpenWindow(const GraphicsDevice::Settings& settings) {
  // Set before the attempt, so it stays true even when no window comes of it.
  wasOpened = true;
  // A display that is not there becomes the first: with two displays 1 stays 1, while 2 and -1
  // become 0.
  const int display = settings.display < SDL_GetNumVideoDisplays() ? std::max(settings.display, 0) : 0;
  uint32_t flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
  if (settings.fullScreen) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
  if (!settings.visible) flags |= SDL_WINDOW_HIDDEN;
  const int place = int(SDL_WINDOWPOS_CENTERED_DISPLAY(display));
  window = SDL_CreateWindow(settings.title.c_str(), place, place, settings.width, settings.height, flags);
  if (!window) return false;
  context = SDL_GL_CreateContext(window);
  if (!context) CloseWindow();
  return context != nullptr;
}

void SetIcon() {
  constexpr int kSide = 128;
  const TexturePtr picture = Texture::Find("app");
  if (!picture) return;
  std::vector<uint8_t> pixels;
  // SDL wants the top row first, so the rows are sampled from high to low, at pixel centres: the
  // first at 127.5 / 128.
  for (int y = kSide - 1; y >= 0; --y) {
    for (int x = 0; x < kSide; ++x) {
      const Color color = picture->Sample((float(x) + 0.5f) / kSide, (float(y) + 0.5f) / kSide);
      for (const float part : {color.r, color.g, color.b, color.a}) pixels.push_back(uint8_t(part * 255));
    }
  }
  // The surface only borrows the pixels, so the vector has to live until SDL has taken its copy
  // for the icon.
  SDL_Surface* const icon =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), kSide, kSide, 32, kSide * 4, SDL_PIXELFORMAT_RGBA32);
  if (icon) SDL_SetWindowIcon(window, icon);
  SDL_FreeSurface(icon);
}

// Where SDL reaches no display it draws in memory, unseen. Tests ask for that by name.
bool HasDisplay() {
  // Needs SDL's video to be running: before that the driver's name is null.
  const std::string_view driver = SDL_GetCurrentVideoDriver();
  return driver != "offscreen" || SDL_GetHint(SDL_HINT_VIDEODRIVER);
}

std::string Driver() {
  const char* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return name ? name : "";
}

}  // namespace

bool GraphicsDevice::Open(const Settings& settings) {
  // A second call keeps the window as it is and ignores the new settings.
  if (IsOpen()) return true;
  SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
  SDL_SetHint(SDL_HINT_VIDEO_HIGHDPI_DISABLED, "0");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return Fail("no display");
  if (settings.visible && !HasDisplay()) {
    SDL_SetError("a window needs X11 or Wayland");
    return Fail("no display");
  }
  // These count only for windows and contexts made afterwards, so they have to come before
  // OpenWindow.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  if (!OpenWindow(settings)) return Fail("no window with OpenGL ES 3.0");
  if (settings.visible) SetIcon();
  const std::string name = Driver();
  // These two are Mesa's drivers that draw on the processor.
  software = name.find("llvmpipe") != std::string::npos || name.find("softpipe") != std::string::npos;
  SDL_GL_SetSwapInterval(settings.waitForDisplay ? 1 : 0);
  // Meshes list their corners clockwise seen from the front; OpenGL's default is the other way
  // round.
  glFrontFace(GL_CW);
  // Rows lie close together in memory. With the default of 4, a row of 5 RGB pixels would be taken
  // for 16 bytes instead of 15.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  Log::Info("drawing with " + name);
  // Being static, it registers Close once, however often a window is opened.
  static const int closing = std::atexit(Close);  // before textures that live as long as the process go
  (void)closing;
  return true;
}

void GraphicsDevice::Close() {
  CloseWindow();
  if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool GraphicsDevice::IsOpen() {
  return context != nullptr;
}
bool GraphicsDevice::WasOpened() {
  return wasOpened;
}

SDL_Window* GraphicsDevice::Window() {
  return window;
}
bool GraphicsDevice::IsSoftware() {
  return software;
}

void GraphicsDevice::UseScreenAsTarget() {
  if (IsOpen()) glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void GraphicsDevice::Present() {
  if (IsOpen()) SDL_GL_SwapWindow(window);
}

// As in the other Drop calls, 0 stands for no object, and after Close the objects have gone with
// their context.
void GraphicsDevice::DropTexture(uint32_t texture) {
  if (texture && IsOpen()) glDeleteTextures(1, &texture);
}

void GraphicsDevice::DropFrame(uint32_t frame) {
  if (frame && IsOpen()) glDeleteFramebuffers(1, &frame);
}

void GraphicsDevice::DropDepth(uint32_t depth) {
  if (depth && IsOpen()) glDeleteRenderbuffers(1, &depth);
}

void GraphicsDevice::DropBuffer(uint32_t buffer) {
  if (buffer && IsOpen()) glDeleteBuffers(1, &buffer);
}

void GraphicsDevice::DropCorners(uint32_t corners) {
  if (corners && IsOpen()) glDeleteVertexArrays(1, &corners);
}

void GraphicsDevice::DropProgram(uint32_t program) {
  if (program && IsOpen()) glDeleteProgram(program);
}

}  // namespace engine
