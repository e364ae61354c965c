#include "universe/screens/MapIcon.h"

namespace game {

BEHAVIOUR_TABLE(MapIcon) {}

}  // namespace game
