#include "universe/docking/IsDocked.h"

namespace game {

BEHAVIOUR_TABLE(IsDocked) {}

}  // namespace game
