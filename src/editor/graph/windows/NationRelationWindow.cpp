/*
 * Draws a triangular table of nations, with a sign of war or peace where two of them meet. Create
 * makes the hidden frame and the legend once; Build fills the holder anew each time the window is
 * enabled, so the signs follow the present relations. FilterNation decides for the header, the
 * lines and the cells alike which nations appear, and that keeps columns and signs aligned. A
 * derived window can replace AreEnemies to show relations from another source.
 */
#include "editor/graph/windows/NationRelationWindow.h"

#include "state/nations/Nations.h"
#include "ui/builders/Build.h"

namespace game {

BEHAVIOUR_TABLE(NationRelationWindow) {}

NationRelationWindow& NationRelationWindow::Create(const Area& screen) {
  SceneObject& object = game::Build::Spot(screen, "Relations");
  // Inactive before the window is added, so that OnEnable does not call Build while holder and
  // size are still unset.
  object.SetActive(false);
  auto& window = object.Add<NationRelationWindow>();
  const Area table = game::Build::Window(Area(object, screen.Size()), {11.6f, 9}, "tUI_Relations",
                                         {&window, &NationRelationWindow::Hide});
  window.holder = game::Build::Spot(table, "Table");
  window.size = table.Size();

  Area legend = table.At({1, -1}, {3.3f, 2.5f});  // in the corner that the triangle leaves free
  for (const bool atWar : {false, true}) {
    Area line = legend.Top(0.42f);
    BuildSign(line.Left(0.4f, 0.2f), atWar);
    game::Build::Label(line, atWar ? "tEnemy" : "tUI_AtPeace", {Letters::label});
  }
  game::Build::Paragraph(legend, "tUI_RelationsInfo", {Letters::label, Tone::second});
  return window;
}

bool NationRelationWindow::FilterNation(int idx) {
  return Nations::CanChangeRelation(eNation(idx));
}

void NationRelationWindow::BuildSign(const Area& place, bool atWar) {
  const std::string folder = "IconAtlas/LevelEditor.LogicIcons/Action/";
  game::Build::Icon(place, folder + (atWar ? "Enemy" : "Friend"), atWar ? Tone::danger : Tone::success);
}

NationRelationWindowRow::EnemiesCallback NationRelationWindow::AreEnemies() const {
  return Nations::AreEnemy;
}

void NationRelationWindow::Build() {
  constexpr float kCell = NationRelationWindowRow::kCell, kNames = 4.2f;
  const Vec2 emblem(Theme::Get().sizes.buttonIcon);
  EmptyHolder(*holder, 0);
  Area table(*holder, size);
  Area header = table.Top(kCell, 0);
  // Leaves the width of the names free, so that the first emblem stands above the first cell of
  // the lines.
  header.Left(kNames, 0);
  // Runs backwards like the cells of a row. With nations 0 to 3 all shown, the header reads 3, 2,
  // 1, 0 and the line of nation 1 has cells for 3, 2 and 1.
  for (int n = Nations::Count - 1; n >= 0; --n)
    if (FilterNation(n)) NationRelationWindowRow::BuildEmblem(header.Left(kCell, 0).Middle(emblem), eNation(n));

  for (int n = 0; n < Nations::Count; ++n) {
    if (!FilterNation(n)) continue;
    Area line = table.Top(kCell, 0);
    Area name = line.Left(kNames, 0);
    NationRelationWindowRow::BuildEmblem(name.Right(kCell).Middle(emblem), eNation(n));
    game::Build::Label(name, Nations::GetName(eNation(n)), {.side = game::Build::kRight});
    game::Build::Spot(line.Left(0), "Row").Add<NationRelationWindowRow>().Build(n, Nations::Count, AreEnemies());
  }
}

}  // namespace game
