#include "scenery/light/Cloud.h"

namespace game {

BEHAVIOUR_TABLE(Cloud) {}

}  // namespace game
