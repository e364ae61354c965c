/*
 * Enters the one field, cam, in this behaviour's own table.
 */
#include "scenery/ships/tools/SaveTextureAsset.h"

namespace game {

BEHAVIOUR_TABLE(SaveTextureAsset) {
  table.Fields<&SaveTextureAsset::cam>();
}

}  // namespace game
