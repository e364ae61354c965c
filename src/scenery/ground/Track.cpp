#include "scenery/ground/Track.h"

namespace game {

BEHAVIOUR_TABLE(Track) {}

}  // namespace game
