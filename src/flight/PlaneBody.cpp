/*
 * Gives a ship's translated name and its picture, which is looked up by the ShipModel on the same
 * object and is null without one.
 */
#include "flight/PlaneBody.h"

#include "combat/Weapons.h"
#include "core/Trl.h"
#include "scenery/ShipPictures.h"
#include "state/PlayerShip.h"
#include "universe/ShipModel.h"

namespace game {

BEHAVIOUR_TABLE(PlaneBody) {
  table.Fields<&PlaneBody::myName, &PlaneBody::shootTime, &PlaneBody::zoom>();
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
  // Looked up once, so Weapons must already be on the object.
  weapons = Object().Get<Weapons>();
}

}  // namespace game
