// A screen that is furnished now and shown later: its behaviours come to life with all their parts in place.
#pragma once

#include "ui/builders/Build.h"

namespace game {

inline Area HiddenScreen(Camera& camera, const char* name) {
  const Area screen = Build::Screen(camera, name);
  screen.Object().SetActive(false);
  return screen;
}

}  // namespace game
