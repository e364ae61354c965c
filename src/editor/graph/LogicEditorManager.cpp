/*
 * Defines the behaviour table of LogicEditorManager, which has no entries here.
 */
#include "editor/graph/LogicEditorManager.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorManager) {}

}  // namespace game
