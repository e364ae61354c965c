/*
 * Hands its object to stationBuilderModules once, at the start; without one, nothing happens.
 */
#include "scenery/behaviours/adapting/spare/ApplyModules.h"

namespace game {

BEHAVIOUR_TABLE(ApplyModules) {
  table.Fields<&ApplyModules::stationBuilderModules>();
}

void ApplyModules::OnStart() {
  if (stationBuilderModules) stationBuilderModules->Decorate(Object());
}

}  // namespace game
