/*
 * Writes the time or the score into a 3D text whenever its object is enabled. The text is not
 * refreshed here while it stays enabled, so a change shows at the next OnEnable.
 */
#include "universe/galaxy/MapText.h"

#include "core/services/Labelled.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "ui/services/Accent.h"

namespace game {
namespace {

std::string DayAndHour(int time) {
  // Time counts whole hours from day 0: 50 gives day 2 and 2:00.
  return fmt::format("{}  {}:00", time / 24, time % 24);
}

}  // namespace

BEHAVIOUR_TABLE(MapText) {
  table.Fields<&MapText::text, &MapText::score>();
}

std::string MapText::GetDayTimeText(int time) {
  return Labelled("tDay", DayAndHour(time));
}

void MapText::OnEnable() {
  if (!text) return;
  if (!score) {
    text->text = Labelled("tDay", Accent(DayAndHour(Player::GetTime())));
  } else if (Player::finished) {
    text->text = Trl::GetFormat("tCampaignFinishedScore", Accent(Player::score));
  } else {
    text->text = Labelled("tScore", Accent(Player::score));
  }
}

}  // namespace game
