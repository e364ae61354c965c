// The clocks of a frame: constant within it, all counted in seconds from the start of the process.
#pragma once

#include <cstdint>

namespace engine {

class Time {
 public:
  static double Now() { return now_; }  // game time: scaled, stands still while paused
  static float Delta() { return delta_; }
  static double Unscaled() { return unscaled_; }
  static float UnscaledDelta() { return unscaledDelta_; }
  // Unscaled, but a frame counts as an eighth of a second at most: what hands do during a long one is read after it.
  static double OfHands() { return ofHands_; }
  static uint32_t Frame() { return frame_; }  // from 1
  static float Scale() { return scale_; }
  static void SetScale(float scale);  // 0 pauses; counts from the next frame on
  static float PhysicsDelta() { return 0.02f; }

  // Starts a frame that lasts so many real seconds; a long one counts as a third of a second.
  static void Advance(double seconds);
  static bool TakePhysicsStep();  // true as often as physics steps are due

 private:
  static inline double now_ = 0, unscaled_ = 0, ofHands_ = 0, physicsDue_ = 0;
  static inline float delta_ = 0, unscaledDelta_ = 0, scale_ = 1;
  static inline uint32_t frame_ = 0;
};

}  // namespace engine
