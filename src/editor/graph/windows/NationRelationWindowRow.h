// One nation's line in the table of relations: a sign of war or of peace under each nation that comes after it.
#pragma once

#include <functional>

#include "state/nations/eNation.h"
#include "ui/builders/Area.h"
#include "ui/windows/WindowItem.h"

namespace game {

class NationRelationWindowRow : public WindowItem {
  BEHAVIOUR(NationRelationWindowRow, WindowItem)

 public:
  using EnemiesCallback = std::function<bool(eNation a, eNation b)>;
  static constexpr float kCell = 0.72f;  // from one to the next, both ways

  static void BuildEmblem(const Area& place, eNation nation);  // in its colour

  // The last nation's column comes first; the cells stand to the right of this object.
  void Build(int nidx, int nations, const EnemiesCallback& areEnemies);
};

}  // namespace game
