/*
 * Hands its position to the ForestGenerator at its start, then destroys its own object.
 */
#include "scenery/ground/TownTree.h"

#include "scenery/forest/ForestGenerator.h"

namespace game {

BEHAVIOUR_TABLE(TownTree) {}

void TownTree::OnStart() {
  ForestGenerator::AddTreeTown(Place().Position());
  engine::SceneObject::Destroy(&Object());
}

}  // namespace game
