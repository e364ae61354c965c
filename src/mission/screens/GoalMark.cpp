#include "mission/screens/GoalMark.h"

#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(GoalMark) {
  table.Fields<&GoalMark::text, &GoalMark::stroke, &GoalMark::plate>();
}

void GoalMark::OnLateFrame() {
  constexpr Vec2 kMargin{0.55f, 0.3f};  // both sides together; the left one has the stroke in it
  if (!text || !stroke || !plate) return;
  const Vec2 size = text->text.empty() ? Vec2(0) : Vec2(text->WorldBounds().Size() / stroke->Parent()->Place().Scale());
  if (size == shownSize) return;
  shownSize = size;
  stroke->Place().SetLocalScale({1, size.y, 1});
  plate->Place().SetLocalScale({size.x > 0 ? size + kMargin : Vec2(0), 1});
}

}  // namespace game
