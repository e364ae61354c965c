#include "ui/common/MUI_Movable.h"

namespace game {

BEHAVIOUR_TABLE(MUI_Movable) {}

}  // namespace game
