/*
 * Collects troubles of saving and shows them as dialogues. Reports only set flags; TellPlayer,
 * once a dialogue can be shown, takes a changed story first, then the store's trouble, then an
 * unreadable save.
 */
#include "state/saves/SaveTrouble.h"

#include <set>
#include <string_view>
#include <utility>

#include "core/services/Trl.h"
#include "data/Folders.h"
#include "data/Store.h"
#include "device/SystemKeyboard.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"

namespace game {
namespace {

bool hasUnreadableSave = false;
bool hasStoryChanged = false;

std::string_view TakeTroubleText() {
  using enum engine::Store::Trouble;
  switch (engine::Store::TakeTrouble()) {
    case notSaved:
      // The folder helps nobody on a phone.
      return engine::SystemKeyboard::IsOnScreen() ? "tSavingFailedOnPhone" : "tSavingFailed";
    case restored:
      return "tStoreRestored";
    case lost:
      return "tStoreLost";
    case outOfReach:
      return "tStoreOutOfReach";
    case none:
      break;
  }
  // Reached only when the store has no trouble; otherwise the flag stays set for a later call.
  return std::exchange(hasUnreadableSave, false) ? "tSaveUnreadable" : "";
}

}  // namespace

void SaveTrouble::ReportUnreadableSave() {
  hasUnreadableSave = true;
}

void SaveTrouble::ReportChangedStory() {
  hasStoryChanged = true;
}

void SaveTrouble::TellPlayer() {
  if (!Dialogue::instance || Dialogue::IsVisible() || Fade::IsFadingOut()) return;
  // The flag is cleared only past the check above, so a report waits until it can be shown.
  if (std::exchange(hasStoryChanged, false)) return Dialogue::Show("tStoryChanged");
  static std::set<std::string_view> told;
  const std::string_view text = TakeTroubleText();
  // The set can hold views, since the texts are literals.
  if (!text.empty() && told.insert(text).second)
    Dialogue::Show(Trl::GetFormat(std::string(text), engine::Folders::Data().string()));
}

}  // namespace game
