/*
 * Turns one score into a row: texts for place, name and points, a coloured cup for the first three
 * places, and another look for the player's own row.
 */
#include "online/screens/WindowLeaderboardLine.h"

#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/common/Show.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(WindowLeaderboardLine) {
  using Line = WindowLeaderboardLine;
  table.Fields<&Line::pos, &Line::player, &Line::points, &Line::cup, &Line::ownMark>();
}

void WindowLeaderboardLine::Fill(const LeaderboardScore& score, std::optional<Color> ownColour) {
  constexpr std::array<uint32_t, 3> kMetals{0xFFE78C, 0xC9D6E2, 0xD9955B};
  // Position 0 means no place yet. Positions 1 to 3 get a cup, so position 2 takes kMetals[1].
  const bool isPlaced = score.position != 0, hasCup = score.position >= 1 && score.position <= std::ssize(kMetals);
  Write(pos, isPlaced ? fmt::format("{}.", score.position) : "–");
  Write(player, score.playerName);
  // Without a place, 5 points are still shown, but 0 points become a dash.
  Write(points, isPlaced || score.points >= 1 ? std::to_string(score.points) : "–");
  cup->Object().SetActive(hasCup);
  if (hasCup) cup->SetMaterial(Theme::IconMaterial(Color::Hex(kMetals[size_t(score.position - 1)])));
  // On the player's own row the cup takes precedence over the mark.
  Show(ownMark, ownColour && !hasCup);
  // Nothing below is ever set back, so a row that was the player's own must not be filled again
  // for another.
  if (!ownColour) return;
  Object().Get<MeshRenderer>()->SetMaterial(Theme::FrameMaterial(FrameKind::row, FrameLook::selected));
  for (const Ref<Text3D>& text : {pos, player, points}) text->SetColor(*ownColour);
}

}  // namespace game
