#include "flight/PlaneBody.h"

#include "combat/Weapons.h"
#include "core/Trl.h"
#include "state/PlayerShip.h"

namespace game {

BEHAVIOUR_TABLE(PlaneBody) {
  table.Fields<&PlaneBody::myName, &PlaneBody::shootTime>();
  table.Operation<&PlaneBody::SetPlayerPlane>("SetPlayerPlane");
}

std::string PlaneBody::GetPlaneName() const {
  return Trl::Get(myName);
}
void PlaneBody::OnCreate() {
  weapons = Object().Get<Weapons>();
}

}  // namespace game
