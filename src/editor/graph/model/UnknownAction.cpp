#include "editor/graph/model/UnknownAction.h"

namespace game {

LOGIC_KIND(UnknownAction)

}  // namespace game
