// The running game: starts the services, drives the frames, in a window or headless with fixed time steps.
#pragma once

namespace engine {

class App {
 public:
  // One whole frame that lasts so many seconds: input, physics, starts, frame steps, routines, late steps, drawing,
  // and last the scene load that was asked for.
  static void Frame(double seconds);

  static void Quit() { quitting_ = true; }
  static bool IsQuitting() { return quitting_; }
  static void Shutdown();  // quit notices, then everything is taken down

 private:
  static inline bool quitting_ = false;
};

}  // namespace engine
