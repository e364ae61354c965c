/*
 * Lists the nations that exist and have a reputation, each with its standing and price surcharge,
 * or just the word for an enemy. Create() places the fixed heading first and gives the rest to the
 * component, which rebuilds its table whenever it is enabled or the quest log changes.
 */
#include "quests/screens/ReputationWindow.h"

#include "economy/trade/TransactionWindow.h"
#include "graphics/MeshRenderer.h"
#include "quests/screens/JobPieces.h"
#include "quests/story/QuestLog.h"
#include "state/nations/Nations.h"
#include "state/nations/Reputation.h"

namespace game {
namespace {

void PrintStanding(const Area& place, eNation nation, bool isShaded) {
  Area row = place.On(Build::Spot(place, engine::NameOf(nation)));
  if (isShaded) Build::Frame(row, FrameKind::chip).SetMaterial(Theme::PlainMaterial(Theme::Get().colours.row));
  row = row.Inside({0.08f, 0});
  JobPieces::Emblem(row.Left(0.34f, 0.1f), nation);
  const int reputation = Reputation::Get(nation);
  // A story can raise the reputation with a nation that stays at war.
  const bool isEnemy = reputation < 1 || Nations::AreEnemy(eNation::player, nation);
  // An enemy gets one word in place of the two figures. It takes 1.7 + 0.06 = 1.76, as much as the
  // figures do with 0.66 + 0.04 + 1 + 0.06, so the names have the same room in all rows.
  if (isEnemy) {
    Build::Label(row.Right(1.7f, 0.06f), "tEnemy", {Letters::label, Tone::danger, true, Build::kRight});
  } else {
    Build::Label(row.Right(0.66f, 0.04f), fmt::format("{}%", TransactionWindow::GetSpread(nation)),
                 {Letters::label, Tone::text, true, Build::kRight});
    Build::Label(row.Right(1, 0.06f), fmt::format("<color=white>{}</color>/100", reputation),
                 {Letters::label, Tone::second, false, Build::kRight});
  }
  Build::Label(row, Nations::GetName(nation), {Letters::label, isEnemy ? Tone::danger : Tone::text});
}

}  // namespace

BEHAVIOUR_TABLE(ReputationWindow) {}

void ReputationWindow::Create(Area place) {
  Area head = place.Top(0.3f, 0.08f);
  head.Right(0.44f, 0);
  Build::Label(head.Right(2.6f), "tUI_Surcharge", {Letters::label, Tone::second, false, Build::kRight});
  Build::Label(head, "tUI_Nation", {Letters::label, Tone::second});
  Build::Spot(place, "Standings").Add<ReputationWindow>().size = place.Size();
}

void ReputationWindow::OnEnable() {
  QuestLog::changed.Add(this, &ReputationWindow::Rebuild);  // the end of a job changes the reputation
  Rebuild();
}

void ReputationWindow::OnDisable() {
  QuestLog::changed.Remove(this, &ReputationWindow::Rebuild);
}

void ReputationWindow::Rebuild() {
  Build::List list = Build::ScrollList(JobPieces::Renew(table, Area(Object(), size), "Table"));
  int rows = 0;
  for (int i = int(eNation::concordia); i < Nations::Count; ++i) {
    const auto nation = eNation(i);
    // The counter goes up only for a nation that is printed, so the shading of rows 0, 2, 4 stays
    // regular where nations are skipped.
    if (Nations::HasReputation(nation) && Nations::Exist(nation))
      PrintStanding(list.content.Top(0.5f, 0), nation, rows++ % 2 == 0);
  }
}

}  // namespace game
