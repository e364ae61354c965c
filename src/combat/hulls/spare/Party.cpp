#include "combat/hulls/spare/Party.h"

namespace game {

BEHAVIOUR_TABLE(Party) {}

}  // namespace game
