/*
 * Reports how the device is held, from the scripted way once one is set, otherwise from SDL's
 * first display. The way of the screen is separate: OfScreen returns the last wish, not what the
 * system made of it.
 */
#include "device/Orientation.h"

#include <SDL2/SDL.h>

#include <array>
#include <optional>

namespace engine {
namespace {

std::optional<Orientation::Way> scriptedWay;
Orientation::Way screenWay = Orientation::Way::landscapeLeft;

}  // namespace

Orientation::Way Orientation::OfDevice() {
  if (scriptedWay) return *scriptedWay;
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return Way::unknown;
  constexpr std::array kWays = {Way::unknown, Way::landscapeLeft, Way::landscapeRight, Way::portrait,
                                Way::portraitUpsideDown};  // as SDL numbers them
  return kWays[SDL_GetDisplayOrientation(0)];
}

void Orientation::SetOfDevice(Way way) {
  scriptedWay = way;
}

Orientation::Way Orientation::OfScreen() {
  return screenWay;
}

void Orientation::SetOfScreen(Way way) {
  // Indexed by Way, so the order must follow that enum: landscapeLeft is 3 and picks
  // "LandscapeLeft".
  constexpr std::array kNames = {"", "Portrait", "PortraitUpsideDown", "LandscapeLeft", "LandscapeRight", "", ""};
  screenWay = way;
  SDL_SetHint(SDL_HINT_ORIENTATIONS, kNames[size_t(way)]);
}

}  // namespace engine
