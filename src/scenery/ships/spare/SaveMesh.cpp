/*
 * Only enters the export settings in the behaviour's table of fields.
 */
#include "scenery/ships/spare/SaveMesh.h"

namespace game {

BEHAVIOUR_TABLE(SaveMesh) {
  table
      .Fields<&SaveMesh::center, &SaveMesh::resetScale, &SaveMesh::clearUV2, &SaveMesh::saveName, &SaveMesh::saveNow>();
}

}  // namespace game
