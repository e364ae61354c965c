#include "device/Tilt.h"

#include <SDL2/SDL.h>

namespace engine {
namespace {

std::optional<Vec3> chosen;
SDL_Sensor* sensor = nullptr;

// The sensor's axes are those of a phone held upright; the game is played with the phone on its side.
Vec3 OnScreen(Vec3 pull) {
  switch (SDL_GetDisplayOrientation(0)) {
    case SDL_ORIENTATION_LANDSCAPE:
      return {-pull.y, pull.x, pull.z};
    case SDL_ORIENTATION_LANDSCAPE_FLIPPED:
      return {pull.y, -pull.x, pull.z};
    default:
      return pull;
  }
}

}  // namespace

void Tilt::Open() {
  if (sensor || SDL_InitSubSystem(SDL_INIT_SENSOR) != 0) return;
  for (int i = 0; i < SDL_NumSensors() && !sensor; ++i)
    if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_ACCEL) sensor = SDL_SensorOpen(i);
}

Vec3 Tilt::Value() {
  if (chosen) return *chosen;
  std::array<float, 3> values{};
  if (!sensor || SDL_SensorGetData(sensor, values.data(), 3) != 0) return {0, -0.7f, -0.7f};
  return OnScreen(Vec3(values[0], values[1], values[2]) / -SDL_STANDARD_GRAVITY);
}
void Tilt::Set(Vec3 value) {
  chosen = value;
}

void Tilt::Unset() {
  chosen.reset();
}

bool Tilt::IsThere() {
  return chosen || sensor;
}

}  // namespace engine
