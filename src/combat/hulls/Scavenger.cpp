/*
 * Runs one routine from the start that alternates between waiting and looking for cargo. It ends
 * for good when the hold is full or gone, so space freed later does not start it again.
 */
#include "combat/hulls/Scavenger.h"

#include "base/Random.h"
#include "combat/hulls/CargoHold.h"
#include "core/services/Labelled.h"
#include "economy/trade/SpaceCargo.h"
#include "economy/trade/Ware.h"
#include "ui/game/SideNote.h"

namespace game {

BEHAVIOUR_TABLE(Scavenger) {}

engine::Routine Scavenger::CheckCargo() {
  constexpr float kSecondsShown = 2;
  const engine::Ref<CargoHold> hold = Object().Get<CargoHold>();
  if (!hold || hold->GetFreeSpace() <= 0) co_return;
  co_await engine::Seconds(3 + engine::Random::Float(0, 3));
  while (true) {
    co_await engine::Seconds(2 + engine::Random::Float(0, 3));
    // Tested anew, as the hold may have been destroyed during the wait.
    if (!hold) co_return;
    const eWare found = SpaceCargo::Get();
    // Here eWare::num means that nothing was found; the loop goes back to its wait.
    if (found == eWare::num) continue;
    hold->Add(found, 1);
    SideNote::Show(Labelled("tFoundCargo", Ware::GetWareName(found)), kSecondsShown);
    if (hold->GetFreeSpace() < 1) co_return;
  }
}

}  // namespace game
