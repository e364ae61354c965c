// The window or screen that the game fills: its size, density and display modes, and pictures of it.
#pragma once

#include <string>
#include <vector>

namespace engine {

class Screen {
 public:
  struct Mode {
    int width = 0, height = 0, refreshRate = 0;
    bool operator==(const Mode&) const = default;
  };

  static int Width();  // pixels
  static int Height();
  static float Aspect() { return float(Width()) / float(Height()); }
  // Without a window: the size that cameras and the interface reckon with.
  static void SetHeadlessSize(int width, int height);

  // Dots per inch. Desk screens would shrink an interface made for phones, so the density is a phone's by default:
  // 420 at 1080 pixels of height.
  static float Density();
  static void SetDensity(float dotsPerInch);  // 0: the default
  static float ReportedDensity();             // what was set, or else what the display says; 0 when unknown

  static int DisplayCount();
  static Mode DisplaySize(int display);
  static std::vector<Mode> Modes();               // of the display with the window, in its own order
  static void SetModes(std::vector<Mode> modes);  // for tests
  static bool IsFullScreen();
  static void SetMode(int width, int height, bool fullScreen);
  static void SetSleepAllowed(bool allowed);
  static void SetFrameRateCap(int framesPerSecond);  // 0: none
  static int FrameRateCap();

  // Draws the frame once more, as all values are now, into a PNG file, `factor` times as large. False without a window,
  // or when the file cannot be written.
  static bool Capture(const std::string& file, int factor = 1);
};

}  // namespace engine
