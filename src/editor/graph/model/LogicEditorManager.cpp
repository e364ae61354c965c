#include "editor/graph/model/LogicEditorManager.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorManager) {}

}  // namespace game
