/*
 * Adds up each ware over the holds of the player's squadron and shows the result as a dialogue,
 * unless another is already open.
 */
#include "economy/trade/FleetCargoDialog.h"

#include "combat/hulls/CargoHold.h"
#include "core/services/Trl.h"
#include "economy/trade/Ware.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/dialogue/Dialogue.h"

namespace game {

BEHAVIOUR_TABLE(FleetCargoDialog) {
  table.Operation<&FleetCargoDialog::Click>("Click");
}

void FleetCargoDialog::Click() {
  if (Dialogue::IsVisible()) return;
  const std::string list = GetCargoList();
  Dialogue::Show(list.empty() ? "tD_CargoList_None" : Trl::Get("tD_CargoList") + list);
}

std::string FleetCargoDialog::GetCargoList() {
  std::string list;
  for (int ware = 0; ware < int(eWare::num); ++ware) {
    int sum = 0;
    // Empty references and ships without a hold add nothing.
    for (const engine::Ref<PlaneBody>& ship : PlayerSquadron::GetPlanes())
      if (const CargoHold* hold = ship ? ship->Object().Get<CargoHold>() : nullptr) sum += hold->Get(eWare(ware));
    // Three of a ware read "3x " and its name; a single one has the name alone.
    if (sum > 0) list += "\n" + (sum == 1 ? "" : fmt::format("{}x ", sum)) + Ware::GetWareName(eWare(ware));
  }
  return list;
}

}  // namespace game
