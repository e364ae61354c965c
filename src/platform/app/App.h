// The running game: starts the services, drives the frames, in a window or headless with fixed time steps.
#pragma once

#include <span>
#include <string_view>

namespace engine {

class App {
 public:
  // The whole life of the process, from the scene it starts with until the player quits. Returns its exit code.
  static int Run(std::span<const char* const> arguments, std::string_view firstScene,
                 std::string_view secondGameScene);  // shown instead while another process has the data folder

  // One whole frame that lasts so many seconds: input, answers of servers, physics, starts, frame steps, routines, late
  // steps, drawing, and last the scene load that was asked for.
  static void Frame(double seconds);
  static void Simulate(double seconds);  // all of a frame that comes before its picture

  static void Quit() { isQuitting_ = true; }  // after the present frame
  static bool IsQuitting() { return isQuitting_; }
  // The game falls silent in the background, and its data is safe on the disk: it may never come back.
  static void TellBackground(bool into);
  static void TellFocus(bool gained);
  static bool HasFocus() { return hasFocus_; }  // no other window takes the keys
  static void Shutdown();                       // quit notices, then everything is taken down

 private:
  static inline bool isQuitting_ = false;
  static inline bool hasFocus_ = true;
};

}  // namespace engine
