#include "ui/common/MUI_TapOrDrag.h"

namespace game {

BEHAVIOUR_TABLE(MUI_TapOrDrag) {}

}  // namespace game
