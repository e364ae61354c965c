// The rows of the settings window, and the groups of them that not every copy of it has.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class WindowSettings;

// Fills the list from its top, two controls beside each other.
class SettingsRows {
 public:
  SettingsRows(const Area& content, WindowSettings& window) : left_(content), window_(window) {}

  Area Heading(const std::string& text);
  std::vector<Area> Pair(float height = 0.9f) { return left_.Top(height, 0.14f).Columns(2, 0.24f); }
  Area Whole(float height) { return left_.Top(height, 0.14f); }
  void Switches(eCheck first, eCheck second);
  static void Slider(const Area& area, eSlider setting);
  // What the area gets is only there while the window answers yes.
  Area OnlyWhen(const Area& area, const std::string& condition);

 private:
  Area left_;
  WindowSettings& window_;
};

void AddDisplayRows(SettingsRows& rows, WindowSettings& window);  // for a desk: a phone's picture has one size
void AddAccountRows(SettingsRows& rows, WindowSettings& window, const Press& deleteSaves);
// The campaign's state, for testers: quick taps on a heading bring it out.
void AddMissionCode(const Area& heading, WindowSettings& window);
void AddTesterRows(SettingsRows& rows, WindowSettings& window);  // nobody else sees them

}  // namespace game
