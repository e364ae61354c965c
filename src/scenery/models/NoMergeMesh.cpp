#include "scenery/models/NoMergeMesh.h"

namespace game {

BEHAVIOUR_TABLE(NoMergeMesh) {}

}  // namespace game
