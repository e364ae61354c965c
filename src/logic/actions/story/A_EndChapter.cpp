/*
 * Finishes the chapter whose number stands in the ID; without the prefix or a readable number
 * after it, nothing happens.
 */
#include "logic/actions/story/A_EndChapter.h"

#include "base/Numbers.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "state/player/Player.h"

namespace game {

LOGIC_KIND(A_EndChapter)

void A_EndChapter::LogicAction_Execute() {
  if (!ID.starts_with(A_BeginChapter::PID)) return;
  if (const auto number = engine::ParseInt(std::string_view(ID).substr(2))) Player::FinishChapter(*number);
}

EntityKind A_EndChapter::GetPickType() const {
  return EntityKind::Of<A_BeginChapter>();
}

}  // namespace game
