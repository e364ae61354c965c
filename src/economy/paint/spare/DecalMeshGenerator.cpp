/*
 * Enters the behaviour's one flag, `generateNow`, in its field table.
 */
#include "economy/paint/spare/DecalMeshGenerator.h"

namespace game {

BEHAVIOUR_TABLE(DecalMeshGenerator) {
  table.Fields<&DecalMeshGenerator::generateNow>();
}

}  // namespace game
