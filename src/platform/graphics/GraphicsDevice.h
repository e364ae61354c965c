// The game's window with its OpenGL ES 3.0 context. Without one (tests, servers) everything but drawing works on.
#pragma once

#include <cstdint>
#include <string>

struct SDL_Window;

namespace engine {

class GraphicsDevice {
 public:
  struct Settings {
    std::string title = "Thalvoren";
    int width = 1280, height = 720;
    int display = 0;
    bool fullScreen = false;
    bool waitForDisplay = true;  // no faster than the display shows frames
    bool visible = true;
  };

  // False, with an error line, when there is no display or no graphics driver.
  static bool Open(const Settings& settings);
  static void Close();  // for good: what was drawn before cannot be drawn in another window
  static bool IsOpen();
  static bool WasOpened();  // ever, in this process: the driver keeps memory of its own from then on
  static SDL_Window* Window();
  static bool IsSoftware();  // no graphics card: the processor draws

  static void UseScreenAsTarget();
  static void Present();

  // Objects on the card that are no longer needed; harmless after Close.
  static void DropTexture(uint32_t texture);
  static void DropFrame(uint32_t frame);
  static void DropDepth(uint32_t depth);
  static void DropBuffer(uint32_t buffer);
  static void DropCorners(uint32_t corners);
  static void DropProgram(uint32_t program);
};

}  // namespace engine
