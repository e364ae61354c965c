/*
 * Execution tells ExpanseModule whether the chosen star is closed. The saved text carries the
 * star's ID and marks a closed star with a bar behind it; the icons and the display name are drawn
 * from the same two fields.
 */
#include "logic/actions/world/A_BlockExpanseStar.h"

#include "base/Text.h"
#include "logic/runtime/LogicIcons.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

LOGIC_KIND(A_BlockExpanseStar)

void A_BlockExpanseStar::LogicAction_Execute() {
  if (!starID.empty()) ExpanseModule::DisableStar(SpaceMap::StarIdFromString(starID), block);
}

std::string A_BlockExpanseStar::Save() const {
  if (block) return starID + "|1";
  return starID.empty() ? " " : starID;  // an empty text would say nothing, also not that the star is open
}
void A_BlockExpanseStar::Load(std::string_view save) {
  // Only the presence of the bar counts, not what follows it: S5|1 gives S5 closed, S5 alone gives
  // S5 open. Trimming turns the single blank that Save writes for no star back into an empty ID.
  const size_t end = save.find('|');
  starID = engine::Trim(save.substr(0, end));
  block = end != std::string_view::npos;
}

std::vector<std::string> A_BlockExpanseStar::GetDisplayName() const {
  const StarSystemPtr system = SpaceMap::GetStarSystem(starID);
  // An ID that leads to no star system gives an empty list.
  if (!system) return {};
  return {system->GetMyName()};
}

engine::AnyEnum A_BlockExpanseStar::GetLargeIcon() const {
  return Icons::General::Star;
}
engine::AnyEnum A_BlockExpanseStar::GetSmallIcon() const {
  return block ? LogicIcons::Action::Remove : LogicIcons::Action::Add;
}

}  // namespace game
