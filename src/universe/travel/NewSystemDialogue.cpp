/*
 * Greets the player after a jump through a wormhole, and names the premium if JumpGateTrigger has
 * noted one.
 */
#include "universe/travel/NewSystemDialogue.h"

#include "core/services/Trl.h"
#include "mission/dialogue/Dialogue.h"
#include "ui/services/Accent.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/travel/JumpGateTrigger.h"

namespace game {

BEHAVIOUR_TABLE(NewSystemDialogue) {}

void NewSystemDialogue::OnStart() {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (!ss || !JumpGateTrigger::ExitedWormhole()) return;
  // A reference to the static field: setting it to 0 below keeps the next arrival from announcing
  // the same premium again.
  int& premium = JumpGateTrigger::explorationPremiumPayed;
  if (premium < 1) {
    Dialogue::Show(Trl::GetFormat("tD_ArrivedAtSystem", ss->GetMyName()));
    return;
  }
  Dialogue::Show(Trl::GetFormat("tD_ArrivedAtNewSystem", ss->GetMyName(), Accent(premium)));
  premium = 0;
}

}  // namespace game
