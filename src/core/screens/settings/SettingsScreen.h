// The settings window, as the menu, the flight and the docked base show it.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class WindowSettings;

enum class SettingsPlace { menu, flight, base };

struct SettingsExits {
  Callback<> close;        // the settings are stored before
  Callback<> language;     // to the window of languages; only the menu has one
  Callback<> deleteSaves;  // only in the menu, too
};

WindowSettings& BuildSettings(const Area& screen, SettingsPlace place, const SettingsExits& exits);

}  // namespace game
