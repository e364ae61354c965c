/*
 * Execution hands the stored ware and count to PlayerCargoHelper, and the same two fields make up
 * the saved text and the display name.
 */
#include "logic/actions/trade/A_RemovePlayerCargo.h"

#include "economy/trade/Ware.h"
#include "logic/files/LogicFields.h"
#include "state/player/PlayerCargoHelper.h"

namespace game {

LOGIC_KIND(A_RemovePlayerCargo)

void A_RemovePlayerCargo::LogicAction_Execute() {
  PlayerCargoHelper::RemoveWare(ware, count);
}

std::string A_RemovePlayerCargo::Save() const {
  return JoinFields(';', ware, count);
}
void A_RemovePlayerCargo::Load(std::string_view save) {
  ReadFields(save, ';', ware, count);
}

std::vector<std::string> A_RemovePlayerCargo::GetDisplayName() const {
  // With eWare::num no ware is chosen, so the name stays empty instead of being looked up.
  return {ware == eWare::num ? "" : Ware::GetWareName(ware), FieldText(count)};
}

}  // namespace game
