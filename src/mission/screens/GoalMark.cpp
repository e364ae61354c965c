#include "mission/screens/GoalMark.h"

#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(GoalMark) {
  table.Fields<&GoalMark::text, &GoalMark::stroke>();
}

void GoalMark::OnLateFrame() {
  if (!text || !stroke) return;
  const float height = text->text.empty() ? 0 : text->WorldBounds().Size().y / stroke->Parent()->Place().Scale().y;
  if (height != stroke->Place().LocalScale().y) stroke->Place().SetLocalScale({1, height, 1});
}

}  // namespace game
