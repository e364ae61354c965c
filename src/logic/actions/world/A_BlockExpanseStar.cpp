#include "logic/actions/world/A_BlockExpanseStar.h"

#include "universe/expansion/ExpanseModule.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

LOGIC_KIND(A_BlockExpanseStar)

void A_BlockExpanseStar::LogicAction_Execute() {
  if (!starID.empty()) ExpanseModule::DisableStar(SpaceMap::StarIdFromString(starID), block);
}

std::string A_BlockExpanseStar::Save() const {
  return block ? starID + "|1" : starID;
}
void A_BlockExpanseStar::Load(std::string_view save) {
  const size_t end = save.find('|');
  starID = save.substr(0, end);
  block = end != std::string_view::npos;
}

}  // namespace game
