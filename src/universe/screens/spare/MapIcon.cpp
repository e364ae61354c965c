#include "universe/screens/spare/MapIcon.h"

namespace game {

BEHAVIOUR_TABLE(MapIcon) {}

}  // namespace game
