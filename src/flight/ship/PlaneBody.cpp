#include "flight/ship/PlaneBody.h"

#include "combat/weapons/Weapons.h"
#include "core/services/Trl.h"
#include "scenery/models/ShipPictures.h"
#include "state/player/PlayerShip.h"
#include "universe/ships/ShipModel.h"

namespace game {

BEHAVIOUR_TABLE(PlaneBody) {
  table.Fields<&PlaneBody::myName, &PlaneBody::shootTime, &PlaneBody::zoom, &PlaneBody::shipType,
               &PlaneBody::spaceSpeed, &PlaneBody::turnSpeed>();
  table.Operation<&PlaneBody::SetPlayerPlane>("SetPlayerPlane");
}

std::string PlaneBody::GetPlaneName() const {
  return Trl::Get(myName);
}
engine::TexturePtr PlaneBody::GetPicture() const {
  const ShipModel* model = Object().Get<ShipModel>();
  return model ? ShipPictures::Get(model->model) : nullptr;
}
void PlaneBody::OnCreate() {
  weapons = Object().GetOrAdd<Weapons>();
  sii = Object().GetOrAdd<ShipInputInterface>();
  maxSpeed = spaceSpeed;
}

}  // namespace game
