/*
 * Writes a transport line's route and state into two texts and a checkbox, and lets the player
 * switch the line. Setup has to come first, as Print and Activate both use the line that it
 * stores. Activate changes the line itself and prints again, so the row keeps no state of its own
 * that could differ from it.
 */
#include "economy/screens/station/TransportLineTag.h"

#include "core/services/Trl.h"
#include "economy/trade/Ware.h"
#include "graphics/Text3D.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

BEHAVIOUR_TABLE(TransportLineTag) {
  table.Fields<&TransportLineTag::description, &TransportLineTag::button, &TransportLineTag::toggle>();
  table.Operation<&TransportLineTag::Activate>("Activate");
}

void TransportLineTag::Setup(TransportLinePtr tl) {
  transportLine = std::move(tl);
  Print();
}

void TransportLineTag::Activate() {
  transportLine->Switch();
  Print();
}

void TransportLineTag::Print() {
  const bool isActive = transportLine->IsActive();
  const FleetPtr convoy = FleetManager::GetFleetFromAllSystems(transportLine->GetFleetID());
  // Being switched off comes before the convoy: a line that is stopped while its convoy still
  // flies reads as inactive.
  const char* const state = !isActive ? "tInactive"
                            : convoy  ? "tTransportLineStateInTransit"
                                      : "tTransportLineStateWaiting";
  Write(description, Route() + " <color=#4FD1E8>" + Trl::Get(state) + "</color>");
  Write(button, isActive ? "<color=#88FF88>" + Trl::Get("tActiveCap") + "</color>" : Trl::Get("tInactive"));
  toggle->SetChecked(isActive);
}

std::string TransportLineTag::Route() const {
  const FleetPtr from = FleetManager::GetFleetFromAllSystems(transportLine->GetFrom());
  const FleetPtr to = FleetManager::GetFleetFromAllSystems(transportLine->GetTo());
  // Both stations are dereferenced below, so a missing one has to end here.
  if (!from || !to) return "Error obtaining data";
  const auto name = [](const Fleet& station) { return "<color=white>" + station.GetMyName() + "</color>"; };
  const int amount = transportLine->GetAmount();
  // With nothing to carry, the first argument is empty but still passed, so the ware and the names
  // keep their positions in either text.
  return Trl::GetFormat(amount > 0 ? "tTransportLineDescr" : "tTransportLineDescrNotActive",
                        amount > 0 ? std::to_string(amount) : "", Ware::GetWareName(transportLine->Getware()),
                        name(*from), name(*to));
}

}  // namespace game
