/*
 * Keeps the gates in one list, finds them by the id of their fleet, and turns the list into text
 * and back. A gate joins its fields with '@' and the list closes each gate with '|', so writing
 * and reading must keep the same order of fields.
 */
#include "universe/travel/JumpGates.h"

#include "base/Log.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

JumpGate::JumpGate(std::string fleetID, int jumpPrice, int percent, int partsNum)
    : fleetID(std::move(fleetID)), jumpPrice(jumpPrice), percent(percent), partsNum(partsNum) {}

std::string JumpGate::GetSaveString() const {
  // A finished gate leaves its progress out: "id@300" loads as 100 percent with 0 parts, while
  // "id@300@40@7" brings back 40 percent and 7 parts.
  const std::string progress = percent <= 99 ? fmt::format("@{}@{}", percent, partsNum) : "";
  return fmt::format("{}@{}{}", WithoutSeparators(fleetID), jumpPrice, progress);
}

void JumpGate::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '@');
  fleetID = fields.Text(0);
  jumpPrice = fields.Int(1);
  const bool isFinished = fields.Count() < 3;
  percent = isFinished ? 100 : fields.Int(2);
  partsNum = isFinished ? 0 : fields.Int(3);
}

// A second gate for the same fleet is logged and dropped; the listed one stays as it is.
void JumpGates::Add(JumpGatePtr gate) {
  if (const JumpGatePtr listed = Get(gate->fleetID)) {
    engine::Log::Error("gate already addd: " + listed->GetSaveString());
    return;
  }
  gates.push_back(std::move(gate));
}

JumpGatePtr JumpGates::Get(std::string_view fleetID) {
  const auto found = std::ranges::find_if(gates, [fleetID](const JumpGatePtr& gate) { return gate->IsEqal(fleetID); });
  return found == gates.end() ? nullptr : *found;
}

JumpGatePtr JumpGates::GetCurrent() {
  const FleetPtr fleet = FleetManager::GetPlayerFleet();
  if (!fleet) return nullptr;
  if (const JumpGatePtr gate = Get(fleet->id)) return gate;
  // The player may have jumped to a fleet that waits at the gate.
  for (const FleetPtr& other : FleetManager::fleetsAround)
    if (const JumpGatePtr gate = Get(other->id)) return gate;
  return nullptr;
}

std::string JumpGates::GetSaveString() {
  std::string text;
  for (const JumpGatePtr& gate : gates) text += gate->GetSaveString() + "|";
  return text;
}

void JumpGates::LoadFromString(std::string_view s) {
  Init();
  const SaveFields pieces(s, '|');
  // The closing '|' leaves an empty last piece, which the - 1 skips: "a|b|" gives two gates. They
  // go in directly, without the check for duplicates in Add.
  for (int i = 0; i < pieces.Count() - 1; ++i) gates.push_back(std::make_shared<JumpGate>(pieces.View(i)));
}

}  // namespace game
