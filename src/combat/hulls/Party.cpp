#include "combat/hulls/Party.h"

namespace game {

BEHAVIOUR_TABLE(Party) {}

}  // namespace game
