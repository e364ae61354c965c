/*
 * Writes the name and details of the ship in the hangar into given texts, for its own caption and
 * for other screens through the static PrintInto.
 */
#include "economy/screens/hangar/ShipCaption.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "graphics/Text3D.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"

namespace game {

BEHAVIOUR_TABLE(ShipCaption) {}

void ShipCaption::PrintInto(const Ref<Text3D>& name, const Ref<Text3D>& details, const std::string& position) {
  if (!PlayerShipsInBase::planeBody) return;
  PlayerShipsInBase::PrintName(name, details);
  // Appends to what the details hold after PrintName, so it has to come second.
  if (details && !position.empty()) Write(details, details->text + " · " + Accent(position));
}

void ShipCaption::Print() {
  const Ref<PlayerShipsInBase>& hangar = PlayerShipsInBase::instance;
  if (hangar) PrintInto(shipName, shipDetails, withPosition ? hangar->GetPositionText() : "");
}

}  // namespace game
