#include "scenery/light/Weather.h"

namespace game {

BEHAVIOUR_TABLE(Weather) {
  table.Fields<&Weather::type>();
}

}  // namespace game
