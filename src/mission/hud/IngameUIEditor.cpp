#include "mission/hud/IngameUIEditor.h"

namespace game {

BEHAVIOUR_TABLE(IngameUIEditor) {}

}  // namespace game
