/*
 * Greets the player after leaving a wormhole, with the premium in the text if one is due.
 */
#include "universe/NewSystemDialogue.h"

#include "core/Trl.h"
#include "mission/Dialogue.h"
#include "universe/JumpGateTrigger.h"
#include "universe/StarSystem.h"

namespace game {

BEHAVIOUR_TABLE(NewSystemDialogue) {}

void NewSystemDialogue::OnStart() {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (!ss || !JumpGateTrigger::ExitedWormhole()) return;
  // A reference, so that setting it to 0 below clears the shared value and the same premium is not
  // announced again.
  int& premium = JumpGateTrigger::explorationPremiumPayed;
  if (premium < 1) {
    Dialogue::Show(Trl::GetFormat("tD_ArrivedAtSystem", ss->GetMyName()));
    return;
  }
  Dialogue::Show(
      Trl::GetFormat("tD_ArrivedAtNewSystem", ss->GetMyName(), fmt::format("<color=#FFD33B>{}</color>", premium)));
  premium = 0;
}

}  // namespace game
