/*
 * Collects the player's changes to the picture in current and puts them into force only on demand.
 * A step in size or quality changes that choice and calls Refill, which fills in what is still at
 * -1 and redraws the rows and the apply button. Apply then saves, sets the screen mode if a screen
 * setting was touched, and reads everything anew. A new monitor goes another way: once the player
 * agrees, the choice is saved and the game quits.
 */
#include "core/screens/settings/DisplaySettings.h"

#include "app/App.h"
#include "app/DisplayChoice.h"
#include "core/screens/MainMenu.h"
#include "core/services/Trl.h"
#include "data/Store.h"
#include "graphics/Quality.h"
#include "graphics/Text3D.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

using engine::Quality;
using engine::Screen;
using engine::Store;

BEHAVIOUR_TABLE(DisplaySettings) {}

namespace {

// A stored index can point past the end, as when a monitor has been unplugged: index 2 of 2
// becomes 0, and so does -1.
int WithinOrFirst(int index, int count) {
  return index >= 0 && index < count ? index : 0;
}

}  // namespace

void DisplaySettings::ReadAnew() {
  current = {};
  currentResolutionIndex = -1;
  resolutionChanged = isScreenChosen = false;
  Refill();
}

void DisplaySettings::Refill() {
  if (!resolution.value || Screen::Modes().empty()) return;
  // Only a value still at -1 is read from the screen, so a refill after a step keeps what the
  // player has picked.
  if (current.fullScreen < 0) current.fullScreen = Screen::IsFullScreen();
  if (checkboxFullScreen) checkboxFullScreen->SetChecked(current.fullScreen == 1);
  ListResolutions();
  ShowRow(resolution, fmt::format("{} x {}", current.width, current.height), currentResolutionIndex,
          int(currentResolutions.size()));

  if (current.monitor < 0) current.monitor = engine::DisplayChoice::Stored().display;
  current.monitor = WithinOrFirst(current.monitor, Screen::DisplayCount());
  ShowRow(monitor, Trl::GetFormat("tSettingsMonitorNameFormat", std::to_string(current.monitor + 1)), current.monitor,
          Screen::DisplayCount());

  const int levels = int(Quality::Levels().size());
  if (current.quality < 0) current.quality = Quality::Level();
  current.quality = WithinOrFirst(current.quality, levels);
  ShowRow(quality, Trl::Get("tSettingsQuality_" + Quality::Levels()[size_t(current.quality)]), current.quality, levels);
  Show(buttonApplyResolution, resolutionChanged);
}

// Each size once, whatever its refresh rates. A size that is not offered becomes the last one that is.
void DisplaySettings::ListResolutions() {
  if (current.width < 0) {
    current.width = Screen::Width();
    current.height = Screen::Height();
  }
  currentResolutions.clear();
  currentResolutionIndex = -1;
  const std::vector<Screen::Mode> modes = Screen::Modes();
  for (size_t i = 0; i < modes.size(); ++i) {
    const Screen::Mode& mode = modes[i];
    // Only neighbours are compared, so modes of one size must follow each other to be merged: 1920
    // x 1080 at 60 Hz and then at 144 Hz gives one entry.
    if (i > 0 && mode.width == modes[i - 1].width && mode.height == modes[i - 1].height) continue;
    if (mode.width == current.width && mode.height == current.height)
      currentResolutionIndex = int(currentResolutions.size());
    currentResolutions.push_back(mode);
  }
  if (currentResolutionIndex >= 0) return;
  // back() below needs an entry; Refill turns back before this call when there are no modes.
  currentResolutionIndex = int(currentResolutions.size()) - 1;
  current.width = currentResolutions.back().width;
  current.height = currentResolutions.back().height;
}

// With three values, index 0 shows the greyed previous arrow and the live next one; with a single
// value both are greyed.
void DisplaySettings::ShowRow(const Row& row, const std::string& text, int index, int count) {
  if (!row.value) return;
  row.value->text = text;
  row.value->Object().Send(UiMessage::TextChanged);
  Show(row.prev, index > 0);
  Show(row.prev_off, index <= 0);
  Show(row.next, index < count - 1);
  Show(row.next_off, index >= count - 1);
}

void DisplaySettings::OnSwitchFullscreen(bool) {
  // The argument is not used: the pending value flips between 0 and 1, and Refill sets the box to
  // match.
  current.fullScreen = 1 - current.fullScreen;
  resolutionChanged = isScreenChosen = true;
  Refill();
}

void DisplaySettings::StepResolution(int step) {
  const int index = currentResolutionIndex + step;
  if (index < 0 || index >= int(currentResolutions.size())) return;
  current.width = currentResolutions[size_t(index)].width;
  current.height = currentResolutions[size_t(index)].height;
  resolutionChanged = isScreenChosen = true;
  Refill();
}

void DisplaySettings::StepQuality(int step) {
  const int index = current.quality + step;
  if (index < 0 || index >= int(Quality::Levels().size())) return;
  current.quality = index;
  resolutionChanged = true;
  Refill();
}

void DisplaySettings::OnApplyResolutionChanges() {
  if (resolutionChanged) Run(Apply());
}

Routine DisplaySettings::Apply() {
  Save();
  if (isScreenChosen) Screen::SetMode(current.width, current.height, current.fullScreen > 0);
  // Gives the new mode four frames to take hold before the screen is asked for its state.
  co_await engine::Frames(4);
  ReadAnew();  // shows what really came of it
}

void DisplaySettings::Save() const {
  if (isScreenChosen)
    engine::DisplayChoice{current.width, current.height, current.fullScreen > 0, current.monitor}.Store();
  engine::DisplayChoice::StoreQuality(current.quality);
  Quality::SetLevel(current.quality);
  Store::Flush();
}

void DisplaySettings::StepMonitor(int step) {
  const int index = current.monitor + step;
  if (index < 0 || index >= Screen::DisplayCount()) return;
  restartNewMonitorIndex = index;
  MainMenu::ShowMessageBox(Trl::Get("tSettingsRestartMonitorChange"), true, {this, &DisplaySettings::OnMonitorAnswer});
}

void DisplaySettings::OnMonitorAnswer(bool restart) {
  // Taking the index out leaves -1 behind, so a second answer does nothing. The number of displays
  // is checked again because it can change while the question is open.
  const int index = std::exchange(restartNewMonitorIndex, -1);
  if (!restart || index < 0 || index >= Screen::DisplayCount()) return;
  current.monitor = index;
  isScreenChosen = true;
  const Screen::Mode size = Screen::DisplaySize(index);
  // A 1920 x 1080 window on a monitor of that size does not fit, 1921 being more than 1920, and
  // becomes full screen; a full screen of that size stays as it is.
  const int room = current.fullScreen > 0 ? 0 : 1;  // a window must be smaller than its monitor
  if (current.width + room > size.width || current.height + room > size.height) {
    current.fullScreen = 1;
    current.width = size.width;
    current.height = size.height;
  }
  Save();
  Store::Plain().SetInt("OpenSettingsOnStart", 1);
  Store::Flush();
  engine::App::Quit();
}

}  // namespace game
