/*
 * Writes the squadron's count and shows the badge for more than one ship, or while the display is
 * edited.
 */
#include "flight/hud/UI_Display_ShipsCount.h"

#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Text3D.h"
#include "mission/hud/IngameUIEditor.h"
#include "scene/Time.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(UI_Display_ShipsCount) {}

void UI_Display_ShipsCount::OnFrame() {
  if (!tm) return;
  // A changed count is written at once; the timer catches a text that changes while the count
  // stays.
  if (engine::Time::Now() >= time || ships != PlayerSquadron::GetShipsCount()) {
    time = engine::Time::Now() + 1.1;
    std::string text;
    ships = PlayerSquadron::GetShipsCount(text);
    if (text != tm->text) Write(tm, std::move(text));
  }
  Show(tm->Object().Parent(), ships > 1 || IngameUIEditor::IsEditing());
}

}  // namespace game
