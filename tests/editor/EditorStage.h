// The editor's scene with a new project open, in one of its modes.
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/GameDriver.h"
#include "core/screens/Scenes.h"
#include "core/services/SceneName.h"
#include "editor/map/LevelEditorManager.h"
#include "editor/projects/Project.h"

namespace game {

class EditorStage : public engine::GameDriver {
 public:
  using Mode = LevelEditorManager::Mode;

  explicit EditorStage(Mode mode = Mode::Logic, int width = 1280, int height = 720) : GameDriver(width, height) {
    RegisterScenes();
    Start(SceneName::editor);
    Project::Create("First Watch");
    LevelEditorManager::SwitchUI(mode);
    Step(2);
  }
};

}  // namespace game
