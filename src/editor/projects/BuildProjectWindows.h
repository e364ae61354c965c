// The editor's menu with the windows of projects and tests.
#pragma once

namespace game {

class LogicEditorManager;
struct EditorScreens;

void BuildProjectWindows(const EditorScreens& screens, LogicEditorManager& graph);

}  // namespace game
