/*
 * Decides once, at the start, which of the two lists of objects to destroy.
 */
#include "scenery/behaviours/adapting/spare/DeleteNotOnStation.h"

#include "scenery/behaviours/adapting/DockFleet.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(DeleteNotOnStation) {
  table.Fields<&DeleteNotOnStation::outpostIsStation, &DeleteNotOnStation::onStation,
               &DeleteNotOnStation::notOnStation>();
}

void DeleteNotOnStation::OnStart() {
  // Without a dock the type is uninspected, which is no station, so the objects in onStation go.
  const bool isStation = DockFleet::IsStation() || (outpostIsStation && DockFleet::Type() == eFleetType::outpost);
  for (const auto& object : isStation ? notOnStation : onStation) SceneObject::Destroy(object.Get());
}

}  // namespace game
