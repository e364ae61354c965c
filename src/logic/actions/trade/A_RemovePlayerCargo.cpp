#include "logic/actions/trade/A_RemovePlayerCargo.h"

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

}  // namespace game
