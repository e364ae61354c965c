/*
 * Only enters the camera in the behaviour's table of fields.
 */
#include "scenery/ships/spare/SaveTextureAsset.h"

namespace game {

BEHAVIOUR_TABLE(SaveTextureAsset) {
  table.Fields<&SaveTextureAsset::cam>();
}

}  // namespace game
