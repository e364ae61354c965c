/*
 * Lays out the cells of one nation from left to right, starting with the last nation and ending
 * with its own, so each pair appears once in the table. Whether a pair is at war is asked of the
 * callback.
 */
#include "editor/graph/windows/NationRelationWindowRow.h"

#include "editor/graph/windows/NationRelationWindow.h"
#include "graphics/MeshRenderer.h"
#include "state/nations/Nations.h"
#include "ui/builders/Build.h"

namespace game {

BEHAVIOUR_TABLE(NationRelationWindowRow) {}

void NationRelationWindowRow::BuildEmblem(const Area& place, eNation nation) {
  game::Build::Icon(place, "eNation/" + engine::NameOf(nation))
      .SetMaterial(Theme::IconMaterial(Nations::GetColor(nation)));
}

void NationRelationWindowRow::Build(int nidx, int nations, const EnemiesCallback& areEnemies) {
  // Each cell is 0.66 wide at a pitch of 0.72, which leaves a gap of 0.06.
  Area cell(Object(), Vec2(kCell - 0.06f), {kCell / 2, 0});
  for (int other = nations - 1; other >= nidx; --other) {
    // Skipped before the cell moves on, so a nation left out takes no column, just as in the
    // header.
    if (!NationRelationWindow::FilterNation(other)) continue;
    const bool isOwn = other == nidx;
    // The nation's own cell is never asked about; it gets a plain frame without a sign.
    const bool atWar = !isOwn && areEnemies(eNation(nidx), eNation(other));
    const Area spot(game::Build::Spot(cell, fmt::format("{}:{}", nidx, other)), cell.Size());
    game::Build::Frame(spot, FrameKind::row, atWar ? FrameLook::danger : FrameLook::normal);
    if (!isOwn) NationRelationWindow::BuildSign(spot.Middle(Vec2(0.4f)), atWar);
    cell = cell.Moved({kCell, 0});
  }
}

}  // namespace game
