#include "universe/galaxy/MapText.h"

#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "ui/services/Accent.h"

namespace game {

BEHAVIOUR_TABLE(MapText) {
  table.Fields<&MapText::text, &MapText::score>();
}

std::string MapText::GetDayTimeText(int time) {
  return fmt::format("{}: {}  {}:00", Trl::Get("tDay"), time / 24, time % 24);
}

void MapText::OnEnable() {
  if (!text) return;
  std::string shown = GetDayTimeText(Player::GetTime());
  if (score && Player::finished) {
    shown = Trl::GetFormat("tCampaignFinishedScore", std::to_string(Player::score));
  } else if (score) {
    shown = fmt::format("{}: {}", Trl::Get("tScore"), Player::score);
  }
  // What stands behind the colon is what players look for.
  if (const size_t colon = shown.find(": "); colon != std::string::npos)
    shown = shown.substr(0, colon + 2) + Accent(shown.substr(colon + 2));
  text->text = shown;
}

}  // namespace game
