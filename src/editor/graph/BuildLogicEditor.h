// The logic mode of the campaign editor: the canvas with all that works it, and its top bar.
#pragma once

#include "editor/EditorScreens.h"

namespace game {

class LogicEditorManager;

LogicEditorManager& BuildLogicEditor(const EditorScreens& screens);

}  // namespace game
